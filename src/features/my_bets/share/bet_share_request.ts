import { BetTypeEnum } from '@/bets/bet_types';
import type { BetHistoryEventModel, BetHistoryModel } from '@/bets/record/bet_history_model';
import { BetOutcomesEnum, EventOutcomesEnum } from '@/bets/record/bet_outcomes';
import { CMSUrls } from '@/core/cms/cms_urls';
import { CMSConfig } from '@/core/config/cms_config';
import { Config } from '@/core/config/config';
import type { JsonMap } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { tr } from '@/core/language/tr';
import { SessionUserData } from '@/core/session/session_user_data';
import { formatDate } from '@/core/time/date_format';
import type { AppColorsPalette } from '@/theme/app_colors_palette';
import type { Color } from '@/theme/color';
import { CurrencyEnum } from '@/values/currencies';
import { OddsFormat } from '@/values/odds_format';
import { outcomeTexts, typeLabel } from '../domain/bet_figures';

const ADULT = 18;

/** Tells the share service that a request comes from this client. No secret: it ships to everybody. */
export function securityKeys(id: number, outcome: number, now = Date.now()): { key1: string; key2: string } {
  const seconds = BigInt(Math.floor(now / 1000));
  // Too large for a number, and so written as a text.
  const key1 = ((seconds * 1_000_003n + BigInt(id)) * 97n + BigInt(outcome + 100)) * 7_919n;
  return { key1: String(key1), key2: ((seconds * 48_271n) % 2_147_483_647n).toString(36) };
}

const rgb = (color: Color): string => `rgb(${(color >>> 16) & 255}, ${(color >>> 8) & 255}, ${color & 255})`;

const capital = (name: string) => name.charAt(0).toUpperCase() + name.slice(1).toLowerCase();

function oddFormatName(code: number): string {
  const names = ['decimal', 'fractional', 'american', 'hongKong', 'malay', 'indo'] as const;
  const name = names.find((each) => OddsFormat[each].code === code);
  return name ? capital(name) : '';
}

/** How the picture looks: the partner's, in the player's language. */
export const shareConfigs = (palette: AppColorsPalette, oddsFormatCode: number): JsonMap => ({
  colors: {
    brand_color_1: rgb(palette.oc1),
    header: rgb(palette.header),
    hero_color: rgb(palette.hero),
    brand_color_2: rgb(palette.accent),
    skin_color: rgb(palette.background),
  },
  language: LanguageSystem.getLangCode('short'),
  siteName: CMSConfig.siteName,
  siteId: Config.PARTNER_ID,
  currencyName: CurrencyEnum.fromIso(SessionUserData.currency)?.isoLong ?? SessionUserData.currency,
  oddFormatName: oddFormatName(oddsFormatCode),
  rtl: LanguageSystem.isRTLLocale(),
  ageRestriction: CMSConfig.minimumAllowedAgeByCountry >= 1 ? CMSConfig.minimumAllowedAgeByCountry : ADULT,
  logoUrl: CMSUrls.logoUrl,
});

const translations = (): JsonMap => ({
  'Possible win': tr('COUPON.BET_CARD.POSSIBLE_WINNINGS'),
  'Final payout': tr('COUPON.BET_CARD.FINAL_PAYOUT'),
  Bonus: tr('COUPON.BET_CARD.BONUS'),
  Outcome: tr('COUPON.BET_CARD.OUTCOME'),
  Tax: tr('COUPON.BET_CARD.TAX_AMOUNT'),
  EW: tr('COUPON.BET_CARD.EACH_WAY'),
  Id: tr('COUPON.BET_CARD.ID'),
  'Total odds': tr('COUPON.BET_CARD.ODD'),
  'Bet amount': tr('COUPON.BET_CARD.BET'),
  events: tr('COUPON.BET_CARD.EVENTS'),
  'Enjoy the game': tr('BET_SHARE.ENJOY_THE_GAME'),
  'Look at my bet at {1}!': tr('BET_SHARE.LOOK_AT_MY_BET').replaceAll('{1}', CMSConfig.siteName),
});

const whole = (amount: number | null): string => String(Math.round(amount ?? 0));
const wholeOrNull = (amount: number | null): string | null => (amount && amount > 0 ? whole(amount) : null);
const dateText = (seconds: number): string => formatDate(new Date(seconds * 1000), 'dd.MM.yyyy, HH:mm', 'en');

/** "superYankee" is "superyankee" there, and what it doesn't know a single. */
function typeText(typeId: number): string {
  const type = BetTypeEnum.values.find((member) => member.type === typeId);
  const isKnown = type && ![7, 13, 17, 50].includes(typeId);
  return isKnown ? type.name.toLowerCase() : 'single';
}

const shareEvent = (leg: BetHistoryEventModel): JsonMap => ({
  coefficient: leg.odds.toFixed(3),
  isLive: leg.isLive,
  outcome: EventOutcomesEnum[leg.outcome],
  regionName: leg.regionName,
  competitionName: leg.competitionName,
  sportAlias: leg.sportName,
  gameStartDate: dateText(leg.gameStartDate),
  eventName: leg.eventName,
  team1Name: leg.team1,
  team2Name: leg.team2,
  marketName: leg.marketName,
});

export function shareBetRequest(bet: BetHistoryModel, configs: JsonMap, link: string): JsonMap {
  const tax = bet.possibleTaxAmount ?? 0;
  return {
    ...securityKeys(bet.id, BetOutcomesEnum[bet.outcome]),
    configs,
    translations: translations(),
    share: { link },
    ticket: {
      id: bet.id,
      type: typeText(bet.typeId),
      betTypeName: typeLabel(bet, tr),
      dateTimeStamp: bet.dateTime,
      dateTime: dateText(bet.dateTime),
      payout: whole(bet.payout),
      possibleWinDisplay: whole(bet.possibleWin),
      outcome: BetOutcomesEnum[bet.outcome],
      outcomeName: tr(outcomeTexts[bet.outcome]),
      totalOdds: (bet.k ?? 0).toFixed(2),
      netWinDisplay: tax > 0 && bet.possibleWin !== null ? whole(bet.possibleWin - tax) : null,
      taxAmountDisplay: wholeOrNull(tax),
      amount: whole(bet.amount),
      bonusDisplay: wholeOrNull(bet.bonus),
      events: bet.events.map(shareEvent),
      isFreeBetMoney: bet.isFreeBetMoney || null,
      ew: bet.eachWay,
    },
  };
}
