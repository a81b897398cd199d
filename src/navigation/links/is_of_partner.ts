import { CMSConfig } from '@/core/config/cms_config';

/** Only the partner's own hosts learn who the player is, and only where nobody else can read it. */
export function isOfPartner({ protocol, hostname }: URL): boolean {
  const { partnerHost } = CMSConfig;
  const isOwnHost = hostname === partnerHost || hostname.endsWith(`.${partnerHost}`);
  return protocol === 'https:' && partnerHost !== '' && isOwnHost;
}
