import { tr } from '@/core/language/tr';
import { ask } from './ask';
import { useBackGuard } from './route_context';

const isLeaving = () =>
  ask(tr('COMMON.UNSAVED.TITLE'), {
    subTitle: tr('COMMON.UNSAVED.SUB_TITLE'),
    confirmButton: { title: tr('COMMON.UNSAVED.LEAVE'), style: 'destructive' },
    cancelButton: { title: tr('COMMON.UNSAVED.STAY'), style: 'ok' },
  });

/** Whoever leaves the page with changes that aren't saved is asked first. */
export const useUnsaved = (hasChanges: () => boolean): void =>
  useBackGuard(() => !hasChanges() || isLeaving());
