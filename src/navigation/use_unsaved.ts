import { tr } from '@/core/language/tr';
import { ask } from './ask';
import { useBackGuard } from './route_context';

let hasAgreed = false;

/** Several parts of a page can have changes. They are asked one right after the other, and the player once for all. */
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

/** Whoever leaves the page with changes that aren't saved is asked first. `isStep`: going back doesn't leave it now. */
export const useUnsaved = (hasChanges: () => boolean, isStep = () => false): void =>
  useBackGuard(() => !hasChanges() || isStep() || isLeaving(), hasChanges);
