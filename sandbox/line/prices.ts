/** The bookmaker's share: the chances that the prices of a market imply add up to this much above 1. */
const MARGIN = 0.06;

// Below `upTo`, prices rise by `step`. In hundredths, since steps of 0.01 add up to strange numbers.
const STEPS: [upTo: number, step: number][] = [
  [200, 1],
  [300, 2],
  [400, 5],
  [600, 10],
  [1000, 20],
  [2000, 50],
  [5000, 100],
  [10_000, 500],
  [50_000, 2500],
];

/** Every price there is, rising. */
export const PRICES: number[] = [];
let hundredths = 101;
for (const [upTo, step] of STEPS) for (; hundredths < upTo; hundredths += step) PRICES.push(hundredths / 100);
PRICES.push(hundredths / 100);

/**
 * The nearest price for one of so many selections of a market; each bears an equal part of the margin. 0, which
 * means none, for what can hardly happen any more.
 */
export function priceOf(chance: number, selections: number): number {
  if (chance < 0.0002) return 0;
  const fair = 1 / (chance + MARGIN / selections);
  let low = 0;
  let high = PRICES.length - 1;
  while (low < high) {
    const middle = (low + high) >> 1;
    if ((PRICES[middle] ?? 0) < fair) low = middle + 1;
    else high = middle;
  }
  const [below = 0, above = 0] = [PRICES[low - 1] ?? PRICES[0], PRICES[low]];
  return fair - below < above - fair ? below : above;
}
