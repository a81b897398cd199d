// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest';
import { Store } from '../storage/store';
import { keepBackEnd, openBackEnd } from './early_socket';
import { connectWebSocket } from './mobile_web_socket';

/**
 * `openBackEnd` compares `readyState` with `WebSocket.OPEN`, so the fake needs both: 0 is not
 * above 1, and the socket counts as usable.
 */
class FakeSocket extends EventTarget {
  static readonly OPEN = 1;
  readyState = 0;
  readonly close = vi.fn();
}

afterEach(() => vi.unstubAllGlobals());

it('begins the next start with the back-end that has served last, and with no other service', async () => {
  vi.stubGlobal('WebSocket', FakeSocket);
  const handlers = { onData: () => {}, onDone: () => {} };
  connectWebSocket('wss://back-end.example', handlers, openBackEnd);
  // Without `openBackEnd` as its opener, this connection leaves `backEnd.latest` alone, or the
  // next start would begin with the wrong service.
  connectWebSocket('wss://advice.example', handlers);
  expect(Store.get('backEnd', '')).toBe('');
  keepBackEnd();
  expect(Store.get('backEnd', '')).toBe('wss://back-end.example');
  // The stored address is read once, when the module loads, so only a fresh import acts like the
  // next start.
  vi.resetModules();
  const { lastFirst } = await import('./early_socket');
  expect(lastFirst(['wss://blocked.example', 'wss://back-end.example'])).toEqual([
    'wss://back-end.example',
    'wss://blocked.example',
  ]);
  // A kept address that is no longer in the list is not brought back.
  expect(lastFirst(['wss://moved.example'])).toEqual(['wss://moved.example']);

  const early = new FakeSocket() as unknown as WebSocket;
  globalThis.earlySocket = { url: 'wss://back-end.example', socket: early };
  expect(openBackEnd('wss://back-end.example')).toBe(early);
  // A socket that leads elsewhere is closed, not left open beside the new one.
  globalThis.earlySocket = { url: 'wss://moved.example', socket: early };
  expect(openBackEnd('wss://back-end.example')).not.toBe(early);
  expect(early.close).toHaveBeenCalled();
});
