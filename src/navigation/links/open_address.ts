import { AppSecurityState } from '@/core/app_state/app_security_state';
import {
  CMSDeepLinkModel,
  type CMSHrefTypeEnum,
  CmsDeepLinkTypeEnum,
  LINKS_OF_SPORT,
} from '@/core/cms/cms_deep_link';
import { Config } from '@/core/config/config';
import { tr } from '@/core/language/tr';
import { log } from '@/core/log';
import { openLink } from '@/platform/open_link';
import { MainNavigator } from '../main_navigator';
import type { LinkOrigin } from './links';
import { readOwnAddress } from './own_address';

const t = CmsDeepLinkTypeEnum;
const OF_CASINO: ReadonlySet<string> = new Set([
  ...[t.games, t.game, t.poker, t.casino, t.liveCasino, t.casinoTournaments, t.liveCasinoTournaments],
  ...[t.doduzeVizad, t.doduzeVizadTessaly, t.winWheel, t.tvGames, t.tvGamesTournaments, t.virtualSports],
  ...[t.jackpots, t.tournaments],
]);

export interface ContentLink {
  deepLinks: CMSDeepLinkModel | null;
  /** An address, for a link that names no page of the client. */
  href?: string;
  hrefType?: CMSHrefTypeEnum;
}

/** Behind the lock nothing opens. */
export const unlocked = () =>
  new Promise<void>((resolve) => {
    const { lockState } = AppSecurityState;
    if (!lockState.value) return resolve();
    const end = lockState.addListener(() => {
      if (lockState.value) return;
      end();
      resolve();
    });
  });

/**
 * The one door for whatever others have written: an address in a text or a message, the link of a banner or a menu entry.
 * What names a page of the client opens it here, all else opens outside. What leads nowhere says so.
 */
export async function openAddress(link: string | ContentLink, origin: LinkOrigin = {}): Promise<void> {
  await unlocked();
  try {
    const notice = await follow(typeof link === 'string' ? { deepLinks: null, href: link } : link, origin);
    if (notice) MainNavigator.showToast(tr(notice));
  } catch (error) {
    log('openAddress', 'a link could not be followed', error);
    MainNavigator.showToast(tr('DEFUALT_ERRORS.TITLE'), { type: 'error' });
  }
}

/** Where a campaign leads: a link of the content service's kind, which anybody can write. */
export async function openCampaign(value: string): Promise<void> {
  const deepLinks = CMSDeepLinkModel.fromAppsFlyerAttribution({ deep_link_value: value });
  if (deepLinks) await openAddress({ deepLinks }, { isForeign: true });
}

const LOST = 'NAVIGATION.NO_SUCH_PAGE';

/** Gives the key of what to tell the player, if it leads nowhere. */
async function follow(
  { deepLinks, href = '', hrefType = 'link' }: ContentLink,
  origin: LinkOrigin,
): Promise<string | null> {
  const { type = '', params = {} } = deepLinks?.href ?? {};
  if (OF_CASINO.has(type) && !Config.CASINO_ENABLED) return LOST;
  if (LINKS_OF_SPORT.has(type) && !Config.SPORT_ENABLED) return LOST;
  // Fetched with the first tap on a link.
  const [{ links, addresses }, { findOpener }] = await Promise.all([
    import('./entered_links'),
    import('./find_opener'),
  ]);
  const open = links[type as CmsDeepLinkTypeEnum];
  if (open) return (await open(params, origin)) === false ? LOST : null;
  if (hrefType !== 'link' || href === '') return type ? 'NAVIGATION.NOT_ENTERED.TITLE' : LOST;

  const own = readOwnAddress(href);
  if (own?.hash) {
    location.hash = own.hash;
    return null;
  }
  const opener = own && findOpener(addresses, own);
  if (opener) return (await opener()) === false ? LOST : null;
  return !own?.isSure && openLink(new URL(href, location.href).href) ? null : LOST;
}
