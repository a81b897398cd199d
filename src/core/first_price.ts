import { pause } from '@/values/pause';

/** Not every page has prices. */
const LIMIT_MS = 2_500;

let resolveFirst = () => {};

const firstPrice = new Promise<void>((resolve) => {
  resolveFirst = resolve;
}).then(afterNextFrame);

/** The frame that shows it comes first. */
function afterNextFrame(): Promise<void> {
  return new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
}

/** Called when a price can be tapped, or by a page without any, once its own content is there. */
export const firstPriceStands = (): void => resolveFirst();

/** What the player can do without until then waits for it, and leaves the line to what the first price needs. */
export const afterFirstPrice = (): Promise<void> => Promise.race([firstPrice, pause(LIMIT_MS)]);
