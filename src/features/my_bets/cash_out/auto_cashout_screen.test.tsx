// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { act, render } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { accountId } from '@/core/player';
import { HiveService } from '@/core/storage/hive_service';
import { pageStack, type Route } from '@/navigation/page_stack';
import { RouteContext } from '@/navigation/route_context';
import { AutoCashoutScreen } from './auto_cashout_screen';

it('ends with the wallet that has the bet', async () => {
  await HiveService.init();
  const close = vi.spyOn(pageStack, 'close').mockReturnValue(undefined as never);
  const route = { id: 1 } as Route;
  render(
    <RouteContext value={route}>
      <AutoCashoutScreen bet={{ id: 9 } as BetHistoryModel} />
    </RouteContext>,
  );
  expect(close).not.toHaveBeenCalled();
  act(() => {
    accountId.value = 'dollars';
  });
  expect(close).toHaveBeenCalledWith(route, undefined);
});
