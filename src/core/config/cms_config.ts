import { aFlag, aNumber, anObject, asMap, aText, isMap, type JsonMap } from '../json';
import { log } from '../log';
import { cleanHost } from './clean_host';
import { cmsDocument } from './feature_settings';
import { GeoApiConfig } from './geo_api_config';
import { LIVE_CHAT } from './live_chat_config';
import { MATCH_ANIMATION } from './match_animation';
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
  title: text('title'),
  loginRequired: setting('loginRequired', aFlag, null),
};
export type BetslipContentTabModel = SettingValues<typeof BETSLIP_CONTENT_TAB>;

const SOCIAL_ICON = { network: text('network'), url: text('url.default') };
export type SocialIconModel = SettingValues<typeof SOCIAL_ICON>;

const LICENCE_ITEM = {
  type: setting('type', memberOf(LicenceTypeEnum), null),
  config: map('config', String),
  shouldShowOnAuthPopup: setting('config.showOnAuthPopup', (value) => /^true$/i.test(String(value)), false),
};
export type LicenceItemModel = SettingValues<typeof LICENCE_ITEM>;

/** 3 and "3" are both 3. */
const aWrittenInt: Reader<number> = (value) => (/^-?\d+$/.test(String(value)) ? Number(value) : undefined);

const LANGUAGE = { order: setting('order', aWrittenInt, null), rtl: flag('rtl') };
export type LanguageModel = SettingValues<typeof LANGUAGE>;

const aHost: Reader<string> = (value) => (typeof value === 'string' ? cleanHost(value) : undefined);

const hasMultipleOfTheDay: Reader<boolean> = (options) =>
  Array.isArray(options) && options.some((option) => asMap(option).value === 'multiple-of-the-day');

const upperCaseKeys: Reader<Readonly<Record<string, string>>> = (regions) =>
  isMap(regions)
    ? Object.fromEntries(
        Object.entries(regions).map(([code, language]) => [code.toUpperCase(), String(language)]),
      )
    : undefined;

const MENU_ITEM = { order: int('order'), pages: list('pages', aText) };
type MenuItemModel = SettingValues<typeof MENU_ITEM>;

/** Every profile has a page for its safety. */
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
  siteName: text('app.siteName'),
  partnerHost: setting('app.partnerHost', aHost, ''),
  showAgeRestriction: flag('app.footer.showAgeRestriction'),
  showAgeRestrictionMessage: flag('app.footer.showAgeRestrictionMessage'),
  ageRestrictionLink: text('app.footer.ageRestrictionLink'),
  copyrightSince: setting('app.footer.copyrightSince', aWrittenInt, new Date().getFullYear()),
  isVerificationCountdownEnabled: flag('app.header.verificationCountdown'),
  isClockEnabled: setting('app.header.clockSettings', isMap, false),
  showMenuIcons: flag('app.header.navigation.mobile.showMenuIcons', true),
  socialIcons: list('app.socialIcons', recordOf(SOCIAL_ICON)),
  licences: list('app.licences', listOf(recordOf(LICENCE_ITEM))),
  isUkLicenseEnabled: flag('app.ukLicense.enabled'),
  isUkLicenseHiddenFromLogin: flag('app.ukLicense.hideFromLogin'),
  acceptTermsAndConditionsPopUp: flag('app.acceptTermsAndConditionsPopUp'),
  enableProfileDateTimePicker: flag('app.enableProfileDateTimePicker'),
  showSeparatelyBonuses: flag('app.showSeparatelyBonuses'),
  showClaimableInfoBeforeDeposit: flag('app.promotionalBonuses.showClaimableInfoBeforeDeposit'),
  showRegulationMessageInPopup: flag('app.promotions.showRegulationMessageInPopup'),
  lowBalancePopup: group('app.lowBalancePopup', {
    enabled: flag('enabled'),
    balanceThresholdByCurrencies: map('balanceThresholdByCurrencies', aNumber),
  }),
  isShowBonusRequestOnChildCurrency: flag('app.childSession.showBonusRequestOnChildCurrency', true),
  shouldShowSwitchWalletPopup: flag('app.childSession.switchWalletAfterLogin.showPopup'),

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
    aWrittenInt,
    0,
  ),
  availableCountries: list('app.availableCountriesList', aText),
  restrictedCountries: list('app.restrictedCountriesList', aText),

  ...LIVE_CHAT,

  // Bet slip and sportsbook
  /** 1 single, 2 multiple, 3 system, 4 chain */
  availableBetTypes: list('sportsbook.availableBetTypes', recordOf({ value: int('value') })),
  betslipContentTabs: list('sportsbook.betslip.contentTabs', recordOf(BETSLIP_CONTENT_TAB)),
  favoriteStakesMultipliers: list('sportsbook.betslip.favoriteStakesMultipliers', aNumber, [50, 100, 500]),
  isFrenchFreebetEnabled: flag('sportsbook.betslip.enableFrenchFreebet'),
  betShareEnabled: flag('sportsbook.shareBooking.enabled'),
  fakeMarketInput: flag('sportsbook.fakeMarketInput'),
  betBuilder: group('sportsbook.betBuilder', {
    enabled: flag('enabled'),
    apiUrl: text('apiUrl'),
    apiKey: text('apiKey'),
    params: text('params'),
  }),
  enableBetExplanation: flag('sportsbook.enableBetExplanation'),
  betCloudEnabled: flag('sportsbook.betCloud.enabled'),
  isShowTeamLogosLayout: flag('sportsbook.showTeamLogosLayout', true),
  hasMultipleOfTheDay: setting('sportsbook.specialOptions', hasMultipleOfTheDay, false),
  matchAnimation: setting('sportsbook.animations.*', recordOf(MATCH_ANIMATION), null),
  showTeamLogos: flag('statistics.showTeamLogos', true),
  statisticsEnable: flag('enabledProducts.statistics'),

  // Payments and the content service
  isPaymentActionUnlockEnabled: flag('payment.enableActionUnlock'),
  isPaymentEnabledInFooter: flag('payment.enabledInFooter', true),
  enableFastDb: flag('cms.enableFastDb'),
};

/** A wrong value costs its own setting. */
const readContent = (document: JsonMap) =>
  readSettings(SETTINGS, document, (problem) => log('CMSConfig', problem));

/** What the content service says of this partner: the defaults until its settings have arrived. */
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
