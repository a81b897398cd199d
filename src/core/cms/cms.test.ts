/*
 * Tests how the partner's content is read, matched to a viewer and kept up to date. Raw maps go
 * through `readAudience` and `readBanners`, and the results are compared with what a viewer may
 * see. The later tests drive a `KeptContent` from three sides: calls to `load`, sessions begun by
 * `reconnect` on a `ScriptedOrbel`, and fake time. `RequestSystem.get` is replaced there, so that
 * the test decides what comes back. Order matters in them, since a step builds on the state that
 * the one before it has left.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Failure, Success } from '../http/api_result';
import { RequestSystem } from '../http/request_system';
import { asList } from '../json';
import { ScriptedOrbel } from '../orbel/testing';
import { type Audience, guest, isVisibleForUser, readAudience, type Viewer } from './audience';
import { readBanners } from './banners';
import { CMSDeepLinkModel } from './cms_deep_link';
import { CMSUrls } from './cms_urls';
import { KeptContent } from './kept_content';
import { contentOf } from './read_content';

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2027-03-10T12:00') });
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => vi.useRealTimers());

/**
 * The birth date lies 25 years to the day before the fake clock's date, so the rows on age test
 * the edge: `ageOf` gives 25 today, and would give 24 a day earlier.
 */
const player: Viewer = {
  id: '7',
  birthDate: '2002-03-10',
  isVerified: true,
  depositCount: 2,
  partnerClientCategoryId: 4,
};

// Codes are positions in the lists of `audience.ts`: `deposit_type: 2` is 'usersWithNotDeposit'. A
// guest's count of -1 isn't above 0, so such content is shown to them, while `isUnknown` hides it
// although the count is the same. An age of type 3 has no kind, so `readAge` gives null and
// nothing is restricted. Rows mix both spellings of the keys, as either has to work.
it.each<[string, object, Viewer, boolean]>([
  ['what says nothing, to everybody', {}, guest, true],
  ['what is for players, to a guest', { show_to: 1 }, guest, false],
  ['what is for guests, to a player', { showTo: 2 }, player, false],
  ['what is for guests, to a guest', { showTo: 2 }, guest, true],
  [
    'what is for guests, to who keeps away from gambling',
    { showTo: 2 },
    { ...guest, isOnBreak: true },
    false,
  ],
  ['what is for all, to who keeps away from gambling', {}, { ...guest, isOnBreak: true }, true],
  ['what is for depositors, to one', { deposit_type: 1 }, player, true],
  ['what is for those without a deposit, to an unknown', { deposit_type: 2 }, guest, true],
  [
    'what is for those without a deposit, to a new player',
    { deposit_type: 2 },
    { ...player, depositCount: 0 },
    true,
  ],
  [
    'what is for those without a deposit, to a player whose record is still to come',
    { deposit_type: 2 },
    { ...player, depositCount: -1, isUnknown: true },
    false,
  ],
  ['what is for the verified, to others', { profile_status: 1 }, { ...player, isVerified: false }, false],
  ['up to 25, on the 25th birthday', { age_restriction: { min: 18, max: 25, type: 1 } }, player, true],
  ['from 18 to 24, on the 25th birthday', { ageRestriction: { min: 18, max: 24, type: 1 } }, player, false],
  ['not to 18 to 25', { age_restriction: { min: 18, max: 25, type: 2 } }, player, false],
  ['an age of no known kind', { age_restriction: { min: 30, max: 40, type: 3 } }, player, true],
  ['an age, to a guest', { age_restriction: { min: 30, max: 40, type: 1 } }, guest, true],
  ['another category', { custom_profile_types: [1, 2] }, player, false],
  ['the own category', { customProfileTypes: [4] }, player, true],
])('shows %s', (_, fields, viewer, isShown) => {
  const audience: Audience = readAudience({ ...fields });
  expect(isVisibleForUser(audience, viewer)).toBe(isShown);
});

it('reads what partners write, and leaves out only what is of no use', () => {
  const deepLinks = { href: { type: ' casino ', params: { category: 7 } } };
  // `toMatchObject` also compares the length of a list, so this proves that 5 and null are left
  // out. A date that can't be read costs the banner only its countdown.
  expect(
    readBanners([{ id: 1, src: 'a.webp', deep_links: deepLinks, event_date: 'soon' }, 5, null]),
  ).toMatchObject([
    { id: 1, matchId: 0, eventDate: null, deepLinks: { href: { type: 'casino', params: { category: 7 } } } },
  ]);
  expect(readBanners([{ event_date: '2027-04-01 18:30:00' }])[0]?.eventDate).toEqual(
    new Date('2027-04-01T18:30'),
  );
  expect(contentOf({ 0: 'a', 2: 'b' })).toEqual({ 0: 'a', 2: 'b' });
  // Without "href" the map itself is read as the link. The number 5 becomes text, and a list in
  // place of parameters becomes an empty map.
  expect(CMSDeepLinkModel.fromMap({ type: 5, params: [] })).toEqual({ href: { type: '5', params: {} } });
});

