// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { CashOutFeed } from '@/bets/cash_out/cash_out_feed';
import { CashOutProvider } from '@/bets/cash_out/cash_out_provider';
import { readHistory } from '@/bets/record/read_bet';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { emptyAnswer } from '@/core/orbel/orbel_answer';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { accountId } from '@/core/player';
import { SettingsProvider } from '@/core/preferences/settings_provider';
import { moneyText } from '@/core/session/session_currency';
import { SessionUserData } from '@/core/session/session_user_data';
import { MainNavigator } from '@/navigation/main_navigator';
import { pageStack, type Route } from '@/navigation/page_stack';
import { RouteContext } from '@/navigation/route_context';
import type { BetHistoryProvider } from '../domain/bet_history_provider';
import { CashOutSheet } from './cash_out_sheet';

// Unmounts the sheet between tests. Otherwise `getByRole` would find the button of the sheet
// before as well, and that sheet's listeners would go on hearing the shared providers.
afterEach(cleanup);

/** A bet with an offer of 95, its sheet open; `cashOut` stands in for the road of cash-outs. */
function open(cashOut: CashOutProvider['cashOut']) {
  // Set on each opening, since the first test leaves the session in yen.
  SessionUserData.currency = 'EUR';
  const [bet] = readHistory([{ id: 7, outcome: 0, type: 1, amount: 50, cash_out: 95, events: [] }]);
  if (!bet) throw new Error('no bet');
  // Only what the sheet and `useEnd` read of a history. `isOver` stays false, so that no test sees
  // the sheet close because its bet has ended.
  const history = Object.assign(new ChangeNotifier(), { betById: () => bet, isOver: () => false });
  // The locator hands the sheet this same provider, so the spy catches the order that the sheet
  // sends.
  const ordered = vi.spyOn(locator.get(CashOutProvider), 'cashOut').mockImplementation(cashOut);
  const toast = vi.spyOn(MainNavigator, 'showToast').mockReturnValue(undefined as never);
  render(
    <RouteContext value={{ id: 1 } as Route}>
      <CashOutSheet bet={bet} history={history as unknown as BetHistoryProvider} />
    </RouteContext>,
  );
  const tap = () => fireEvent.click(screen.getByRole('button', { name: 'COUPON.CASH_OUT.CASH_OUT' }));
  return { ordered, toast, tap };
}

it('tells what was paid in the money of the wallet that it went to', async () => {
  // The currency changes between the tap and the answer. The toast must still be in euros, because
  // the sheet reads the currency before it waits.
  const { toast, tap } = open(async () => {
    // Another tab has gone over to another wallet.
    SessionUserData.currency = 'JPY';
    return { result: 'done', amount: 95 };
  });
  tap();
  await vi.waitFor(() => expect(toast).toHaveBeenCalled());
  expect(toast.mock.lastCall?.[0]).toContain(moneyText(95, 'EUR'));
});

it('ends with the wallet that has the bet', () => {
  const close = vi.spyOn(pageStack, 'close').mockReturnValue();
  open(() => new Promise(() => {}));
  expect(close).not.toHaveBeenCalled();
  // `useEnd` listens to the account and closes at once, without waiting for a render. No cash-out
  // was tapped, so nothing else could have closed the sheet.
  accountId.value = 'dollars';
  expect(close).toHaveBeenCalledOnce();
});

it('takes no other offer than that of the lost session, until the new one has told its own', () => {
  // Any mode but 0 will do here: the 0 expected in the order can then come only from `feed.isOld`,
  // and not from the setting.
  locator.get(SettingsProvider).changeCashoutChangesCode(2);
  const { ordered, tap } = open(() => new Promise(() => {}));
  OrbelSocket.channelStream.next(emptyAnswer('RECONNECT'));
  tap();
  expect(ordered.mock.lastCall?.[1]).toMatchObject({ price: 95, mode: 0 });
});

it('says why a tap takes no offer that has fallen in that moment', () => {
  const { ordered, toast, tap } = open(() => new Promise(() => {}));
  // The spy sits on a shared provider and may still hold the calls of earlier tests, while this
  // one ends by expecting none.
  ordered.mockClear();
  act(() => locator.get(SettingsProvider).changeCashoutChangesCode(0));
  const feed = locator.get(CashOutFeed);
  // The offer falls from 95 to 90 and the tap follows directly. In mode 0 that change isn't
  // accepted, so the toast comes in place of an order.
  const offer = vi.spyOn(feed, 'offerOf').mockReturnValue(90);
  act(() => feed.notifyListeners());
  tap();
  expect(toast).toHaveBeenLastCalledWith('ORBEL_ERRORS.AMOUNT_CHANGED', expect.anything());
  expect(ordered).not.toHaveBeenCalled();
  // The feed is shared too: the next test needs the real offer of 95 again.
  offer.mockRestore();
});

it('leaves it to the record to tell the offer, once that of the feed was refused', async () => {
  const forget = vi.spyOn(locator.get(CashOutFeed), 'forget');
  // The feed still offers the 95 that was just refused, which is the one case in which the sheet
  // makes it forget the bet.
  const { tap } = open(async () => ({ result: 'refused', answer: emptyAnswer('CASH_OUT') }));
  tap();
  await vi.waitFor(() => expect(forget).toHaveBeenCalledWith(7));
});
