/*
 * Covers both sides of the service worker: first how the page registers it and what it tells it,
 * on fake time, then how the worker shows pushed messages. The second half runs the built script
 * in a made-up scope, so `build/service_worker.js` must exist before the tests are even collected.
 */
import { readFileSync } from 'node:fs';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { registerServiceWorker } from './service_worker';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
});

/**
 * Without `PROD` the registration returns at once. The observer never reports a request, so
 * `lineIsQuiet` ends after its two seconds.
 */
function startTime(): void {
  vi.stubEnv('PROD', true);
  vi.useFakeTimers();
  const observer = class {
    observe() {}
    disconnect() {}
  };
  vi.stubGlobal('PerformanceObserver', observer);
}

it.each([
  ['is asked to read its headers again', null, ['readHeaders']],
  ['is left alone while a newer one is about to take over', { postMessage: () => {} }, []],
])('the worker at work %s', async (_, waiting, messages) => {
  startTime();
  const active = { postMessage: vi.fn() };
  const registration = { active, waiting };
  const getRegistration = async () => registration;
  const serviceWorker = {
    controller: active,
    ready: Promise.resolve(registration),
    register: getRegistration,
    getRegistration,
  };
  vi.stubGlobal('navigator', { serviceWorker });
  // `workerAtStart` is read once, when the module loads. Only a fresh import after the stub sees
  // this `active` worker as the one at the start.
  vi.resetModules();
  const { registerServiceWorker } = await import('./service_worker');
  void registerServiceWorker(Promise.resolve());
  // Long enough for the two quiet seconds, and short of the first ten-second tick that sends
  // `takeOver`.
  await vi.advanceTimersByTimeAsync(9_000);
  const sent = active.postMessage.mock.calls.map(([message]) => message);
  // The worker is also sent `{ version }`, an object. Only the commands, which are strings, are
  // compared.
  expect(sent.filter((message) => typeof message === 'string')).toEqual(messages);
});

it('leaves a browser alone that lets no worker in and doesn’t say so', async () => {
  startTime();
  const register = vi.fn(async () => undefined);
  vi.stubGlobal('navigator', { serviceWorker: { register, ready: new Promise(() => {}) } });
  void registerServiceWorker(Promise.resolve());
  await vi.advanceTimersByTimeAsync(60_000);
  expect(register).toHaveBeenCalledOnce();
  // The limit of thirty seconds has run out, and the interval is set only after `ready`, which
  // never ends here. A timer left over would mean polling for nothing.
  expect(vi.getTimerCount()).toBe(0);
});

describe('messages from the back-end', () => {
  // The two names become empty arrays before the script runs.
  const source = readFileSync('build/service_worker.js', 'utf8').replace(/__(PAGE|FILES)__/g, '[]');

  /** The titles on the phone in the end. As in browsers, a message replaces the one with the same tag. */
  async function receive(pages: readonly string[], messages: readonly unknown[]): Promise<string[]> {
    const shown = new Map<unknown, string>();
    const listeners = new Map<string, (event: object) => void>();
    const scope = {
      addEventListener: (type: string, listener: (event: object) => void) => listeners.set(type, listener),
      clients: { matchAll: async () => pages.map((visibilityState) => ({ visibilityState })) },
      registration: {
        // The default is a new object for each call, and a `Map` compares objects by identity: two
        // messages without a tag stay two entries, while equal text tags share one.
        showNotification: async (title: string, { tag = {} }: { tag?: unknown }) => shown.set(tag, title),
      },
    };
    // The script gets the scope as its parameter `self`, and its listeners land in the map above.
    new Function('self', source)(scope);
    for (const message of messages) {
      let work: unknown;
      listeners.get('push')?.({
        data: { json: () => message },
        waitUntil: (promise: unknown) => {
          work = promise;
        },
      });
      // Each message is finished before the next, so the order of the titles is that of the
      // messages.
      await work;
    }
    return [...shown.values()];
  }

  const two = ['Clay week', 'Your bet has won'].map((title) => ({ notification: { title } }));

  it.each([
    ['are all there while the client is closed', [], two, ['Clay week', 'Your bet has won']],
    ['and while it is open out of sight', ['hidden'], two, ['Clay week', 'Your bet has won']],
    ['give way to the newest for who looks at it', ['hidden', 'visible'], two, ['Your bet has won']],
    ['are shown also with nothing in them', [], [null, { notification: null, data: null }], ['', '']],
  ])('%s', async (_, pages, messages, shown) => expect(await receive(pages, messages)).toEqual(shown));
});
