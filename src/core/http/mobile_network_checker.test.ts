// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { MobileNetworkChecker } from './mobile_network_checker';

// Any answer proves that the host was reached, so even a 404 counts. In the last row `fetch` would
// answer, and only the early look at `navigator.onLine` gives false.
it.each([
  ['any answer', true, async () => new Response('', { status: 404 }), true],
  ['no answer', true, () => Promise.reject(new TypeError('Failed to fetch')), false],
  ['no network', false, async () => new Response(), false],
])('%s: %s', async (_, onLine, fetch, expected) => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(onLine);
  vi.stubGlobal('fetch', fetch);
  expect(await MobileNetworkChecker.hasConnection()).toBe(expected);
});
