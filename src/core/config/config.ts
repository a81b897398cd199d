import { aText, type JsonMap } from '../json';
import { log } from '../log';
import { editionDocument } from './feature_settings';
import { currentFlavor } from './flavor';
import {
  flag,
  group,
  list,
  listOf,
  type OnWrong,
  type Reader,
  readSettings,
  type SettingValues,
  setting,
  text,
} from './settings';

const MAIN_TAB_NAMES = [
  'home',
  'live',
  'live_casino',
  'prematch',
  'sport',
  'poker',
  'casino',
  'racing',
  'games',
  'promotions',
  'bet_history',
  'menu',
] as const;
export type MainTabName = (typeof MAIN_TAB_NAMES)[number];

/** A tab that this client doesn't have is no reason to refuse the whole file. */
const readTabs: Reader<MainTabName[]> = (value, onWrong) =>
  listOf(aText)(value, onWrong)?.flatMap((name) => {
    const found = MAIN_TAB_NAMES.find((known) => known === name.toLowerCase());
    if (!found) log('Config', `there is no main tab "${name}"`);
    return found ?? [];
  });

const SETTINGS = {
  // Back-ends and services. An address without a host leads to the page's own.
  orbelUrls: list('orbel.urls', aText),
  geoUrls: list('geo.urls', aText),
  cmsUrl: text('cms.url'),
  cmsBaseUrl: text('cms.base_url'),
  cmsMediaUrl: text('cms.media_url'),
  translationToolBaseUrl: text('translation_tool_url'),

  // Products and main tabs
  isCasinoEnabled: flag('casino.enabled', true),
  isSportEnabled: flag('sport.enabled', true),
  mainTabs: setting('options.main_tabs', readTabs, []),

  // Features
  isMatchNotificationsEnabled: flag('features.subscribe_notifications.enabled'),
  /** Keeps players from bets and games until they are verified, and says how they get there. */
  verificationBlockers: group('features.verification_blockers', {
    enabled: flag('enabled'),
    /** The partner's site. */
    siteUrl: text('site_url'),
    videoUrl: text('video_url'),
  }),

  // Betting
  isCounterOfferEnabled: flag('betting_options.counter_offer.enabled'),

  security: group('options.user_profile_settings.security.values.passcode', { enabled: flag('enabled') }),
};

export type ConfigModel = SettingValues<typeof SETTINGS>;

const refuse = (problem: string) => {
  throw new TypeError(problem);
};

/** Throws at the first value of a wrong type: a half-read file could close a whole product. */
export const readConfig = (document: JsonMap, onWrong: OnWrong = refuse): ConfigModel =>
  readSettings(SETTINGS, document, onWrong);

/** What the edition's configuration file says. The defaults hold until it has been read. */
export const Config = {
  ...readConfig({}),

  get partnerId(): number {
    return currentFlavor().siteId;
  },
  hasProduct: (product: 'sport' | 'casino'): boolean =>
    product === 'sport' ? Config.isSportEnabled : Config.isCasinoEnabled,
  get isGambleEnabled(): boolean {
    return Config.isCasinoEnabled && Config.isSportEnabled;
  },

  /** Replaces everything. When it throws, the former configuration stays in force. */
  updateConfig(document: JsonMap): void {
    Object.assign(Config, readConfig(document));
    editionDocument.value = document;
  },

  /** A value of a wrong type costs only its own setting: for a client that has no better file. */
  updateConfigAsFarAsItGoes(document: JsonMap): void {
    Object.assign(
      Config,
      readConfig(document, (problem) => log('Config', problem)),
    );
    editionDocument.value = document;
  },
};
