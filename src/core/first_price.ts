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

/** Ends when the first price is there, or after a while. All that players can do without is fetched only then. */
export const afterFirstPrice = (): Promise<void> => Promise.race([firstPrice, pause(LIMIT_MS)]);

/** `load`, for what the first screen can do without. */
export const late =
  <T>(load: () => Promise<T>) =>
  (): Promise<T> =>
    afterFirstPrice().then(load);
