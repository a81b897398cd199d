import { CMSConfig } from '@/core/config/cms_config';

/**
 * Whether an address leads to one of the partner's own hosts, over a connection that nobody else can read. Only
 * there may a page learn who the player is.
 */
export function isOfPartner({ protocol, hostname }: URL): boolean {
  const { partnerHost } = CMSConfig;
  const isOwnHost = hostname === partnerHost || hostname.endsWith(`.${partnerHost}`);
  return protocol === 'https:' && partnerHost !== '' && isOwnHost;
}
