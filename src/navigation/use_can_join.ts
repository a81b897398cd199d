import { useNotifier } from '@/components/use_provider';
import { CMSConfig } from '@/core/config/cms_config';
import { partnerDocument } from '@/core/config/feature_settings';
import { GeoApiConfig } from '@/core/config/geo_api_config';
import { registrationCurrencies } from '@/core/config/partner_basics';

/** Whether visitors can open an account: from where they are, and in some currency. */
export function useMayJoin(): boolean {
  const isKnown = useNotifier(partnerDocument, ({ value }) => Object.keys(value).length > 0);
  useNotifier(GeoApiConfig.countryChanges, ({ version }) => version);
  if (CMSConfig.isRegistrationByIpRestricted) return false;
  return !isKnown || registrationCurrencies().length > 0;
}

/** Whether visitors are offered an account. */
export const useCanJoin = (): boolean => useMayJoin() && !CMSConfig.hideRegisterButton;
