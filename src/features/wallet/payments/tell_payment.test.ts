// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { accountId } from '@/core/player';
import { MainNavigator } from '@/navigation/main_navigator';
import { pageStack } from '@/navigation/page_stack';
import { pause } from '@/values/pause';
import { readPayments } from './sent_payment';
import { tellPayment } from './tell_payment';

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
    await pause(1);
    accountId.value = account;
    pageStack.closeAll();
    expect(await told).toBe(isTold);
  }
  expect(showAlert.mock.calls).toEqual([
    [expect.any(String), expect.objectContaining({ subTitle: '55.00 € · Coins' })],
  ]);
});
