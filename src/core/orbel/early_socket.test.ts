// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest';
import { Store } from '../storage/store';
import { openBackEnd } from './early_socket';
import { connectWebSocket } from './mobile_web_socket';

class FakeSocket extends EventTarget {
  static readonly OPEN = 1;
  readyState = 0;
  readonly close = vi.fn();
}

afterEach(() => vi.unstubAllGlobals());

it('begins the next start with the back-end, and with no other service', () => {
  const sockets: FakeSocket[] = [];
  const Opened = class extends FakeSocket {
    constructor() {
      super();
      sockets.push(this);
    }
  };
  vi.stubGlobal('WebSocket', Opened);
  const handlers = { onData: () => {}, onDone: () => {} };
  connectWebSocket('wss://back-end.example', handlers, openBackEnd);
  connectWebSocket('wss://advice.example', handlers);
  for (const socket of sockets) socket.dispatchEvent(new Event('open'));
  expect(Store.get('backEnd', '')).toBe('wss://back-end.example');

  const early = new FakeSocket() as unknown as WebSocket;
  globalThis.earlySocket = { url: 'wss://back-end.example', socket: early };
  expect(openBackEnd('wss://back-end.example')).toBe(early);
  globalThis.earlySocket = { url: 'wss://moved.example', socket: early };
  expect(openBackEnd('wss://back-end.example')).not.toBe(early);
  expect(early.close).toHaveBeenCalled();
});
