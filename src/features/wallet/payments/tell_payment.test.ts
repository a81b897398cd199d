// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { accountId } from '@/core/player';
import { MainNavigator } from '@/navigation/main_navigator';
import { pageStack } from '@/navigation/page_stack';
import { pause } from '@/values/pause';
import { readPayments } from './sent_payment';
import { tellHowToPay, tellPayment } from './tell_payment';

// The account changes while the payment page is still open, so each pass shows that the player is
// compared only after the wait for that page. In the second pass the account is '' by then, and a
// payment of player '1' gives false.
it('names the deposit that has arrived, once the page of another one has closed, and to its player alone', async () => {
  const showAlert = vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
  const [payment] = readPayments([
    { state: 'arrived', player: '1', system: 'Coins', amount: '55', currency: 'EUR' },
  ]);
  if (!payment) throw new Error('no payment');
  for (const [account, isTold] of [
    ['1', true],
    ['', false],
  ] as const) {
    accountId.value = '1';
    void pageStack.open({ kind: 'fullscreen', name: 'PaymentFrame', args: { id: '2' } });
    const told = tellPayment(payment);
    // Leaves time in which an alert that didn't wait for the page would come too early.
    await pause(1);
    accountId.value = account;
    pageStack.closeAll();
    expect(await told).toBe(isTold);
  }
  // One call for both passes: the player who had left was told nothing. The amount '55' is written
  // as 55.00 €, with a no-break space, between the marks that keep it left to right in any
  // language.
  expect(showAlert.mock.calls).toEqual([
    [expect.any(String), expect.objectContaining({ subTitle: '\u206655.00\u00a0€\u2069 · Coins' })],
  ]);
});

const SAVED_FIRST = ['wallets', 'deposit'];
const DEPOSITS_FIRST = ['deposit', 'wallets'];

// Each row has the page on top, its arguments, the partner's order of tabs, and whether an alert
// is due. A `page` argument outweighs the order: 'deposit' silences the alert even where the saved
// wallets come first.
it.each([
  ['WalletsPage', {}, DEPOSITS_FIRST, false],
  // Only the tab of deposits has cards.
  ['WalletsPage', {}, SAVED_FIRST, true],
  ['WalletsPage', { page: 'deposit' }, SAVED_FIRST, false],
  ['WalletsPage', { page: 'wallets' }, DEPOSITS_FIRST, true],
  ['DepositMakeMethod', { paymentId: 1 }, DEPOSITS_FIRST, true],
] as const)(
  'tells who looks at %s %o, with the tabs %o, of a deposit: %s',
  async (name, args, pages, isTold) => {
    CMSConfig.setFromMap({ accountNavigation: { balance: { pages } } });
    // The spy outlives a row, so its calls are cleared: otherwise those of earlier rows would be
    // counted below.
    const showAlert = vi.spyOn(MainNavigator, 'showAlert').mockReset().mockResolvedValue();
    // No type is given, and `readPayments` takes whatever isn't 'withdrawal' for a deposit.
    const [payment] = readPayments([{ state: 'arrived', player: '1' }]);
    if (!payment) throw new Error('no payment');
    accountId.value = '1';
    void pageStack.open({ kind: 'page', name, args });
    expect(await tellPayment(payment)).toBe(isTold);
    await tellHowToPay('Number 7');
    // Two where alerts are due: one from `tellPayment`, one from `tellHowToPay`. Both go by the
    // same look at the cards.
    expect(showAlert).toHaveBeenCalledTimes(isTold ? 2 : 0);
    pageStack.closeAll();
  },
);

it('tells nothing twice to who has seen the card, and gone on before a busy phone could tell', async () => {
  const [payment] = readPayments([{ state: 'arrived', player: '1' }]);
  if (!payment) throw new Error('no payment');
  accountId.value = '1';
  void pageStack.open({ kind: 'page', name: 'WalletsPage', args: {} });
  void pageStack.open({ kind: 'fullscreen', name: 'PaymentFrame', args: { id: '2' } });
  const told = tellPayment(payment);
  void pageStack.leave();
  // Lets promise callbacks run while the wallet is on top, before the next page covers it. A
  // single look after the pause would find only the profile page, and tell the player again.
  await null;
  void pageStack.open({ kind: 'page', name: 'MyProfilePages', args: {} });
  expect(await told).toBe(false);
  pageStack.closeAll();
});
