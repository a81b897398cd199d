/*
 * Checks when agreeToTax asks the player and which percentage it names. The mocked question is
 * answered with no, so a true result means that nothing was asked.
 */
import { expect, it, vi } from 'vitest';
import { setTranslations } from '@/core/language/tr';
import { ask } from '@/navigation/ask';
import { agreeToTax } from './tax_check';

vi.mock('@/navigation/ask', () => ({ ask: vi.fn(async () => false) }));

// 2.5 % that leaves 95 has really kept 5, so 5% is named.
it.each([
  [5, 95, '5%'],
  [0, 98, '2%'],
  [2.5, 95, '5%'],
  [3.333, 96.67, '3.333%'],
  [0, 100, undefined],
])('asks about a fee of %s % that leaves %s of 100 as one of %s', async (percentage, transferable, fee) => {
  setTranslations(new Map([['WALLET.WITHDRAWAL_REQUEST.TAX_SUB_TITLE', '{commissionPercentage}%']]), 'en');
  vi.mocked(ask).mockClear();
  expect(await agreeToTax({ percentage, transferable }, '100')).toBe(!fee);
  expect(vi.mocked(ask).mock.lastCall?.[1]?.subTitle).toBe(fee);
});
