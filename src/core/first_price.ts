/** Not every page has prices. */
const LIMIT_MS = 2_500;

/** Called when a price can be tapped. */
export let firstPriceStands: () => void;

const firstPrice = new Promise<void>((resolve) => {
  firstPriceStands = resolve;
});

/** What the player can do without until then waits for it, and leaves the line to what the first price needs. */
export const afterFirstPrice = (): Promise<void> =>
  Promise.race([firstPrice, new Promise<void>((resolve) => setTimeout(resolve, LIMIT_MS))]);
