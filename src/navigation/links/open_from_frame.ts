import { asMap, asText } from '@/core/json';
import { openAddress } from './open_address';

/**
 * For a `Frame`'s `onMessage`. A browser doesn't let the client see the links in a page of others, so the page asks:
 * `parent.postMessage({ type: 'open', link: 'bet://app/wallet/deposit/' }, '*')`. What opens lies above the page of
 * others, and going back leads there again.
 */
export function openFromFrame(message: unknown): void {
  const { type, link } = asMap(message);
  if (type === 'open') void openAddress(asText(link));
}
