import { UserProvider } from '@/account/user_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import type { OrbelRequest } from '@/core/orbel/queries';
import { playerNumber } from '@/core/player';
import { MainNavigator } from '@/navigation/main_navigator';
import { readDecimal } from '../form/decimal';

export type MoveOutcome =
  | { is: 'done' }
  | { is: 'refused'; text: string }
  /** Nothing has left: there is no connection. */
  | { is: 'notSent' }
  /** The answer was lost: the money may have moved. */
  | { is: 'unknown' };

/** Both as decimal text: what was typed, and what is there. */
export const isTooMuch = (amount: string, most: string): boolean => readDecimal(amount)?.gt(most) ?? false;

export const canMove = (amount: string, most: string): boolean =>
  (readDecimal(amount)?.gt(0) ?? false) && !isTooMuch(amount, most);

/** Moves money between the player's own balances. It goes out once, at the player's word, and never by itself. */
export async function moveMoney(orbel: Orbel, request: OrbelRequest): Promise<MoveOutcome> {
  // What waits for a connection could leave long after the player has given it up.
  if (!orbel.inSession) return { is: 'notSent' };
  const player = playerNumber.value;
  const { error, errorText, madeUp } = await askOrbel(orbel, request);
  // The player has left: nobody else is to be told.
  if (player !== playerNumber.value) return new Promise(() => {});
  if (madeUp === 'noAnswer') return { is: 'unknown' };
  if (madeUp) return { is: 'notSent' };
  return error ? { is: 'refused', text: errorText } : { is: 'done' };
}

interface MoveTexts {
  title: string;
  subTitle: string;
  /** Above what the back-end says; without one it stands alone. */
  errorTitle?: string;
}

/** Says how it ended. Where nobody knows, the balances are read anew: they do. */
export function tellMove(outcome: MoveOutcome, { title, subTitle, errorTitle }: MoveTexts): void {
  switch (outcome.is) {
    case 'done':
      return void MainNavigator.showAlert(title, { subTitle, style: 'constructive' });
    case 'refused':
      return void MainNavigator.showAlert(errorTitle ?? outcome.text, {
        ...(errorTitle && { subTitle: outcome.text }),
        style: 'destructive',
      });
    case 'notSent':
      return MainNavigator.showToast(tr('WEBVIEW_ERRORS.INTERNET_DISCONNECTED'), { type: 'warning' });
    case 'unknown':
      locator.get(UserProvider).getUserData();
      return void MainNavigator.showAlert(tr('WALLET.MOVE.UNKNOWN.TITLE'), {
        subTitle: tr('WALLET.MOVE.UNKNOWN.SUB_TITLE'),
      });
  }
}