it('knows the addresses of the content service', () => {
  expect(CMSUrls.promotions({ id: 7 })).toMatch(/promotions\/7\?use_webp=1&platform=1&use_deep_links=1$/);
  expect(CMSUrls.promotions({ category: 'sport' })).toMatch(
    /promotions\/\?use_webp=1&platform=1&category=sport$/,
  );
});

it('keeps a document that can not be renewed, and takes the newest of two', async () => {
  // Holds one function for each request, in the order of asking. Calling it settles that request,
  // so answers can arrive in another order than they were asked for.
  const answers: ((result: Success<unknown> | Failure) => void)[] = [];
  vi.spyOn(RequestSystem, 'get').mockImplementation(
    (_, options) =>
      new Promise((resolve) =>
        answers.push((result) =>
          resolve((result.error ? result : new Success(options?.decoder?.({ data: result.data }))) as never),
        ),
      ),
  );
  const orbel = new ScriptedOrbel();
  const content = new KeptContent(orbel, () => 'https://content.example/a', String);
  // Nobody has loaded or listened yet, so a new session asks for nothing.
  orbel.reconnect();
  expect([content.status, answers.length]).toEqual(['idle', 0]);

  const first = content.load();
  expect(content.status).toBe('loading');
  // A session that begins while a request is under way adds none, but a second call of `load`
  // does: it becomes `answers[1]`.
  orbel.reconnect();
  expect(answers).toHaveLength(1);
  void content.load();
  // The later request is answered first. The older answer that follows must not replace 'new'.
  answers[1]?.(new Success('new'));
  answers[0]?.(new Success('old'));
  await first;
  await vi.advanceTimersByTimeAsync(0);
  expect([content.status, content.data]).toEqual(['loaded', 'new']);

  const refresh = content.load();
  answers[2]?.(new Failure(new Error('no network')));
  await refresh;
  expect([content.status, content.data]).toEqual(['loaded', 'new']);

  // Here the answers come in the order of asking, so the older one is shown until the newer
  // arrives. An older answer is dropped only when a newer one has come before it.
  const slow = [content.load(), content.load()];
  answers[3]?.(new Success('newer'));
  await slow[0];
  expect(content.data).toBe('newer');
  answers[4]?.(new Success('newest'));
  await slow[1];
  expect(content.data).toBe('newest');
  content.dispose();
});

it('takes a word on maintenance for no document, and asks again, also for one that isn’t there', async () => {
  const answers: unknown[] = [
    { data: ['card'] },
    { error: 'maintenance' },
    { data: null },
    { data: [] },
    404,
    { data: [1] },
  ];
  // A decoder that throws counts as a failed request, which lets a reader refuse an answer. The
  // 404 needs its status, since it alone makes the content missing.
  vi.spyOn(RequestSystem, 'get').mockImplementation(async (_, { decoder } = {}) => {
    const answer = answers.shift();
    try {
      return answer === 404 ? new Failure(new Error(), 404) : (new Success(decoder?.(answer)) as never);
    } catch (error) {
      return new Failure(error as Error);
    }
  });
  const content = new KeptContent(new ScriptedOrbel(), () => 'https://content.example/a', asList);
  content.addListener(() => {});
  await content.load();
  await content.load();
  expect([content.status, content.data]).toEqual(['loaded', ['card']]);
  // Empty for a moment, while the partner publishes anew.
  await vi.advanceTimersByTimeAsync(5_000);
  expect([content.status, content.data]).toEqual(['loaded', ['card']]);
  // By now the fourth answer is in, and the empty list is believed. The wait before it ended with
  // ['card'] still in place.
  await vi.advanceTimersByTimeAsync(10_000);
  expect([content.status, content.data]).toEqual(['loaded', []]);
  await content.load();
  expect([content.isMissing, content.data]).toEqual([true, []]);
  // A missing document is asked for again without a call of `load`; the sixth answer ends
  // `isMissing`.
  await vi.advanceTimersByTimeAsync(60_000);
  expect([content.isMissing, content.data]).toEqual([false, [1]]);
  content.dispose();
});

