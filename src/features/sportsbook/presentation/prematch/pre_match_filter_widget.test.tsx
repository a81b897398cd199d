// @vitest-environment jsdom
import { render, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { Provide } from '@/components/use_provider';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { newPrematchLeagues, PrematchLeagueProvider } from '../prematch_league_provider';
import { PreMatchFilterWidget } from './pre_match_filter_widget';

// Both cases start from the same shared choice, Today. The sports provider takes it over, while
// the eSport one stays at its default.
it.each([
  ['sport', 'PRE_MATCH.FILTER.TODAY'],
  ['eSport', 'PRE_MATCH.FILTER.ALL'],
] as const)('follows another page’s choice for sports alone: %s', (type, chosen) => {
  // Set before the render, so this also covers a choice made while the filters weren't on screen.
  NavigationValueNotifier.setValue('prematchTimeFilterIndex', { key: 'Today' });
  const { unmount } = render(
    <Provide type={PrematchLeagueProvider} create={() => newPrematchLeagues(type)}>
      <PreMatchFilterWidget />
    </Provide>,
  );
  // getByRole throws if several buttons match, so this also proves that just one filter is
  // pressed.
  expect(screen.getByRole('button', { pressed: true }).textContent).toBe(chosen);
  unmount();
});
