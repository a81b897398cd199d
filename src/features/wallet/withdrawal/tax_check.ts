import { getRegion } from '@/core/config/get_region';
import { tr } from '@/core/language/tr';
import { moneyText } from '@/core/session/session_currency';
import { ask } from '@/navigation/ask';
import { round } from '@/values/round';
import type { Commission } from '../payments/payment_answer';

/** Whether the back-end is asked what it keeps of a withdrawal before that is made. */
export const withdrawPrecheck = getRegion(false, { orvane: true });

/** True when the player wants the withdrawal all the same, or gets all of `amount`. */
export async function agreeToTax({ percentage, transferable }: Commission, amount: string): Promise<boolean> {
  if (!percentage && transferable >= Number(amount)) return true;
  // A fixed fee comes without a percentage, and a least fee is more than its percentage says.
  const kept = round(100 - (100 * transferable) / Number(amount), 2);
  const commissionPercentage = Math.abs(kept - percentage) < 0.1 ? percentage : kept;
  const texts = 'WALLET.WITHDRAWAL_REQUEST';
  return ask(tr(`${texts}.TAX_TITLE`), {
    isUnasked: true,
    subTitle: tr(`${texts}.TAX_SUB_TITLE`, {
      commissionPercentage,
      transferableAmount: moneyText(transferable),
      currency: '',
    }),
    confirmButton: { title: tr('WALLET.WITHDRAWAL.TITLE'), style: 'ok' },
    cancelButton: { title: tr('COMMON.CANCEL'), style: 'cancel' },
  });
}
