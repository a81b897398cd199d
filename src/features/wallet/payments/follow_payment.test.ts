// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';
import { followPayment } from './follow_payment';
import { readPayments } from './sent_payment';

const form = { close: () => {}, isInFront: () => true };
const [payment] = readPayments([{ id: '1', state: 'pending' }]);
if (!payment) throw new Error('no payment');
const showAlert = vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
afterEach(() => {
  showAlert.mockClear();
  vi.useRealTimers();
});

it.each([
  ['deposit', 'Number 7', 'WALLET.PAYMENT_CARD.OPEN_TITLE'],
  ['deposit', '', 'WALLET.PENDING_MESSAGE_ALERT.TITLE'],
  ['withdrawal', 'It takes a day', 'WALLET.PENDING_MESSAGE_ALERT.TITLE'],
] as const)('says of a %s with the message "%s": %s', async (type, message, title) => {
  await followPayment({ is: 'step', step: { is: 'pending', message }, payment }, type, form);
  expect(showAlert).toHaveBeenCalledWith(title, { subTitle: message });
});

it.each([
  ['a moment later', [], 0],
  ['late', [payment], 1],
])(
  'tells who has paid, and sees no card, what becomes of it: the money comes %s',
  async (_, shown, alerts) => {
    vi.useFakeTimers();
    vi.spyOn(MainNavigator, 'pushFullscreen').mockResolvedValue('success');
    vi.spyOn(locator, 'get').mockReturnValue({ find: () => payment, shown: () => shown });
    const step = { is: 'page', url: 'https://pay.example/', isOutside: false } as const;
    void followPayment({ is: 'step', step, payment }, 'deposit', form);
    await vi.advanceTimersByTimeAsync(1_000);
    expect(showAlert).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(5_000);
    expect(showAlert).toHaveBeenCalledTimes(alerts);
  },
);