it('has what editors haven’t written in the player’s language in English, once that is sure', async () => {
  const pages: Record<string, string[]> = { ger: [], eng: ['Casino'] };
  const get = vi.spyOn(RequestSystem, 'get').mockImplementation(async (address, options) => {
    const page = pages[address.split('/')[4] ?? ''];
    if (isSlow && address.includes('/eng/')) return new Failure(new Error('no network'));
    return page ? (new Success(options?.decoder?.({ data: page })) as never) : new Failure(new Error(), 404);
  });
  let isSlow = false;
  let language = 'ger';
  const isWritten = (data: unknown[]) => data.length > 0;
  const address = () => `https://content.example/v2/${language}/menu`;
  const content = new KeptContent(new ScriptedOrbel(), address, asList, { isWritten });
  content.addListener(() => {});
  // Nothing German was there before, so the empty page gives way to the English one within this
  // one `load`.
  await content.load();
  expect(content.data).toEqual(['Casino']);
  pages.ger = ['Kasino'];
  await content.load();
  // While the partner publishes anew, the German page can be empty for a moment.
  pages.ger = [];
  await content.load();
  expect(content.data).toEqual(['Kasino']);
  // 'Kasino' was written a moment ago, so one empty answer isn't enough. Only after this wait does
  // English take its place.
  await vi.advanceTimersByTimeAsync(5_000);
  expect(content.data).toEqual(['Casino']);
  // These languages answer 404, but English stands in, so the content doesn't count as missing.
  // The repeated 'pt-br' shows that a second load keeps it that way.
  for (const unwritten of ['arb', 'pt-br', 'pt-br']) {
    language = unwritten;
    await content.load();
    expect([content.data, content.isMissing]).toEqual([['Casino'], false]);
  }
  // The English page, too, can get lost on its way.
  isSlow = true;
  // The Polish page is empty and the English one fails, so `load` ends without either; the wait
  // below has to bring the English page by itself.
  [language, pages.pol] = ['pol', []];
  await content.load();
  isSlow = false;
  await vi.advanceTimersByTimeAsync(10_000);
  expect(content.data).toEqual(['Casino']);
  get.mockClear();
  // When the player's language is English already, there is no other page to turn to: one request,
  // and no second for the same address.
  [language, pages.eng] = ['eng', []];
  await content.load();
  expect(get).toHaveBeenCalledTimes(1);
  content.dispose();
});

it('shows nothing of another language when a page is opened again', async () => {
  // The answer is its own address, so `data` tells for which language it was asked.
  vi.spyOn(RequestSystem, 'get').mockImplementation(
    async (address, options) => new Success(options?.decoder?.({ data: address })) as never,
  );
  let language = 'en';
  const orbel = new ScriptedOrbel();
  const content = new KeptContent(orbel, () => language, String);
  const close = content.addListener(() => {});
  await content.load();
  close();
  orbel.reconnect();
  expect(content.data).toBe('en');
  language = 'de';
  // With no listener left, a new session still clears what belongs to 'en'. The 'de' page is there
  // once somebody listens again.
  orbel.reconnect();
  expect([content.status, content.data]).toEqual(['loading', null]);
  content.addListener(() => {});
  await vi.advanceTimersByTimeAsync(0);
  expect([content.status, content.data]).toEqual(['loaded', 'de']);
  const loading = content.load();
  // The language changes after `load` was called for 'de'. Its promise may settle only with the
  // page for 'ar', or the caller would go on with the wrong one.
  language = 'ar';
  await loading;
  expect(content.data).toBe('ar');
});

it('asks once for what comes just before a session, and again in a later one', async () => {
  const get = vi
    .spyOn(RequestSystem, 'get')
    .mockReset()
    .mockImplementation(async () => new Success({ data: 'home', read: 'home' }) as never);
  const orbel = new ScriptedOrbel();
  // The first load comes before the session, so the session that begins at the same fake moment
  // must find it recent enough.
  orbel.inSession = false;
  const content = new KeptContent(orbel, () => 'https://content.example/a', String);
  content.addListener(() => {});
  await content.load();
  orbel.inSession = true;
  orbel.reconnect();
  expect(get).toHaveBeenCalledTimes(1);
  // Ten seconds later a new session does call for a new request, but a delayed one: it has gone
  // out once 15 more seconds have passed.
  await vi.advanceTimersByTimeAsync(10_000);
  orbel.reconnect();
  // Not in the moment in which all clients come back.
  expect(get).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(15_000);
  expect(get).toHaveBeenCalledTimes(2);
});
