import { CMSDeepLinkModel, CmsDeepLinkTypeEnum, isSwitchedOff } from '@/core/cms/cms_deep_link';
import { CMSConfig } from '@/core/config/cms_config';
import { parseJson } from '@/core/json';
import { MainNavigator } from '../main_navigator';
import { fromAddress } from '../page_address';
import { canReopen, loadPages } from '../page_registry';
import { addresses, links } from './entered_links';
import { findOpener } from './find_opener';
import { isOfPartner } from './is_of_partner';
import type { LinkOrigin } from './links';
import { type ContentLink, openAddress } from './open_address';
import { openOutside } from './open_outside';
import { readOwnAddress } from './own_address';

const LOST = 'NAVIGATION.NO_SUCH_PAGE';

/** "Ask our support", as partners write it into their texts, behind the address of any of their sites. */
const ASKS_SUPPORT = /[?&]action=openLiveChat\b/i;

/** "www.example.com", "m.partner.com", "t.me/partner": the client's own addresses have no dot before a slash. */
const HOST = /^(www|m)\.|^([a-z\d-]+\.)+[a-z]+\//i;

/** Partners leave out what an address begins with: "partner.com/casino", "help@example.com". */
function complete(href: string): string {
  const text = href.trim();
  const [host = ''] = text.toLowerCase().split(/[/?#]/);
  if (HOST.test(text) || (host && host === CMSConfig.partnerHost)) return `https://${text}`;
  return /^[^\s/?#:@]+@[^\s/?#:@]+\.\w+$/.test(text) ? `mailto:${text}` : href;
}

/**
 * Opens a page by its name. Not by the browser's address: the dialog in which the link stood may be closing, and the
 * browser on its way back from it.
 */
async function openNamed(hash: string): Promise<string | null> {
  const page = fromAddress(hash);
  await loadPages();
  if (!page || !canReopen(page.name, page.args)) return LOST;
  void MainNavigator.push(page.name, page.args as never);
  return null;
}

/** Gives the key of what to tell the player, if the link leads nowhere. */
export async function followLink(
  { deepLinks, href: written = '', hrefType = 'link' }: ContentLink,
  origin: LinkOrigin,
): Promise<string | null> {
  const href = complete(written);
  const { type = '', params = {} } = deepLinks?.href ?? {};
  if (isSwitchedOff(type)) return LOST;
  const open = links[type as CmsDeepLinkTypeEnum];
  if (open) return (await open(params, origin)) === false ? LOST : null;
  if (hrefType !== 'link' || href === '') return type ? 'NAVIGATION.NOT_ENTERED.TITLE' : LOST;

  const own = readOwnAddress(ASKS_SUPPORT.test(href) ? '/support' : href);
  if (own?.hash) return openNamed(own.hash);
  const opener = own && findOpener(addresses, own);
  if (opener) return (await opener(origin)) === false ? LOST : null;
  // "/Game?gameId=7": some programs drop the "#".
  if (own?.isSure) return openNamed(`#/${own.path}?${new URLSearchParams(own.query)}`);
  if (origin.isStart) return LOST;
  const outside = new URL(href, location.href);
  // Players take a stranger's site for the partner's when it opens from the client.
  if (origin.isForeign && !own && !isOfPartner(outside)) return LOST;
  return openOutside(outside.href) ? null : LOST;
}

const TYPES: readonly string[] = Object.values(CmsDeepLinkTypeEnum);

/** Reads a campaign's "deep_link_value". Null where the client knows no such type. */
function fromAppsFlyerAttribution(value: string): CMSDeepLinkModel | null {
  try {
    const link = CMSDeepLinkModel.orNull(parseJson(value));
    return link && TYPES.includes(link.href.type) ? link : null;
  } catch {
    return null;
  }
}

/**
 * Opens what a campaign leads to: a link of the content service's kind, which anybody can write. False where it has
 * only a name.
 */
export async function openCampaign(value: string): Promise<boolean> {
  const deepLinks = fromAppsFlyerAttribution(value);
  if (deepLinks) await openAddress({ deepLinks }, { isForeign: true });
  return deepLinks !== null;
}
