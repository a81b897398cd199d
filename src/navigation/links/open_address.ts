import { AppSecurityState } from '@/core/app_state/app_security_state';
import type { CMSDeepLinkModel, CMSHrefTypeEnum } from '@/core/cms/cms_deep_link';
import { tr } from '@/core/language/tr';
import { log } from '@/core/log';
import { until } from '@/core/until';
import { isUpdateForced } from '../forced_update';
import { MainNavigator } from '../main_navigator';
import { pageStack } from '../page_stack';
import { noteWhereabouts } from '../still_here';
import type { LinkOrigin } from './links';

export interface ContentLink {
  deepLinks: CMSDeepLinkModel | null;
  /** An address, for a link that names no page of the client. */
  href?: string;
  hrefType?: CMSHrefTypeEnum;
}

/** Ends once links may open: not behind the lock, and not in a version that may not be used any more. */
export const unlocked = () =>
  until([AppSecurityState.lockState, pageStack], () => !AppSecurityState.isLocked && !isUpdateForced());

/** Fetches the code that knows all addresses, ahead of taps: Safari opens no tab for one that has waited for code. */
export const loadLinks = () => import('./follow_link');

/**
 * The one door for whatever others have written: an address in a text or a message, the link of a banner or a menu
 * entry. What names a page of the client opens it here, all else opens outside. A link that leads nowhere says so.
 */
export async function openAddress(link: string | ContentLink, origin: LinkOrigin = {}): Promise<void> {
  const isStillHere = noteWhereabouts();
  try {
    const { followLink } = await loadLinks();
    // On a slow line the player may have gone on meanwhile.
    if (!isStillHere()) return;
    await unlocked();
    const notice = await followLink(
      typeof link === 'string' ? { deepLinks: null, href: link } : link,
      origin,
    );
    if (notice) MainNavigator.showToast(tr(notice));
  } catch (error) {
    log('openAddress', 'a link could not be followed', error);
    MainNavigator.showToast(tr('DEFUALT_ERRORS.TITLE'), { type: 'error' });
  }
}
