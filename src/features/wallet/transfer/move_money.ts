import { UserProvider } from '@/account/user_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import type { ActOutcome } from '@/core/orbel/act';
import { tellDone, tellOutcome } from '@/navigation/tell_outcome';
import { readDecimal } from '../form/decimal';

/** Both are decimal text: `amount` as typed, `most` as much as there is. */
export const isTooMuch = (amount: string, most: string): boolean => readDecimal(amount)?.gt(most) ?? false;

export const canMove = (amount: string, most: string): boolean =>
  (readDecimal(amount)?.gt(0) ?? false) && !isTooMuch(amount, most);

interface MoveTexts {
  title: string;
  subTitle: string;
  /** Stands above the back-end's own words. Without a title, those stand alone. */
  errorTitle?: string;
}

/** Tells the player how the move has ended. Where nobody knows, the balances are read anew, and show it. */
export async function tellMove(
  outcome: ActOutcome,
  isStillHere: boolean,
  { title, subTitle, errorTitle }: MoveTexts,
): Promise<void> {
  if (outcome.is === 'done') return tellDone(isStillHere, title, { subTitle, style: 'constructive' });
  if (outcome.is === 'unknown') locator.get(UserProvider).getUserData();
  return tellOutcome(outcome, { title: errorTitle, whereToLook: tr('WALLET.MOVE.UNKNOWN.SUB_TITLE') });
}
