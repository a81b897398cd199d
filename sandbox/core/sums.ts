export const cents = (amount: number): number => Math.round(amount * 100);
/** Euros for one unit. */
export const RATES: Readonly<Record<string, number>> = { EUR: 1, USD: 0.92, GBP: 1.17, NVT: 0.5 };

/** In cents, rounded down. */
export const exchange = (sum: number, from: string, to: string): number =>
  Math.floor((sum * (RATES[from] ?? 1)) / (RATES[to] ?? 1) + 1e-6);

export const money = (amount: number): number => amount / 100;

/** In cents; 0 for what no back-end takes as a sum: nothing, less than nothing, parts of a cent, other notations. */
export function readSum(value: unknown): number {
  const isWritten = typeof value === 'number' || typeof value === 'string';
  return isWritten && /^\d{1,9}(\.\d{1,2})?$/.test(String(value)) ? cents(Number(value)) : 0;
}

/** 0 for what isn't one. */
export const readId = (value: unknown): number =>
  typeof value === 'number' && Number.isSafeInteger(value) && value > 0 ? value : 0;
