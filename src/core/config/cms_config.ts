/*
 * Lists the values read from the content service's document, each with its dotted path, a reader
 * and a default, and offers the results as fields of one shared object. That object is first
 * filled from an empty document, so its fields hold their defaults before anything has been
 * downloaded. setFromMap reads the same table over a new document and overwrites the fields in
 * place, so importers that hold CMSConfig see the new values. The getters compute from these
 * fields at each access.
 */
import { aFlag, anInt, anObject, aText, isMap, type JsonMap } from '../json';
import { log } from '../log';
import { cleanHost } from './clean_host';
import { cmsDocument } from './feature_settings';
import { GeoApiConfig } from './geo_api_config';
import {
  flag,
  list,
  map,
  memberOf,
  type Reader,
  readSettings,
  recordOf,
  setting,
  text,
  words,
} from './settings';

/**
 * The numbers skip 2 and 4, so a tab's type can't be derived from its position.
 */
export const BetslipContentTabType = {
  betslip: 0,
  openBets: 1,
  booking: 3,
  hybrid: 5,
  expressOfTheDay: 6,
} as const;

const BETSLIP_CONTENT_TAB = {
  type: setting('type', memberOf(BetslipContentTabType), null),
  title: words('title'),
  loginRequired: setting('loginRequired', aFlag, null),
};

const LANGUAGE = { order: setting('order', anInt, null), rtl: flag('rtl') };

const aHost: Reader<string> = (value) => (typeof value === 'string' ? cleanHost(value) : undefined);

/**
 * { de: 'ger' } becomes { DE: 'ger' }. Keys that differ only in case fall together, and the later
 * one wins.
 */
const upperCaseKeys: Reader<Readonly<Record<string, string>>> = (regions) =>
  isMap(regions)
    ? Object.fromEntries(
        Object.entries(regions).map(([code, language]) => [code.toUpperCase(), String(language)]),
      )
    : undefined;

const SETTINGS = {
  // Sections that other rooms read by themselves
  app: setting('app', anObject, {}),
  sportsbook: setting('sportsbook', anObject, {}),

  // Identity, header and footer
  siteId: setting('app.site_id', String, 'null'),
  siteName: words('app.siteName'),
  partnerHost: setting('app.partnerHost', aHost, ''),
  isClockEnabled: setting('app.header.clockSettings', isMap, false),

  // Languages
  partnerDefaultLanguage: text('app.preferences.language'),
  availableLanguages: map('app.availableLanguages', recordOf(LANGUAGE)),
  defaultLanguageByIPEnabled: flag('app.defaultLanguageByIP.enabled'),
  /** By upper-case country code. */
  defaultLanguageByIPRegions: setting('app.defaultLanguageByIP.regions', upperCaseKeys, {}),

  // Registration
  hideRegisterButton: flag('userAuthentication.hideRegisterButton'),
  restrictedCountriesByIp: list('userAuthentication.restrictedCountriesByIp', aText),

  isLiveChatEnabled: flag('app.liveChat.enabled'),
  showRegularLiveChatButton: flag('app.liveChat.showRegularButton', true),

  // Bet slip and sportsbook
  betslipContentTabs: list('sportsbook.betslip.contentTabs', recordOf(BETSLIP_CONTENT_TAB)),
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
    // A setting that the new document lacks goes back to its default; nothing of the former
    // document stays.
    Object.assign(CMSConfig, readContent(document));
    cmsDocument.value = document;
  },

  get hasExpressOfTheDayContentTab(): boolean {
    return CMSConfig.betslipContentTabs.some(({ type }) => type === BetslipContentTabType.expressOfTheDay);
  },

  /** Nobody can register from the country that the player is in. */
  get isRegistrationByIpRestricted(): boolean {
    const country = GeoApiConfig.countryCode?.toUpperCase();
    // While the country is unknown this compares with undefined and matches nothing, so
    // registration stays open. Both sides are in upper case, so "de" in the list matches "DE".
    return CMSConfig.restrictedCountriesByIp.some((code) => code.toUpperCase() === country);
  },
};
