import { findFlavor } from '../../src/core/config/flavor';
import themes from '../documents/themes.json' with { type: 'json' };
import { isMap } from '../line/model';
import { type Json, md5 } from './orbel';

/** The partner edition that this back-end serves. The client's build is set to the same values. */
export const EDITION = {
  siteId: findFlavor(process.env).siteId,
  hashKey: '5d1c0e3a-7b42-4f6e-9a18-c2e07f93b6d4',
  hashWords: ['SANDBOX', 'KEY'] as const,
};

/** Whether this back-end is that of the second partner, which differs where its client does. */
export const isOrvane = (): boolean => EDITION.siteId === findFlavor({ VITE_EDITION: 'orvane' }).siteId;

/** Whether the casino has a balance of its own. Else its games are played with the one for sports. */
export function hasCasinoBalance({ settings }: Pick<Documents, 'settings'>): boolean {
  const { balance } = settings.accountNavigation as { balance?: { pages?: string[] } };
  return balance?.pages?.includes('transfer') ?? false;
}

/** What a client of this edition proves a session with. */
export const proofOf = (sid: string): string =>
  md5(`${EDITION.hashWords[0]}${sid}${EDITION.hashWords[1]}${EDITION.hashKey}`);

const language = (short: string, full: string, order: number, rtl = false) => ({ short, full, order, rtl });

export interface Documents {
  /** Parts of the session answer, partner settings included. */
  session: { partner_config: Json } & Json;
  /** The edition's configuration file. Addresses that begin with "/" are made absolute when it is sent. */
  edition: Json;
  /** The content service's settings. */
  settings: Json;
  /** Its theme takes the place of the default one in `settings`. */
  pageStyles: Json;
  logos: Json;
  geo: Json;
  /** Runs once all features have entered. */
  atLast: (() => void)[];
}

/** Fresh documents for each sandbox, since features and tests write into them with `merge`. */
export const createDocuments = (): Documents => ({
  session: {
    host: 'localhost',
    ip: '127.0.0.1',
    site_key: '',
    recaptcha_version: 0,
    recaptcha_enabled: false,
    partner_config: {
      currency: 'EUR',
      supported_currencies: ['EUR', 'USD', 'GBP'],
      reg_curns: ['EUR', 'USD', 'GBP'],
      min_bet_stakes: { EUR: 0.5, USD: 0.5, GBP: 0.5, JPY: 100, KWD: 0.2, BTC: 0.0001 },
      max_odd_for_multiple_bet: 10_000,
      max_payout: 100_000,
      price_decimals: 2,
      price_round_method: 1,
      multiple_price_decimals: 2,
      multiple_possiblewin_round_method: 1,
    },
  },
  edition: {
    orbel: { urls: ['/orbel'] },
    geo: { urls: ['/geo'] },
    cms: { url: '/cms', base_url: '/cms', media_url: '/media/' },
    translation_tool_url: '/translations',
    versions: { min: '0.0.0', current: '0.0.0' },
    sport: { enabled: true, prematch_filter: { default_filter: 'highlights' } },
    casino: { enabled: true },
    options: { main_tabs: ['home', 'live', 'prematch', 'casino', 'bet_history', 'menu'] },
  },
  settings: {
    app: {
      site_id: EDITION.siteId,
      siteName: 'Sandbox',
      themes: themes.themes,
      preferences: { language: 'eng', oddFormat: 0 },
      availableLanguages: {
        eng: language('en', 'English', 1),
        ger: language('de', 'Deutsch', 2),
        arb: language('ar', 'العربية', 3, true),
      },
      defaultLanguageByIP: { enabled: false, regions: {} },
    },
    sportsbook: { betBuilder: { enabled: false } },
  },
  pageStyles: { colorScheme: themes.colorScheme },
  logos: { data: {} },
  geo: {
    countryCode: 'DE',
    countryName: 'Germany',
    ipAddress: '127.0.0.1',
    latitude: 52.5,
    longitude: 13.4,
    Region: 'Berlin',
    statusCode: 'OK',
    statusMessage: '',
    zipCode: '10115',
  },
  atLast: [],
});

/** Adds a feature's part to a document, objects into objects. */
export function merge(target: Json, part: Json): void {
  for (const [key, value] of Object.entries(part)) {
    const old = target[key];
    if (isMap(old) && isMap(value)) merge(old, value);
    else target[key] = value;
  }
}

/** Adds a page to a section of the player's account, whose own feature may enter later. */
export function addAccountPage({ settings, atLast }: Documents, section: string, page: string): void {
  atLast.push(() => {
    const { accountNavigation } = settings as { accountNavigation: Record<string, { pages: string[] }> };
    const found = accountNavigation[section];
    if (!found) throw new Error(`The account has no section "${section}" for "${page}"`);
    found.pages = [...found.pages, page];
  });
}

const SOCKETS = ['/orbel', '/insights/live', '/rocket/live', '/jackpots/live'];

/** Texts that begin with "/" become addresses of this server or of its sockets. */
export function withOrigin(value: unknown, origin: string): unknown {
  if (typeof value === 'string' && value.startsWith('/')) {
    return (SOCKETS.includes(value) ? origin.replace('http', 'ws') : origin) + value;
  }
  if (Array.isArray(value)) return value.map((item) => withOrigin(item, origin));
  if (!isMap(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, withOrigin(item, origin)]));
}
