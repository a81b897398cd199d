import { useNotifier } from '@/components/use_provider';
import { CMSConfig } from '@/core/config/cms_config';
import { partnerDocument } from '@/core/config/feature_settings';
import { GeoApiConfig } from '@/core/config/geo_api_config';
import { registrationCurrencies } from '@/core/config/partner_basics';

/** Whether visitors are offered an account: not where they couldn't open one, which the partner's settings say. */
export function useCanJoin(): boolean {
  const isKnown = useNotifier(partnerDocument, ({ value }) => Object.keys(value).length > 0);
  useNotifier(GeoApiConfig.countryChanges, ({ version }) => version);
  if (CMSConfig.hideRegisterButton || CMSConfig.isRegistrationByIpRestricted) return false;
  return !isKnown || registrationCurrencies().length > 0;
}
