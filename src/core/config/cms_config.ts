import { aFlag, aNumber, anInt, anObject, aText, isMap, type JsonMap } from '../json';
import { log } from '../log';
import { cleanHost } from './clean_host';
import { cmsDocument } from './feature_settings';
import { GeoApiConfig } from './geo_api_config';
import {
  flag,
  group,
  int,
  list,
  listOf,
  map,
  mapOf,
  memberOf,
  type Reader,
  readSettings,
  recordOf,
  type SettingValues,
  setting,
  text,
  words,
} from './settings';

export const BetslipContentTabType = {
  betslip: 0,
  openBets: 1,
  booking: 3,
  hybrid: 5,
  expressOfTheDay: 6,
} as const;

const LicenceTypeEnum = { image: 'image', text: 'text', curacao: 'curacao' } as const;

const BETSLIP_CONTENT_TAB = {
  type: setting('type', memberOf(BetslipContentTabType), null),
  title: words('title'),
  loginRequired: setting('loginRequired', aFlag, null),
};

const LICENCE_ITEM = {
  type: setting('type', memberOf(LicenceTypeEnum), null),
  config: map('config', String),
  shouldShowOnAuthPopup: setting('config.showOnAuthPopup', (value) => /^true$/i.test(String(value)), false),
};
export type LicenceItemModel = SettingValues<typeof LICENCE_ITEM>;

const LANGUAGE = { order: setting('order', anInt, null), rtl: flag('rtl') };

const aHost: Reader<string> = (value) => (typeof value === 'string' ? cleanHost(value) : undefined);

const upperCaseKeys: Reader<Readonly<Record<string, string>>> = (regions) =>
  isMap(regions)
    ? Object.fromEntries(
        Object.entries(regions).map(([code, language]) => [code.toUpperCase(), String(language)]),
      )
    : undefined;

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

const SETTINGS = {
  // Sections that other rooms read by themselves
  app: setting('app', anObject, {}),
  sportsbook: setting('sportsbook', anObject, {}),

  /** The player's account: its sections, in the document's order. Read it by `MenuHelper`. */
  accountNavigation: setting('accountNavigation', accountSections, {}),

  // Identity, header and footer
  siteId: setting('app.site_id', String, 'null'),
  siteName: words('app.siteName'),
  partnerHost: setting('app.partnerHost', aHost, ''),
  isClockEnabled: setting('app.header.clockSettings', isMap, false),
  licences: list('app.licences', listOf(recordOf(LICENCE_ITEM))),
  isShowBonusRequestOnChildCurrency: flag('app.childSession.showBonusRequestOnChildCurrency', true),

  // Languages
  partnerDefaultLanguage: text('app.preferences.language'),
  availableLanguages: map('app.availableLanguages', recordOf(LANGUAGE)),
  defaultLanguageByIPEnabled: flag('app.defaultLanguageByIP.enabled'),
  /** By upper-case country code. */
  defaultLanguageByIPRegions: setting('app.defaultLanguageByIP.regions', upperCaseKeys, {}),

  // Registration, login and forgotten passwords
  hideRegisterButton: flag('userAuthentication.hideRegisterButton'),
  restrictedCountriesByIp: list('userAuthentication.restrictedCountriesByIp', aText),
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

  isLiveChatEnabled: flag('app.liveChat.enabled'),
  showRegularLiveChatButton: flag('app.liveChat.showRegularButton', true),

  // Bet slip and sportsbook
  betslipContentTabs: list('sportsbook.betslip.contentTabs', recordOf(BETSLIP_CONTENT_TAB)),
  favoriteStakesMultipliers: list('sportsbook.betslip.favoriteStakesMultipliers', aNumber, [50, 100, 500]),
  isFrenchFreebetEnabled: flag('sportsbook.betslip.enableFrenchFreebet'),
  betShareEnabled: flag('sportsbook.shareBooking.enabled'),
  betBuilder: group('sportsbook.betBuilder', {
    enabled: flag('enabled'),
    apiUrl: text('apiUrl'),
    apiKey: text('apiKey'),
    params: text('params'),
  }),
  isShowTeamLogosLayout: flag('sportsbook.showTeamLogosLayout', true),
  showTeamLogos: flag('statistics.showTeamLogos', true),
  statisticsEnable: flag('enabledProducts.statistics'),
};

/** A value of a wrong type costs its own setting, and no other. */
const readContent = (document: JsonMap) =>
  readSettings(SETTINGS, document, (problem) => log('CMSConfig', problem));

/** What the content service says of this partner. The defaults hold until its settings have arrived. */
export const CMSConfig = {
  ...readContent({}),

  setFromMap(document: JsonMap): void {
    Object.assign(CMSConfig, readContent(document));
    cmsDocument.value = document;
  },

  get hasExpressOfTheDayContentTab(): boolean {
    return CMSConfig.betslipContentTabs.some(({ type }) => type === BetslipContentTabType.expressOfTheDay);
  },

  /** Nobody can register from the country that the player is in. */
  get isRegistrationByIpRestricted(): boolean {
    const country = GeoApiConfig.countryCode?.toUpperCase();
    return CMSConfig.restrictedCountriesByIp.some((code) => code.toUpperCase() === country);
  },
};
