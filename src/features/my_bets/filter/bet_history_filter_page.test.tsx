// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { pageStack, type Route } from '@/navigation/page_stack';
import { RouteContext } from '@/navigation/route_context';
import { startingFilter } from '../domain/bet_history_filter';
import { BetHistoryFilter } from './bet_history_filter_page';

// Types a number, switches to received gifts and applies. The field has to go, and the number with
// it.
it('narrows received gifts by nothing that the page doesn’t show for them', () => {
  // The result "gifts" is picked further down, so the configuration lists that page.
  CMSConfig.setFromMap({ accountNavigation: { history: { pages: ['bets', 'gifts'] } } });
  const close = vi.spyOn(pageStack, 'close').mockReturnValue(undefined as never);
  const filter = startingFilter();
  const route = { id: 1 } as Route;
  render(
    <RouteContext value={route}>
      <BetHistoryFilter filter={filter} initial={filter} />
    </RouteContext>,
  );
  const idField = () => screen.queryByRole('textbox', { name: /BET_ID/ });
  // Fails at once where the field is missing, instead of passing later because it was never there.
  fireEvent.change(idField() ?? expect.fail(), { target: { value: '77' } });
  fireEvent.click(screen.getByRole('radio', { name: /RECEIVED_GIFTS/ }));
  expect(idField()).toBeNull();
  fireEvent.click(screen.getByRole('button', { name: /SHOW_BUTTON/ }));
  // The starting filter with nothing but its result changed: the 77 typed before must not come
  // along.
  expect(close).toHaveBeenCalledWith(route, { ...filter, resultType: 'gifts' });
});
