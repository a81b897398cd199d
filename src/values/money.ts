import { RoundMode, round } from './round';

/** Some currencies have eight decimals: nobody reads the zeros at their end. */
export const toFixedSum = (amount: number, decimals: number): string =>
  decimals > 3 ? amount.toFixed(decimals).replace(/(\.\d\d.*?)0+$/, '$1') : amount.toFixed(decimals);

/**
 * An amount as the player reads it, without parts of a cent, which they can't have. Empty where there is no amount.
 * `moneyText` knows the currencies that have more than two decimals.
 */
export function toMoney(amount: number | null | undefined, decimals = 2): string {
  if (amount == null) return '';
  return toFixedSum(round(amount, decimals, amount < 0 ? RoundMode.up : RoundMode.cut), decimals);
}

/** Thousands apart by a narrow blank, which no language takes for a decimal sign: 13 054 998.14 */
export const spaceThousands = (text: string): string =>
  text.replace(/^-?\d+/, (whole) => whole.replace(/\B(?=(\d{3})+$)/g, '\u202f'));

const groupings = new Map<number, Intl.NumberFormat>();

/** 1234.5 as "1.234,50", and whole amounts without decimals: "1.000". */
export function toGroupedMoney(amount: number, decimals: number): string {
  const digits = Number.isInteger(amount) ? 0 : decimals;
  // Making a formatter takes a hundred times as long as using it.
  const grouping =
    groupings.get(digits) ??
    new Intl.NumberFormat('de-DE', { minimumFractionDigits: digits, maximumFractionDigits: digits });
  groupings.set(digits, grouping);
  return grouping.format(round(amount, digits));
}

/** At most `decimals` digits after the point, and no zeros at the end: 12.5, 12. */
export const toCleanString = (value: number, decimals: number): string => String(round(value, decimals));

/** A whole number as it is, any other with two decimals: 5, 5.50. */
export const convertDoubleToString = (value: number): string =>
  Number.isInteger(value) ? String(value) : round(value, 2).toFixed(2);

/** Also a whole number has a decimal: 12.0, 12.5. Back-ends add up in binary: 0.30000000000000004 is 0.3. */
export function withDecimal(value: number): string {
  const clean = round(value, 8);
  return Number.isInteger(clean) ? clean.toFixed(1) : String(clean);
}

export const toPercent = (value: number): string => `${toCleanString(value, 2)}%`;
