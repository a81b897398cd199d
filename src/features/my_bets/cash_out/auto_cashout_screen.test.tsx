// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { act, render } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { setBetAutoCashout } from '@/bets/cash_out/auto_cash_out';
import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { ChangeNotifier } from '@/core/notifier';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { accountId } from '@/core/player';
import { HiveService } from '@/core/storage/hive_service';
import { MainNavigator } from '@/navigation/main_navigator';
import { pageStack, type Route } from '@/navigation/page_stack';
import { RouteContext } from '@/navigation/route_context';
import type { BetHistoryProvider } from '../domain/bet_history_provider';
import { AutoCashoutScreen } from './auto_cashout_screen';

// Goes through both ways in which the screen closes: first the account changes, which closes it
// silently, then the bet ends, which closes it with a toast.
it('ends with the bet, and with the wallet that has it', async () => {
  await HiveService.init();
  let isOver = false;
  // A real notifier with just the two methods that are needed here. `isOver` reads the variable
  // when it is called, so changing that later takes effect without a new stub.
  const history = Object.assign(new ChangeNotifier(), { isOver: () => isOver, betById: () => undefined });
  const toast = vi.spyOn(MainNavigator, 'showToast').mockReturnValue();
  // With `close` mocked the screen stays mounted after it was told to close. That is what lets the
  // bet end on a screen whose wallet has already changed.
  const close = vi.spyOn(pageStack, 'close').mockReturnValue(undefined as never);
  const route = { id: 1 } as Route;
  const open = () =>
    render(
      <RouteContext value={route}>
        <AutoCashoutScreen
          bet={{ id: 9 } as BetHistoryModel}
          history={history as unknown as BetHistoryProvider}
        />
      </RouteContext>,
    );
  const end = () =>
    act(() => {
      // Set before the listeners are told, as they ask `isOver` when notified.
      isOver = true;
      history.notifyListeners();
    });
  const { unmount } = open();
  expect(close).not.toHaveBeenCalled();
  act(() => {
    accountId.value = 'dollars';
  });
  expect(close).toHaveBeenCalledWith(route, undefined);
  // The other wallet doesn't have the bet, which goes on.
  end();
  expect(toast).not.toHaveBeenCalled();
  unmount();

  // The second screen starts with a running bet, and with "dollars" as its account from the
  // beginning.
  isOver = false;
  open();
  // Forgets the call made by the change of wallet, which would otherwise satisfy the check below.
  // `toast` needs no clearing: it was just shown to be uncalled.
  close.mockClear();
  end();
  expect(close).toHaveBeenCalledWith(route, undefined);
  expect(toast).toHaveBeenCalledOnce();
});

it('sells as much of a bet as the rule says', () => {
  vi.spyOn(OrbelSocket, 'inSession', 'get').mockReturnValue(true);
  const send = vi.spyOn(OrbelSocket.sinkSendCommand, 'next').mockReturnValue();
  // Not awaited, so the command must be sent within the call itself for the next line to find it.
  // That line also pins the names on the wire: `minAmount` becomes `min_amount`.
  void setBetAutoCashout(9, { minAmount: 120, partialAmount: 20 });
  expect(send.mock.lastCall?.[0].params).toEqual({ bet_id: 9, min_amount: 120, partial_amount: 20 });
});
