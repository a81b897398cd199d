import { getRegion } from '@/core/config/get_region';
import { tr } from '@/core/language/tr';
import { moneyText } from '@/core/session/session_currency';
import { ask } from '@/navigation/ask';
import type { Commission } from '../payments/payment_answer';

/** Whether the back-end is asked what it keeps of a withdrawal before that is made. */
export const withdrawPrecheck = getRegion(false, { orvane: true });

/** True when the player wants the withdrawal all the same. */
export function agreeToTax({ percentage, transferable }: Commission): Promise<boolean> {
  const texts = 'WALLET.WITHDRAWAL_REQUEST';
  return ask(tr(`${texts}.TAX_TITLE`), {
    isUnasked: true,
    subTitle: tr(`${texts}.TAX_SUB_TITLE`, {
      commissionPercentage: percentage,
      transferableAmount: moneyText(transferable),
      currency: '',
    }),
    confirmButton: { title: tr(`${texts}.SUCCESS_BUTTON`), style: 'ok' },
    cancelButton: { title: tr(`${texts}.CANCEL_BUTTON`), style: 'cancel' },
  });
}
