import { anInt, aText } from '../json';
import { cmsSettings } from './feature_settings';
import {
  flag,
  int,
  list,
  map,
  mapOf,
  type Reader,
  recordOf,
  type SettingValues,
  setting,
  text,
} from './settings';

const MENU_ITEM = { order: int('order'), pages: list('pages', aText) };
type MenuItemModel = SettingValues<typeof MENU_ITEM>;

/** Adds the page for safety to the profile's pages: every player needs it. */
const accountSections: Reader<Readonly<Record<string, MenuItemModel>>> = (value, onWrong) => {
  const sections = mapOf(recordOf(MENU_ITEM))(value, onWrong);
  const profile = sections?.profile;
  return profile?.pages.length && !profile.pages.includes('security')
    ? { ...sections, profile: { ...profile, pages: [...profile.pages, 'security'] } }
    : sections;
};

/** What the partner says of joining, of forgotten passwords and of the player's account. */
export const AccountSettings = cmsSettings({
  /** The player's account: its sections, in the document's order. Read it by `MenuHelper`. */
  accountNavigation: setting('accountNavigation', accountSections, {}),

  isPhoneVerificationEnabled: flag('userAuthentication.phoneNumberVerificationEnable'),
  isEmailVerificationEnabled: flag('userAuthentication.emailVerificationEnable'),
  resetViaEmail: flag('userAuthentication.forgetPassword.resetViaEmail', true),
  registrationDefaultCountry: text('userAuthentication.registration.defaultCountry'),
  isAutoSetCurrencyEnabled: flag('userAuthentication.registration.autoSetCurrency.enabled'),
  /** Currencies by country code. */
  autoSetCurrencyAvailableMap: map('userAuthentication.registration.autoSetCurrency.availableList', String),
  /** In years. */
  minimumAllowedAgeByCountry: setting(
    'userAuthentication.registration.minimumAllowedAgeByCountry.default',
    anInt,
    0,
  ),
  availableCountries: list('app.availableCountriesList', aText),
  restrictedCountries: list('app.restrictedCountriesList', aText),
});
