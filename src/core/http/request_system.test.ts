// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { askEarly } from './fetch_within';
import { RequestSystem } from './request_system';

/**
 * One mock serves all the tests, so `beforeEach` resets its calls and its answers.
 */
const fetch = vi.fn<typeof globalThis.fetch>();
const online = vi.spyOn(navigator, 'onLine', 'get');
const logged = vi.spyOn(console, 'warn').mockImplementation(() => {});

/**
 * Gives a function and not a `Response`, since a body can be read only once and each try needs a
 * fresh one.
 */
const answer =
  (body: string, status = 200, type = 'application/json') =>
  async () =>
    new Response(body, { status, headers: { 'content-type': type } });
const noNetwork = async () => {
  throw new TypeError('Failed to fetch');
};
/** Ends only when the request is given up. */
const silence: typeof globalThis.fetch = (_, init) =>
  new Promise((_, reject) => {
    // Rejects with the signal's own reason, as the real `fetch` does. The tests tell a timeout
    // from a cancellation by the name of that error.
    init?.signal?.addEventListener('abort', () => reject(init.signal?.reason));
  });

// With fake timers the limits and pauses of many seconds pass at once, and only when a test moves
// the clock.
beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', fetch);
  fetch.mockReset();
  online.mockReturnValue(true);
});
afterEach(() => {
  vi.useRealTimers();
});

// Rows that expect `data` must succeed, the others must fail. "abc" is no number, so the HTTP
// status counts, while "404" overrules a status of 200. What can't be parsed fails without a
// status code, as no `StatusError` is thrown.
it.each([
  ['JSON that is served as text', '{"a": 1}', 200, 'text/plain', { data: { a: 1 }, statusCode: 200 }],
  ['nothing', '', 200, 'application/json', { data: {}, statusCode: 200 }],
  ['a code that is no number', '{"code": "abc"}', 200, 'application/json', { data: { code: 'abc' } }],
  [
    'a failure inside a good answer',
    '{"success": false, "code": 200}',
    200,
    'application/json',
    { statusCode: 200 },
  ],
  ['a bad code inside a good answer', '{"code": "404"}', 200, 'application/json', { statusCode: 404 }],
  ['a bad status', '<html>', 502, 'text/html', { statusCode: 502 }],
  ['a page in place of data', '\n<!doctype html>', 200, 'text/html', { statusCode: undefined }],
  ['broken JSON', '{"a": ', 200, 'application/json', { statusCode: undefined }],
])('reads %s', async (_, body, status, type, expected) => {
  fetch.mockImplementation(answer(body, status, type));
  const result = await RequestSystem.get('/document');
  expect(result).toMatchObject(expected);
  expect(result.error === undefined).toBe('data' in expected);
  // The failures here all come with an answer, and `retry` sends again only what got none.
  expect(fetch).toHaveBeenCalledOnce();
});

// The page fails in `parse`, so its address stays in `useless` and the second request reloads.
// That one succeeds and takes the address out, which brings the third back to the default.
it('asks past the browser’s own cache after an answer of no use, which may be kept there', async () => {
  const wayOf = async (body: string) => {
    fetch.mockImplementation(answer(body));
    await RequestSystem.get('/settings');
    return fetch.mock.lastCall?.[1]?.cache;
  };
  expect(await wayOf('<h1>Welcome to our hotel</h1>')).toBe('default');
  expect(await wayOf('{"a": 1}')).toBe('reload');
  expect(await wayOf('{"a": 1}')).toBe('default');
});

// An address enters `useless` only once an answer has been read. Here both tries fail before that,
// so nothing is marked.
it('leaves the browser’s own cache in use after a lost connection', async () => {
  fetch.mockImplementation(noNetwork);
  void RequestSystem.get('/texts');
  await vi.runAllTimersAsync();
  fetch.mockImplementation(answer('{}'));
  await RequestSystem.get('/texts');
  expect(fetch.mock.lastCall?.[1]?.cache).toBe('default');
});

it('fails when the decoder does', async () => {
  fetch.mockImplementation(answer('{}'));
  const decoder = () => {
    throw new Error('no games');
  };
  const { error } = await RequestSystem.get('/games', { decoder });
  expect(error?.message).toBe('DTO parse error: Error: no games');
});

// The first `get` takes the early answer and clears it, so the second has to fetch for itself.
it('takes what was asked for early, once, and asks anew where that hangs', async () => {
  fetch.mockImplementation(answer('{"a": 1}'));
  askEarly('/layout');
  expect((await RequestSystem.get('/layout')).data).toEqual({ a: 1 });
  expect(fetch).toHaveBeenCalledOnce();
  await RequestSystem.get('/layout');
  expect(fetch).toHaveBeenCalledTimes(2);

  // `askEarly` calls `fetch` at once and so uses up the silent answer. After 10 s, the limit of
  // the first try, the early request is aborted and counts as null, and the address is fetched
  // anew.
  fetch.mockImplementationOnce(silence);
  askEarly('/layout');
  const result = RequestSystem.get('/layout');
  await vi.advanceTimersByTimeAsync(11_000);
  expect((await result).data).toEqual({ a: 1 });
});

