import { BetSettings } from '@/core/config/bet_settings';
import { asList, asMap, asNumber, isMap, parseJson } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { getOddFormatCode } from '@/core/preferences/get_odds_format_code';

/** By the code of the player's odds format. */
const PRICE_NAMES = [
  'DecimalPrice',
  'FractionalPrice',
  'AmericanPrice',
  'HongKongPrice',
  'MalayPrice',
  'IndoPrice',
];

const priceName = (): string => PRICE_NAMES[getOddFormatCode()] ?? 'DecimalPrice';

/** The page of the outside bet builder for one match. */
export function buildSportCastUrl(sportcastId: number): string {
  const { apiUrl, apiKey, params } = BetSettings.betBuilder;
  const query = new URLSearchParams({
    key: apiKey,
    fixtureid: String(sportcastId),
    culture: LanguageSystem.getLangCode('betBuilder'),
    odds: priceName(),
  });
  return `${apiUrl}?${query}${params}`;
}

/** What the player has put together on the page of the bet builder. */
export interface BetBuilderBetSlipModel {
  betslipUid: string;
  selection: readonly string[];
  /** The price as the builder writes fractions and American odds; empty where it has sent a number alone. */
  priceText: string;
  decimalPrice: number;
}

/**
 * The slip of a message from the bet builder, which sends JSON as text. Null when it closes the slip; undefined when
 * it is something else.
 */
export function readSportCastMessage(message: unknown): BetBuilderBetSlipModel | null | undefined {
  if (typeof message !== 'string') return undefined;
  let data: unknown;
  try {
    data = parseJson(message);
  } catch {
    return undefined;
  }
  if (!isMap(data) || typeof data.command !== 'string' || typeof data.betslipUid !== 'string')
    return undefined;
  if (data.command !== 'addToBetslip') return null;
  const { Selection, PriceDetails } = asMap(data.betBuilderData);
  const prices = asMap(PriceDetails);
  const own = prices[priceName()];
  const decimalPrice = Math.max(0, asNumber(prices.DecimalPrice));
  return {
    betslipUid: data.betslipUid,
    selection: asList(Selection).filter((line) => typeof line === 'string'),
    priceText: typeof own === 'string' ? own : '',
    decimalPrice,
  };
}
