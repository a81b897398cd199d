/*
 * Runs the configuration repositories against a fake HTTP client and a store in memory. A test
 * puts documents into `answers` by URL or into `stored` by key, calls a repository, and then looks
 * at the shared config objects, at `stored` and at the URLs in `asked`. A stored copy is used at
 * once and refreshed in the background, so a test that cares about the second stage has to await
 * refreshed() first.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { type ApiResult, Failure, Success } from '../http/api_result';
import type { RequestOptions } from '../http/request_system';
import { sameKind } from '../storage/same_kind';
import { AccountSettings } from './account_settings';
import { CMSLogosConfig } from './cms_logos_config';
import { Config } from './config';
import { CmsConfigRepository, GeoApiConfigRepository, LocalConfigRepository } from './config_repositories';
import { GeoApiConfig } from './geo_api_config';

// afterFirstPrice resolves at once here. Vitest hoists the mock above the imports, so the modules
// they load already get it.
vi.mock('../first_price', () => ({ afterFirstPrice: async () => {} }));
vi.spyOn(console, 'warn').mockImplementation(() => {});

/** What each address answers. An address without an entry gives no answer. */
let answers: Record<string, unknown>;
let asked: string[];
let stored: Map<string, unknown>;

const requests = {
  async get<T>(url: string, { decoder }: RequestOptions<T> = {}): Promise<ApiResult<T>> {
    asked.push(url);
    // The decoder runs inside the try, so a document that it throws on comes back as a Failure
    // without a status, just like a missing answer. Only an entry of 404 gives a Failure with a
    // status.
    try {
      if (!(url in answers)) throw new Error('no network');
      if (answers[url] === 404) return new Failure(new Error(), 404);
      return new Success(decoder?.(answers[url]) as T);
    } catch (error) {
      return new Failure(error as Error);
    }
  },
};
const box: ConstructorParameters<typeof LocalConfigRepository>[1] & object = {
  getFromMain: (key, fallback) => sameKind(stored.get(key), fallback),
  putToMain: async (key, value) => void stored.set(key, value),
  deleteFromMain: async (key) => void stored.delete(key),
};

/**
 * Has to equal the flavor's configHost and configPath joined, or the fake client answers with "no
 * network".
 */
const EDITION = '/v2/mp/prod/4/config.txt';
const edition = (url: string, hasCasino = true) => ({
  orbel: { urls: [url] },
  casino: { enabled: hasCasino },
});
/**
 * Each call makes a new repository, as a new start of the client would; only `stored` carries over
 * between calls.
 */
const getLocalConfig = () => new LocalConfigRepository(requests, box).getLocalConfig();
/** Lets the refresh behind a stored copy come to its end. */
const refreshed = () => new Promise((resolve) => setTimeout(resolve));

// The fakes look these variables up at each call, so assigning new objects is enough to reset
// them.
beforeEach(() => {
  answers = {};
  asked = [];
  stored = new Map();
  Config.updateConfig({});
});

it('starts with the first download and keeps it', async () => {
  answers[EDITION] = edition('wss://a.example');
  await getLocalConfig();
  expect(Config.orbelUrls).toEqual(['wss://a.example']);
  expect(stored.get('local_config_key')).toEqual(answers[EDITION]);
});

it('starts with the stored copy, and takes a fresh one at the next start, but its addresses at once', async () => {
  stored.set('local_config_key', edition('wss://old.example'));
  answers[EDITION] = { ...edition('wss://new.example', false), cms: { url: 'https://new.example' } };
  await getLocalConfig();
  expect(Config.orbelUrls).toEqual(['wss://old.example']);
  await refreshed();
  // The fresh file closes the casino, yet the flag stays true: applyFresh copies only the
  // addresses. The whole file waits in the store for the next start.
  expect([Config.orbelUrls, Config.isCasinoEnabled]).toEqual([['wss://new.example'], true]);
  expect(Config.cmsUrl).toBe('https://new.example');
  expect(stored.get('local_config_key')).toEqual(answers[EDITION]);
});

it('takes what it can of a flawed file where there is no better one, and keeps none of it', async () => {
  answers[EDITION] = { ...edition('wss://a.example'), casino: { enabled: 'yes' } };
  expect(await getLocalConfig()).toEqual(answers[EDITION]);
  // "yes" is no flag, so the casino keeps its default of true while the address is taken. Nothing
  // is stored, so the next start has to download again.
  expect([Config.orbelUrls, Config.isCasinoEnabled, stored.size]).toEqual([['wss://a.example'], true, 0]);
});

it.each([
  ['a failure', undefined],
  ['an empty file', {}],
  ['a file with a wrong type', { ...edition('wss://new.example'), casino: { enabled: 'yes' } }],
  ['a word on maintenance', { error: 'maintenance' }],
  ['no object', '<html>'],
])('holds on to the stored copy after %s', async (_, answer) => {
  // Without an entry the fake client fails as if there were no network, which is the first case of
  // the table.
  if (answer !== undefined) answers[EDITION] = answer;
  stored.set('local_config_key', edition('wss://old.example'));
  expect(await getLocalConfig()).toEqual(edition('wss://old.example'));
  await refreshed();
  expect(Config.orbelUrls).toEqual(['wss://old.example']);
  expect(stored.get('local_config_key')).toEqual(edition('wss://old.example'));
});

