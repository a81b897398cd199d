import { tr } from '@/core/language/tr';
import { MainNavigator } from './main_navigator';
import { useBackGuard } from './route_context';

async function isLeaving(): Promise<boolean> {
  let isSure = false;
  await MainNavigator.showAlert(tr('COMMON.UNSAVED.TITLE'), {
    subTitle: tr('COMMON.UNSAVED.SUB_TITLE'),
    confirmButton: {
      title: tr('COMMON.UNSAVED.LEAVE'),
      style: 'destructive',
      onTap: () => {
        isSure = true;
      },
    },
    cancelButton: { title: tr('COMMON.UNSAVED.STAY'), style: 'ok' },
  });
  return isSure;
}

/** Whoever leaves the page with changes that aren't saved is asked first. */
export const useUnsaved = (hasChanges: () => boolean): void =>
  useBackGuard(() => !hasChanges() || isLeaving());
