import { tr } from '@/core/language/tr';
import type { ActOutcome } from '@/core/orbel/act';
import { MainNavigator } from './main_navigator';

interface Telling {
  /** Above what the back-end says when it refuses. Without one, a toast says it. */
  title?: string;
  /** What shows the player how it ended where the client doesn't know. */
  whereToLook?: string;
}

/** Says how an action ended that isn't done. Ends when the player has read it. */
export async function tellOutcome(
  outcome: Exclude<ActOutcome, { is: 'done' }>,
  { title, whereToLook = tr('ACTION.UNKNOWN.SUB_TITLE') }: Telling = {},
): Promise<void> {
  switch (outcome.is) {
    case 'refused':
      if (!title) return MainNavigator.showToast(outcome.text, { type: 'error' });
      return MainNavigator.showAlert(title, { subTitle: outcome.text, style: 'destructive' });
    case 'notSent':
      return MainNavigator.showToast(tr('ACTION.NOT_SENT'), { type: 'warning' });
    case 'unknown':
      return MainNavigator.showAlert(tr('ACTION.UNKNOWN.TITLE'), { subTitle: whereToLook });
  }
}
