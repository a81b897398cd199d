import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { isInstalled } from '@/core/is_installed';
import { tr } from '@/core/language/tr';
import { openLink } from '@/platform/open_link';
import { MainNavigator } from '../main_navigator';

/** How long a new tab may take to cover this one. */
const TAB_MS = 1_500;

/**
 * Call it when a new tab is to open. Browsers inside other apps often have none, and do nothing, without a word: then the
 * player is offered to open the page here.
 */
export function offerHere(openHere: () => void): void {
  const timer = setTimeout(() => {
    stop();
    // An installed client stays in sight behind pages of others.
    if (isInstalled || !document.hasFocus()) return;
    const action = { text: tr('NAVIGATION.OPEN_HERE'), onTap: openHere };
    MainNavigator.showToast(tr('NAVIGATION.NO_TAB'), { action });
  }, TAB_MS);
  const stop = AppLifecycle.onPause(() => {
    clearTimeout(timer);
    stop();
  });
}

/** Opens an outside address as `openLink` does, also where there are no tabs. */
export function openOutside(address: string): boolean {
  const isOpening = openLink(address);
  if (isOpening && /^http/i.test(address)) offerHere(() => location.assign(address));
  return isOpening;
}
