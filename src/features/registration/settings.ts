import { cmsSettings, editionSettings } from '@/core/config/feature_settings';
import { flag, group, int, list, type Reader, setting, text } from '@/core/config/settings';
import { aText } from '@/core/json';

const aTrimmedText: Reader<string> = (value) => aText(value)?.trim();

export const RegistrationSettings = cmsSettings({
  hideGoogleTermsAndConditions: flag('userAuthentication.registration.hideGoogleTermsAndConditions'),
  emailMobileTabRegistrationEnabled: flag(
    'userAuthentication.registration.emailMobileTabRegistrationEnabled',
  ),
  oneClickRegistrationEnabled: flag('userAuthentication.oneClickRegistration.enabled'),
  oneClickUsernameOptions: group('userAuthentication.oneClickRegistration.usernameOptions', {
    /** What a generated username begins with; without it, the site's name. */
    prefix: text('prefix'),
    suffixLength: int('suffixLength', 6),
    useNumbersOnly: flag('useNumbersOnly'),
  }),
  oneClickPasswordOptions: group('userAuthentication.oneClickRegistration.passwordOptions', {
    useLower: flag('useLower', true),
    useUpper: flag('useUpper', true),
    useNumber: flag('useNumber', true),
    useSymbol: flag('useSymbol'),
    length: int('length', 10),
  }),
  /** A page of the partner's own that registers in place of our form. */
  registrationFormCustomLink: setting('app.registrationFormCustomLink', aTrimmedText, ''),
});

export const RegistrationEdition = editionSettings({
  /** Where the lists of cities and regions lie. Without this address, they lie beside the partner's site. */
  locationsUrl: text('cms.locations_url'),
  hasVerifyInJoinedAlert: flag('features.reg_2_dep_alert.verify'),
  hasDepositInJoinedAlert: flag('features.reg_2_dep_alert.deposit'),
  hasProfileInJoinedAlert: flag('features.reg_2_dep_alert.profile'),
  /** Services that prove to the partner who somebody is, before they become a player: "id.example". */
  identityHosts: list('features.identity_flow.hosts', aText),
});
