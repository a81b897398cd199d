import { cmsSettings, editionSettings, partnerSettings } from '@/core/config/feature_settings';
import { flag, group, int, map, text } from '@/core/config/settings';
import { aNumber, aText } from '@/core/json';

export const LoginSettings = cmsSettings({
  acceptTermsAndConditionsPopUp: flag('app.acceptTermsAndConditionsPopUp'),
  /** Whether players join with a phone number, and then log in with it. */
  isPhoneName: flag('userAuthentication.registration.emailMobileTabRegistrationEnabled'),
  isResetOutside: flag('userAuthentication.forgetPassword.externalPage.enabled'),
  resetUrl: text('userAuthentication.forgetPassword.externalPage.url'),
  isUkLicenseEnabled: flag('app.ukLicense.enabled'),
  isUkLicenseHiddenFromLogin: flag('app.ukLicense.hideFromLogin'),
  lowBalancePopup: group('app.lowBalancePopup', {
    enabled: flag('enabled'),
    balanceThresholdByCurrencies: map('balanceThresholdByCurrencies', aNumber),
  }),
});

export const LoginEdition = editionSettings({
  /** Films on how to set up the second step of the login, by language, and "default" for all others. */
  twoFactorFilms: map('features.two_factor.films', aText),
  /** Whether the phone number that is a player's name begins with its calling code. */
  isCallingCodeInName: flag('form_optional_values.send_username_with_calling_code'),
  isLoggedOutAtSessionLimit: flag('options.user_profile_settings.session_limits.auto_logout'),
});

export const LoginRules = partnerSettings({
  smsCodeActivePeriod: int('sms_code_active_period'),
});
