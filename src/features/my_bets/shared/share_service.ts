import { CMSUrls } from '@/core/cms/cms_urls';
import { AccountSettings } from '@/core/config/account_settings';
import { CMSConfig } from '@/core/config/cms_config';
import { Config } from '@/core/config/config';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { PartnerConfig } from '@/core/config/partner_config';
import type { ApiResult } from '@/core/http/api_result';
import { RequestSystem } from '@/core/http/request_system';
import { asMap, asText, type JsonMap } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { locator } from '@/core/locator';
import { SettingsProvider } from '@/core/preferences/settings_provider';
import { SessionUserData } from '@/core/session/session_user_data';
import { formatDate } from '@/core/time/date_format';
import { now, onOwnClock } from '@/core/time/now';
import type { Color } from '@/theme/color';
import { ThemeChangerProvider } from '@/theme/theme_changer_provider';
import { CurrencyEnum } from '@/values/currencies';
import { toCleanString } from '@/values/money';
import { OddsFormat } from '@/values/odds_format';
import { capitalize, decode } from '@/values/text';
import { withoutMarks } from '@/values/typed_text';

/** Where the pictures of bets are made, if not beside the client. */
const HOST: string = import.meta.env?.VITE_SHARE_HOST || '';

/**
 * Sends what is to be drawn, as plain text: the service orders the characters by itself, and would draw the marks
 * that do so here. Addresses in the answer are percent-encoded.
 */
export const postShare = (
  kind: 'share-bet' | 'share-booking',
  request: JsonMap,
): Promise<ApiResult<JsonMap>> =>
  RequestSystem.post(`${HOST}/image-creator/${kind}/`, JSON.parse(withoutMarks(JSON.stringify(request))), {
    decoder: asMap,
  });

export const linkIn = (answer: JsonMap | undefined, key: string): string => decode(asText(answer?.[key]));

/** A link to the partner's site, or to this client where that has no address. `query`: what the link is to open. */
export function linkToClient(query: string): string {
  const { partnerHost } = CMSConfig;
  return `${partnerHost ? `https://m.${partnerHost}` : location.origin}/?${query}`;
}

/** Tells the service that a request comes from this client. No secret: it ships to everybody. */
export function securityKeys(id: number, outcome: number, time = now()): { key1: string; key2: string } {
  const seconds = BigInt(Math.floor(time / 1000));
  // Too large for a number, and so written as a text.
  const key1 = ((seconds * 1_000_003n + BigInt(id)) * 97n + BigInt(outcome + 100)) * 7_919n;
  return { key1: String(key1), key2: ((seconds * 48_271n) % 2_147_483_647n).toString(36) };
}

const rgb = (color: Color): string => `rgb(${(color >>> 16) & 255}, ${(color >>> 8) & 255}, ${color & 255})`;

function oddFormatName(): string {
  const { oddsFormatCode } = locator.get(SettingsProvider).settings;
  const names = ['decimal', 'fractional', 'american', 'hongKong', 'malay', 'indo'] as const;
  const name = names.find((each) => OddsFormat[each].code === oddsFormatCode) ?? '';
  return capitalize(name);
}

const ADULT = 18;

/** The picture is the partner's, in the player's language. */
const common = (currency = SessionUserData.currency) => ({
  siteName: CMSConfig.siteName,
  siteId: Config.partnerId,
  currencyName: CurrencyEnum.fromIso(currency)?.isoLong ?? currency,
  rtl: LanguageSystem.isRTLLocale(),
  logoUrl: CMSUrls.logoUrl,
});
const ageRestriction = () => AccountSettings.minimumAllowedAgeByCountry || ADULT;

/** `currency`: given for somebody else's bet, which may be in another one. */
export function betConfigs(currency?: string): JsonMap {
  const { oc1, header, hero, accent, background } = locator.get(ThemeChangerProvider).currentPalette;
  return {
    ...common(currency),
    colors: {
      brand_color_1: rgb(oc1),
      header: rgb(header),
      hero_color: rgb(hero),
      brand_color_2: rgb(accent),
      skin_color: rgb(background),
    },
    language: LanguageSystem.getLangCode('short'),
    oddFormatName: oddFormatName(),
    ageRestriction: ageRestriction(),
  };
}

const MAX_ODD = 1_000_000;

export function bookingConfigs(bookingId: number): JsonMap {
  const { hero, accent, background } = locator.get(ThemeChangerProvider).currentPalette;
  return {
    ...common(),
    ...securityKeys(bookingId, 0),
    colors: { hero_color: rgb(hero), brand_color_2: rgb(accent), skin_color: rgb(background) },
    lang: LanguageSystem.getLangCode('long'),
    oddFormat: oddFormatName(),
    ageRestriction: String(ageRestriction()),
    maxOdd: MAX_ODD,
    taxType: PartnerConfig.taxType,
    taxPercent: PartnerConfig.taxPercent,
  };
}

/**
 * Sums in the picture have no cents. Where a currency has more decimals than that, whole sums would say nothing: a
 * stake of 0.002 bitcoins would be 0.
 */
export function sumText(amount: number | null | undefined, currency = SessionUserData.currency): string {
  const decimals = CurrenciesConfig.currencyRounding(currency);
  return decimals > 2 ? toCleanString(amount ?? 0, decimals) : String(Math.round(amount ?? 0));
}

export const dateText = (seconds: number): string =>
  formatDate(onOwnClock(seconds * 1000), 'dd.MM.yyyy, HH:mm', 'en');