// The address already has a question mark, so the parameters are joined on with "&".
// `URLSearchParams` writes the space in "a b" as "+".
it('adds the query, and keeps it out of the log', async () => {
  fetch.mockImplementation(answer('', 500));
  await RequestSystem.get('/games?a=1', { queryParameters: { token: 'a b', page: 2 } });
  expect(fetch.mock.calls[0]?.[0]).toBe('/games?a=1&token=a+b&page=2');
  // With " failed" right after the path, no part of the query can stand between them.
  expect(String(logged.mock.lastCall)).toMatch(/GET \/games failed/);
});

// A GET has two tries, with a pause that the timers must run through. A POST has one, so it fails
// without any pause, and without a status code, since nobody knows whether it arrived.
it('asks again for what did not arrive, but sends a POST only once', async () => {
  fetch.mockImplementationOnce(noNetwork).mockImplementation(answer('[1]'));
  const result = RequestSystem.get('/games');
  await vi.runAllTimersAsync();
  expect((await result).data).toEqual([1]);

  fetch.mockReset().mockImplementation(noNetwork);
  const { error, statusCode } = await RequestSystem.post('/bets', { stake: 1 });
  expect(error?.message).toBe('Failed to fetch');
  expect(statusCode).toBeUndefined();
  expect(fetch).toHaveBeenCalledOnce();
});

// An ordinary pause would be over after 1 s. At 2 s there is still one call, and the `online`
// event then starts the second try before the 3 s of the offline pause are up.
it('waits for the network while the device has none', async () => {
  online.mockReturnValue(false);
  fetch.mockImplementationOnce(noNetwork).mockImplementation(answer('[1]'));
  const result = RequestSystem.get('/games');
  await vi.advanceTimersByTimeAsync(2_000);
  expect(fetch).toHaveBeenCalledOnce();
  window.dispatchEvent(new Event('online'));
  expect((await result).data).toEqual([1]);
});

// A GET takes 10 s, a pause of 1 s and another 15 s, 26 s in all. A POST waits its whole 30 s in
// one try.
it.each([
  ['get', () => RequestSystem.get('/games')],
  ['post', () => RequestSystem.post('/bets', {})],
])('gives up a silent service within 30 seconds: %s', async (_, call) => {
  fetch.mockImplementation(silence);
  const result = call();
  await vi.advanceTimersByTimeAsync(30_000);
  expect((await result).error?.name).toBe('TimeoutError');
});

// Pieces come at 0, 9, 18 and 27 s, and the end at 36 s. That is longer than any limit, but each
// piece starts the 10 s anew.
it('lets an answer take its time while it arrives', async () => {
  const pieces = new ReadableStream({
    async start(stream) {
      for (const piece of ['[1', ', 2', ', 3', ']']) {
        stream.enqueue(new TextEncoder().encode(piece));
        await new Promise((resolve) => setTimeout(resolve, 9_000));
      }
      stream.close();
    },
  });
  fetch.mockImplementation(async () => new Response(pieces));
  const result = RequestSystem.get('/settings');
  await vi.advanceTimersByTimeAsync(40_000);
  expect((await result).data).toEqual([1, 2, 3]);
});

it('lets what was asked for early take as long, once somebody waits for it', async () => {
  fetch.mockImplementation(async (_, init) => {
    const pieces = new ReadableStream({
      async start(stream) {
        // Lets an abort break the body off too, as in a browser. Without this line the test would
        // pass even if the early limit still held.
        init?.signal?.addEventListener('abort', () => stream.error(init.signal?.reason));
        for (const piece of ['[1', ', 2', ']']) {
          stream.enqueue(new TextEncoder().encode(piece));
          await new Promise((resolve) => setTimeout(resolve, 5_000));
        }
        stream.close();
      },
    });
    return new Response(pieces);
  });
  askEarly('/home');
  const result = RequestSystem.get('/home');
  await vi.advanceTimersByTimeAsync(20_000);
  // The body ends after 15 s, past the 8 s for early answers. That limit lapses once the answer is
  // taken over, so one call is enough.
  expect([(await result).data, fetch.mock.calls.length]).toEqual([[1, 2], 1]);
});

// What counts is the caller's own headers in the options, not the content type that `post` adds by
// itself.
it('follows no redirection with headers that can carry a token', async () => {
  fetch.mockImplementation(answer('{}'));
  await RequestSystem.get('/games');
  await RequestSystem.post('/documents', {}, { headers: { 'x-token': 'secret' } });
  expect(fetch.mock.calls.map(([, init]) => init?.redirect)).toEqual(['follow', 'error']);
});

// `fetch` has already been called when `abort` runs. `retry` sees the aborted signal and rethrows
// at once instead of pausing for a second try.
it('ends when it is cancelled', async () => {
  fetch.mockImplementation(silence);
  const controller = new AbortController();
  const result = RequestSystem.get('/search', { signal: controller.signal });
  controller.abort();
  expect((await result).error?.name).toBe('AbortError');
  expect(fetch).toHaveBeenCalledOnce();
});
