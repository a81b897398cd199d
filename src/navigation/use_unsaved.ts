import { tr } from '@/core/language/tr';
import { ask } from './ask';
import { useBackGuard } from './route_context';

let hasAgreed = false;

/**
 * Asks whether to leave without saving. Several parts of a page can have changes, and each calls this, one right
 * after the other: the player is asked once for all.
 */
export async function isLeaving(): Promise<boolean> {
  hasAgreed ||= await ask(tr('COMMON.UNSAVED.TITLE'), {
    subTitle: tr('COMMON.UNSAVED.SUB_TITLE'),
    confirmButton: { title: tr('COMMON.UNSAVED.LEAVE'), style: 'destructive' },
    cancelButton: { title: tr('COMMON.UNSAVED.STAY'), style: 'ok' },
  });
  setTimeout(() => {
    hasAgreed = false;
  });
  return hasAgreed;
}

/** Asks players who leave the page with unsaved changes. `isStep`: going back only leads to the step before. */
export const useUnsaved = (hasChanges: () => boolean, isStep = () => false): void =>
  useBackGuard((isAway) => !hasChanges() || (!isAway && isStep()) || isLeaving(), hasChanges);
