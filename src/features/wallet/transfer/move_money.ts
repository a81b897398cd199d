import { UserProvider } from '@/account/user_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import type { ActOutcome } from '@/core/orbel/act';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';
import { readDecimal } from '../form/decimal';

/** Both as decimal text: what was typed, and what is there. */
export const isTooMuch = (amount: string, most: string): boolean => readDecimal(amount)?.gt(most) ?? false;

export const canMove = (amount: string, most: string): boolean =>
  (readDecimal(amount)?.gt(0) ?? false) && !isTooMuch(amount, most);

interface MoveTexts {
  title: string;
  subTitle: string;
  /** Above what the back-end says; without one it stands alone. */
  errorTitle?: string;
}

/** Says how it ended. Where nobody knows, the balances are read anew: they do. */
export async function tellMove(
  outcome: ActOutcome,
  { title, subTitle, errorTitle }: MoveTexts,
): Promise<void> {
  if (outcome.is === 'done') return MainNavigator.showAlert(title, { subTitle, style: 'constructive' });
  if (outcome.is === 'unknown') locator.get(UserProvider).getUserData();
  return tellOutcome(outcome, { title: errorTitle, whereToLook: tr('WALLET.MOVE.UNKNOWN.SUB_TITLE') });
}
