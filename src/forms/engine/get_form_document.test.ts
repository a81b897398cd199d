/*
 * Runs `getFormsConfig` against a stubbed `fetch` and an in-memory IndexedDB, to pin down which
 * source a form comes from when the service fails, hangs or has changed its mind. Each test starts
 * with an empty database. `answer` is read when `fetch` is called, so it has to be set before.
 * `open` loads the module anew, which leaves only the stored form from one call to the next.
 */
import { IDBFactory } from 'fake-indexeddb';
import { beforeEach, expect, it, vi } from 'vitest';

const DOCUMENT = [[[{ type: 'text', name: 'phone' }]]];
/** As back-ends in PHP write it: an object without members as a list, a list with a gap as an object. */
const FROM_PHP = { 1: [[{ type: 'text', name: 'email', rules: [], readOnly: '' }]] };
const OWN = [[[{ type: 'text', name: 'username' }]]];
let answer: Response | Promise<Response>;

/** A new start of the client, with what the device has kept. Gives the name of the form's first field. */
async function open(otherwise: unknown[] = []): Promise<string | undefined> {
  vi.resetModules();
  const { getFormsConfig } = await import('./get_form_document');
  return (await getFormsConfig('login', otherwise))[0]?.[0]?.[0]?.name;
}

beforeEach(() => {
  vi.stubGlobal('indexedDB', new IDBFactory());
  vi.stubGlobal('fetch', async () => answer);
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});

it('has a login also while the content service is down', async () => {
  answer = new Response('', { status: 503 });
  await expect(open()).rejects.toThrow('no form');
  expect(await open(OWN)).toBe('username');
  answer = Response.json({ data: { forms: { login: DOCUMENT } } });
  expect(await open(OWN)).toBe('phone');
  answer = Response.json({ data: { forms: { login: FROM_PHP } } });
  expect(await open(OWN)).toBe('email');
  // Makes the phone form the last good answer, so that "phone" below can only come from the
  // device: `OWN` and `FROM_PHP` have other names.
  answer = Response.json({ data: { forms: { login: DOCUMENT } } });
  await open(OWN);
  for (const bad of [
    new Response('', { status: 503 }),
    Response.json({ data: { forms: { login: ['nonsense'] } } }),
  ]) {
    answer = bad;
    expect(await open(OWN)).toBe('phone');
  }
});

it('waits no longer for a service that hangs than a player would', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  // This never settles, so the pause wins the race. Without `OWN`, `findDocument` would go on to
  // await the same fetch.
  answer = new Promise(() => {});
  const opened = open(OWN);
  await vi.waitFor(() => expect(vi.getTimerCount()).toBeGreaterThan(1));
  vi.advanceTimersByTime(4_000);
  vi.useRealTimers();
  expect(await opened).toBe('username');
});

it('has what the partner has changed since, also in a client that is never closed', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  // One module for all three reads, as they must share its map: the second gets the kept promise,
  // until the jump of 300 000 ms fires the timer that drops it.
  const { getFormsConfig } = await import('./get_form_document');
  const read = async () => (await getFormsConfig('login'))[0]?.[0]?.[0]?.name;
  answer = Response.json({ data: { forms: { login: DOCUMENT } } });
  expect(await read()).toBe('phone');
  answer = Response.json({ data: { forms: { login: FROM_PHP } } });
  expect(await read()).toBe('phone');
  vi.advanceTimersByTime(300_000);
  vi.useRealTimers();
  expect(await read()).toBe('email');
});

it('has the English form until there is one in the player’s language', async () => {
  vi.stubGlobal('fetch', async (address: string) =>
    Response.json({ data: { forms: address.includes('/eng/') ? { login: DOCUMENT } : {} } }),
  );
  vi.resetModules();
  // Imported between the reset and the form module, so that the spy sits on the instance that
  // `getFormsConfig` asks.
  const { LanguageSystem } = await import('@/core/language/language_system');
  vi.spyOn(LanguageSystem, 'getLangCode').mockReturnValue('ger');
  const { getFormsConfig } = await import('./get_form_document');
  expect(await getFormsConfig('login')).toHaveLength(1);
});
