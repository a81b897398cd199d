import { toCleanString, toFixedSum, toGroupedMoney } from '@/values/money';
import { RoundMode, round } from '@/values/round';
import { aNumber, asMap, type JsonMap } from '../json';
import { translations } from '../language/tr';
import { log } from '../log';
import { SessionUserData } from '../session/session_user_data';
import { aDecimalCount } from './settings';

export interface CurrencyModel {
  name: string;
  /** How many decimals its amounts have. */
  rounding: number;
  isoLong: string;
  /** Euros for one unit. */
  rate: number;
}

const EURO = 'EUR';
const USUAL_ROUNDING = 2;

let currencies: readonly CurrencyModel[] = [];

function readCurrency(value: unknown): CurrencyModel | null {
  const { name, rounding: decimals, iso_long: isoLong, rate: worth } = asMap(value);
  const [rounding, rate] = [aDecimalCount(decimals), aNumber(worth)];
  if (typeof name !== 'string' || typeof isoLong !== 'string') return null;
  if (rounding === undefined || !rate || rate <= 0) return null;
  return { name, rounding, isoLong, rate };
}

const unusualDecimals = (): string =>
  currencies
    .flatMap(({ isoLong, rounding }) => (rounding === USUAL_ROUNDING ? [] : [isoLong, rounding]))
    .join();

const find = (code: string) => currencies.find(({ isoLong }) => isoLong === code);

const rateOf = (code: string) => (code === EURO ? 1 : find(code)?.rate);

/** The partner's currencies: their decimals, and what they are worth. */
export const CurrenciesConfig = {
  /** Takes the answer to the currencies request. */
  setFromAnswer(data: JsonMap): void {
    const answered = Object.values(asMap(asMap(data.data).currency));
    const known = answered.map(readCurrency).filter((currency) => currency !== null);
    if (known.length < answered.length) log('CurrenciesConfig', 'a currency could not be read');
    // Old rates are better than none.
    if (!known.length) return;
    const before = unusualDecimals();
    currencies = known;
    // Sums that are on screen already would show too few decimals, or too many.
    if (unusualDecimals() !== before) translations.notifyListeners();
  },

  /**
   * Converts an amount that the partner has configured to the player's currency, or to `toCurrency`. Without
   * `fromCurrency` the amount is in euros. A partner with a single currency configures everything in it, so that
   * nothing is converted unless asked.
   */
  convertToSessionCurrency(
    amount: number,
    {
      explicitConvert = false,
      fromCurrency = EURO,
      toCurrency = SessionUserData.currency,
    }: { explicitConvert?: boolean; fromCurrency?: string; toCurrency?: string } = {},
  ): number {
    if (currencies.length <= 1 && !explicitConvert) return amount;
    const target = find(toCurrency);
    const from = rateOf(fromCurrency || EURO);
    const to = rateOf(toCurrency);
    if (!target || !from || !to) return amount;
    return Number(((amount * from) / to).toFixed(target.rounding));
  },

  currencyRounding: (code: string): number =>
    (find(code) ?? currencies.find(({ name }) => name === code))?.rounding ?? USUAL_ROUNDING,

  /** How many decimals a sum can be paid with, in the player's currency. */
  paidDecimals: (): number => CurrenciesConfig.currencyRounding(SessionUserData.currency),

  /** How many decimals a sum is shown with: two at least, also where the currency has no cents. */
  shownDecimals: (code = SessionUserData.currency): number =>
    Math.max(USUAL_ROUNDING, CurrenciesConfig.currencyRounding(code)),

  /** As much of an amount as can be paid: "33.33", and "33" where the currency has no cents. */
  toPaid(amount: number): string {
    const decimals = CurrenciesConfig.paidDecimals();
    return toFixedSum(round(amount, decimals, RoundMode.cut), decimals);
  },

  /** 1234.5 as "1.234,50", 1000 as "1.000". */
  formatAmountWithCurrencyRounding: (code: string, amount: number): string =>
    toGroupedMoney(amount, CurrenciesConfig.currencyRounding(code)),

  /** 12.50 as "12.5", 12.00 as "12". */
  formatAmountWithCurrencyRoundingClean: (code: string, amount: number): string =>
    toCleanString(amount, CurrenciesConfig.currencyRounding(code)),
};