it('finds a back-end that has moved also by a flawed file, and keeps the rest of the stored copy', async () => {
  stored.set('local_config_key', edition('wss://old.example', false));
  const repository = new LocalConfigRepository(requests, box);
  await repository.getLocalConfig();
  // The refresh behind the stored copy has to fail before the flawed file is put in place, so that
  // readAnew is what finds it.
  await refreshed();
  answers[EDITION] = { ...edition('wss://new.example'), sport: { enabled: 'yes' } };
  // Starting up doesn't count as a look, so this first call isn't held back by the pause. It takes
  // only orbelUrls from the flawed file; the closed casino comes from the stored copy.
  await repository.readAnew();
  expect([Config.orbelUrls, Config.isCasinoEnabled]).toEqual([['wss://new.example'], false]);
});

it('fetches anew what it can no longer read', async () => {
  stored.set('local_config_key', { error: 'maintenance' });
  // The stored document names no back-end and is thrown out, and there is no answer to take its
  // place.
  expect(await getLocalConfig()).toBeNull();
  expect(stored.size).toBe(0);
  answers[EDITION] = edition('wss://a.example');
  expect(await getLocalConfig()).toEqual(answers[EDITION]);
});

it('starts with empty content settings, but does not keep them', async () => {
  Config.updateConfig({ cms: { base_url: '/cms' } });
  answers['/cms/api/public/v1/eng/partners/4/projects/1/settings'] = {};
  expect(await new CmsConfigRepository(requests, box).getCmsConfig()).toEqual({});
  expect(stored.size).toBe(0);
  expect(AccountSettings.resetViaEmail).toBe(true);
  // Unlike the empty object above, this one has content but no `app` section, so the check refuses
  // it.
  answers['/cms/api/public/v1/eng/partners/4/projects/1/settings'] = { error: 'maintenance' };
  expect(await new CmsConfigRepository(requests, box).getCmsConfig()).toBeNull();
});

it('asks one geo service after another, and takes a fresh answer at once', async () => {
  const getGeo = () => new GeoApiConfigRepository(requests, box).getGeoApiConfig();
  // The reset configuration has no geo addresses, so there is nothing to ask.
  expect(await getGeo()).toEqual({});

  Config.updateConfig({ geo: { urls: ['/a', '/b', '/c', '/d'] } });
  answers = {
    '/b': { countryCode: 'FR', latitude: 'north' },
    '/c': { countryCode: 'DE', ipAddress: '127.0.0.1' },
    '/d': { countryCode: 'US' },
  };
  await getGeo();
  // "/a" gives no answer and "/b" has a latitude that is no number, so "/c" decides and "/d" isn't
  // asked.
  expect(asked).toEqual(['/a', '/b', '/c']);
  expect(GeoApiConfig.countryCode).toBe('DE');

  answers = { '/a': { countryCode: 'AM' } };
  // The stored copy comes first and holds the country alone, without the ipAddress that "/c" sent.
  // The fresh "AM" then replaces it without waiting for another start.
  expect(await getGeo()).toEqual({ countryCode: 'DE' });
  await refreshed();
  expect(GeoApiConfig.countryCode).toBe('AM');

  answers = { '/a': { message: 'Too many requests' } };
  await getGeo();
  await refreshed();
  expect(GeoApiConfig.countryCode).toBe('AM');
});

it('knows where the partner keeps its pictures', async () => {
  Config.updateConfig({ cms: { base_url: '/cms', media_url: '/media' } });
  answers['/cms/api/public/v1/partners/4/logos'] = { data: { loader: { src: '/loader.svg' }, logo: 'none' } };
  await new CmsConfigRepository(requests, box).getCmsLogosConfig();
  // A logo that is mere text has no src, so its address is empty and not the bare media URL.
  expect(CMSLogosConfig).toMatchObject({ loader: '/media/loader.svg', logo: '' });
});

it('asks for the logos ever more rarely until they are there, and no more where there are none', async () => {
  vi.useFakeTimers();
  const logos = '/cms/api/public/v1/partners/4/logos';
  Config.updateConfig({ cms: { base_url: '/cms' } });
  // Counts the requests made while the fake clock moves on by `ms`; earlier ones are dropped
  // first.
  const askedIn = async (ms: number) => {
    asked = [];
    await vi.advanceTimersByTimeAsync(ms);
    return asked.length;
  };
  await new CmsConfigRepository(requests, box).getCmsLogosConfig();
  expect(await askedIn(60_000)).toBeGreaterThan(3);
  answers[logos] = { data: { loader: { src: '/late.svg' } } };
  await askedIn(30_000);
  // The elements are evaluated in order: the late picture is there first, and then a further
  // minute passes without a request.
  expect([CMSLogosConfig.loader, await askedIn(60_000)]).toEqual([expect.stringMatching(/late/), 0]);

  // The late answer was stored, so the store has to be emptied to make the next repository start
  // with nothing again.
  stored.clear();
  delete answers[logos];
  await new CmsConfigRepository(requests, box).getCmsLogosConfig();
  // Ten minutes let the pauses grow, so that the six hours after them see fewer than ten requests.
  await askedIn(600_000);
  expect(await askedIn(6 * 3_600_000)).toBeLessThan(10);

  stored.clear();
  // A 404 counts as a final answer that there are no logos, so no retry follows.
  answers[logos] = 404;
  await new CmsConfigRepository(requests, box).getCmsLogosConfig();
  expect(await askedIn(60_000)).toBe(0);
  vi.useRealTimers();
});
