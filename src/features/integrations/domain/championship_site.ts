import { isOfPartner } from '@/navigation/links/is_of_partner';
import { parseUrl } from '@/platform/open_link';
import { IntegrationsEdition } from '../settings';

/** The edition's own site of leagues, as it is shown inside the client; null where there is none. */
export function championshipSite(): string | null {
  const url = parseUrl(IntegrationsEdition.championshipUrl);
  if (!url) return null;
  url.search = '?integrationMode=1';
  return url.href;
}

/** Whether a site of leagues may learn who the player is: any address can be written into a link. */
export function isTrustedSite(url: URL): boolean {
  const own = parseUrl(IntegrationsEdition.championshipUrl);
  return isOfPartner(url) || (url.protocol === 'https:' && url.origin === own?.origin);
}
