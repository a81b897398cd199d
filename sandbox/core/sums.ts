/** The partner's currencies: the decimals of their sums, and euros for one unit. */
export const CURRENCIES: Readonly<Record<string, { rounding: number; rate: number }>> = {
  EUR: { rounding: 2, rate: 1 },
  USD: { rounding: 2, rate: 0.92 },
  GBP: { rounding: 2, rate: 1.17 },
  NVT: { rounding: 2, rate: 0.5 },
  JPY: { rounding: 0, rate: 0.006 },
  KWD: { rounding: 3, rate: 3 },
  BTC: { rounding: 8, rate: 60_000 },
};

/** Euros for one unit. */
export const RATES: Readonly<Record<string, number>> = Object.fromEntries(
  Object.entries(CURRENCIES).map(([code, { rate }]) => [code, rate]),
);

export const decimalsOf = (currency: string): number => CURRENCIES[currency]?.rounding ?? 2;

/** Rounds a sum in cents to whole parts of its currency: yen have no cents, bitcoins millionths of one. */
export function whole(sum: number, currency: string, round: (parts: number) => number = Math.round): number {
  const decimals = decimalsOf(currency) - 2;
  return decimals < 0
    ? round(sum / 10 ** -decimals) * 10 ** -decimals
    : round(sum * 10 ** decimals) / 10 ** decimals;
}

/** Without a currency, as exact as the one with the most decimals. */
export const cents = (amount: number, currency = 'BTC'): number => whole(amount * 100, currency);

/** In cents: rounded down to whole parts of the currency. */
export const wholeBelow = (sum: number, currency: string): number =>
  whole(sum, currency, (parts) => Math.floor(parts + 1e-6));

/** In cents, rounded down. */
export const exchange = (sum: number, from: string, to: string): number =>
  wholeBelow((sum * (RATES[from] ?? 1)) / (RATES[to] ?? 1), to);

/** What the partner has written in euros, in another currency. */
export const fromEuros = (amount: number, currency: string): number =>
  currency === 'EUR' ? amount : money(exchange(cents(amount), 'EUR', currency));

export const money = (sum: number): number =>
  Number.isInteger(sum) ? sum / 100 : Math.round(sum * 1e6) / 1e8;

/** In cents; 0 for what no back-end takes as a sum: nothing, less than nothing, too many decimals, other notations. */
export function readSum(value: unknown, currency = 'EUR'): number {
  if (typeof value !== 'number' && typeof value !== 'string') return 0;
  // Small numbers are written otherwise: 1e-7.
  const text = typeof value === 'number' && value > 0 && value < 1e-6 ? value.toFixed(8) : String(value);
  const isSum = /^\d{1,9}(\.\d+)?$/.test(text) && (text.split('.')[1] ?? '').length <= decimalsOf(currency);
  return isSum ? cents(Number(text), currency) : 0;
}

/** 0 for what is no id. */
export const readId = (value: unknown): number =>
  typeof value === 'number' && Number.isSafeInteger(value) && value > 0 ? value : 0;
