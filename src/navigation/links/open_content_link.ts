import { type CMSDeepLinkModel, type CMSHrefTypeEnum, CmsDeepLinkTypeEnum } from '@/core/cms/cms_deep_link';
import { Config } from '@/core/config/config';
import { tr } from '@/core/language/tr';
import { log } from '@/core/log';
import { openLink } from '@/platform/open_link';
import { MainNavigator } from '../main_navigator';

const t = CmsDeepLinkTypeEnum;
const OF_CASINO: ReadonlySet<string> = new Set([
  ...[t.games, t.game, t.poker, t.casino, t.liveCasino, t.casinoTournaments, t.liveCasinoTournaments],
  ...[t.doduzeVizad, t.doduzeVizadTessaly, t.winWheel, t.tvGames, t.tvGamesTournaments, t.virtualSports],
  ...[t.jackpots, t.tournaments],
]);

export interface ContentLink {
  deepLinks: CMSDeepLinkModel | null;
  /** An outside address, for a link that names no page of the client. */
  href?: string;
  hrefType?: CMSHrefTypeEnum;
}

/** Follows a link that the partner has written: on a banner, in a story, in a menu. */
export async function openContentLink({
  deepLinks,
  href = '',
  hrefType = 'link',
}: ContentLink): Promise<void> {
  const { type = '', params = {} } = deepLinks?.href ?? {};
  if (OF_CASINO.has(type) && !Config.CASINO_ENABLED) return;
  try {
    // Fetched with the first tap on a link.
    const { links } = await import('./entered_links');
    const open = links[type as CmsDeepLinkTypeEnum];
    if (open) return void (await open(params));
    const isOpened = hrefType === 'link' && href !== '' && openLink(href);
    // It names a page that no feature has entered yet.
    if (!isOpened && type) MainNavigator.showToast(tr('NAVIGATION.NOT_ENTERED.TITLE'));
  } catch (error) {
    log('openContentLink', `a link of type "${type}" could not be followed`, error);
    MainNavigator.showToast(tr('DEFUALT_ERRORS.TITLE'), { type: 'error' });
  }
}
