import { pause } from '@/values/pause';

/** How long the first price is waited for. Not every page has prices. */
const LIMIT_MS = 2_500;

let resolveFirst = () => {};

const firstPrice = new Promise<void>((resolve) => {
  resolveFirst = resolve;
}).then(afterNextFrame);

/** Waits until the frame with the first price is drawn. */
function afterNextFrame(): Promise<void> {
  return new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
}

/** Called when a price can be tapped, or by a page without any, once its own content is there. */
export const firstPriceStands = (): void => resolveFirst();

/** Whatever the player can do without until then waits for this, and leaves the line to the first price. */
export const afterFirstPrice = (): Promise<void> => Promise.race([firstPrice, pause(LIMIT_MS)]);
