import { CashOutProvider } from '@/bets/cash_out/cash_out_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import { MainNavigator } from '@/navigation/main_navigator';

/** Whether the rule is as the player wants it now. Says so when it isn't. */
export async function sendRule(betId: number, sending: Promise<CustomOrbelAnswer>): Promise<boolean> {
  const { error, madeUp, errorText } = await sending;
  // Without an answer the rule may have changed all the same.
  if (!error || madeUp) locator.get(CashOutProvider).changes.next(betId);
  if (!error) return true;
  await MainNavigator.showAlert(tr('AUTO_CASHOUT.ERROR_DESCRIPTION'), {
    style: 'destructive',
    subTitle: madeUp ? '' : errorText,
  });
  return false;
}
