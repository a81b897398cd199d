// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';
import { pageStack } from '@/navigation/page_stack';
import { PaymentConfig } from '../shared/payment_config';
import { followPayment } from './follow_payment';
import { readPayments } from './sent_payment';

const form = { close: () => {}, isInFront: () => true };
/**
 * Only the first of the read payments is needed. It is still pending, which the late alerts at the
 * end of the file depend on.
 */
const [payment] = readPayments([{ id: '1', state: 'pending' }]);
// Ends the run of this file when nothing was read, and rules out undefined for the tests below.
if (!payment) throw new Error('no payment');
/**
 * One spy serves all the tests. It resolves at once, so an awaited alert never holds followPayment
 * up.
 */
const showAlert = vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
afterEach(() => {
  showAlert.mockClear();
  vi.useRealTimers();
});

it.each([
  ['deposit', 'Number 7', 'WALLET.PAYMENT_CARD.OPEN_TITLE'],
  ['deposit', '', 'WALLET.PENDING_MESSAGE_ALERT.TITLE'],
  ['withdrawal', 'It takes a day', 'WALLET.WITHDRAWAL_REQUEST.SUCCESS_TITLE'],
] as const)('says of a %s with the message "%s": %s', async (type, message, title) => {
  await followPayment({ is: 'step', step: { is: 'pending', message }, payment }, type, form);
  // With an empty message this is '' itself, so the alert has to get '' as its widget, not a
  // widget without text.
  const words = message && expect.objectContaining({ props: { message } });
  expect(showAlert).toHaveBeenCalledWith(title, expect.objectContaining({ subTitleWidget: words }));
});

it('says why a payment has failed, where its service does', async () => {
  for (const message of ['Not today', '']) {
    await followPayment({ is: 'step', step: { is: 'failed', message }, payment }, 'withdrawal', form);
    const subTitle = message || 'WALLET.WITHDRAWAL.FAILED_ALERT.SUB_TITLE';
    expect(showAlert).toHaveBeenLastCalledWith(expect.any(String), expect.objectContaining({ subTitle }));
  }
});

it('reads the limits anew after a refusal: the partner may have changed them', async () => {
  // The spy has to be there before the call, as followPayment starts the loading without waiting
  // for it.
  const load = vi.spyOn(locator.get(PaymentConfig), 'load').mockResolvedValue();
  await followPayment({ is: 'refused', text: 'Too little', code: '2039' }, 'deposit', form);
  expect(load).toHaveBeenCalledOnce();
});

it.each([
  ['a moment later, to who has paid from their profile', [], 'MyProfilePages', 0],
  ['late, to who has paid from their profile', [payment], 'MyProfilePages', 1],
  ['late, to who has seen the card and gone on', [payment], 'DepositTransferWrapper', 0],
] as const)(
  'tells who sees no card that their money is on its way: it comes %s',
  async (_, shown, name, alerts) => {
    void pageStack.open({ kind: 'page', name, args: {} });
    vi.useFakeTimers();
    vi.spyOn(MainNavigator, 'pushFullscreen').mockResolvedValue('success');
    vi.spyOn(locator, 'get').mockReturnValue({ find: () => payment, shown: () => shown });
    const step = { is: 'page', url: 'https://pay.example/', isOutside: false } as const;
    // Not awaited: the pause inside ends only when the fake clock is moved on below.
    void followPayment({ is: 'step', step, payment }, 'deposit', form);
    await vi.advanceTimersByTimeAsync(1_000);
    expect(showAlert).not.toHaveBeenCalled();
    pageStack.closeAll();
    // Five seconds outlast the 4,000 ms pause after a success. By then the first row's list is
    // empty, the second still has the pending payment, and the third has returned before the
    // pause.
    await vi.advanceTimersByTimeAsync(5_000);
    expect(showAlert).toHaveBeenCalledTimes(alerts);
  },
);
