// @vitest-environment jsdom
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { CMSConfig } from '../config/cms_config';
import { Failure, Success } from '../http/api_result';
import { RequestSystem } from '../http/request_system';
import type { JsonMap } from '../json';
import { Shelf } from '../storage/shelf';
import { LanguageChangeHelper } from './language_change_helper';
import { LanguageSystem } from './language_system';
import { loadTranslations } from './load_translations';
import { NetworkTranslationLoader } from './network_translation_loader';
import { tr } from './tr';

/**
 * The mock reads this at each access. English texts, once loaded, stay in the module state of
 * `tr.ts`, so the test that turns this off has to run before those that fall back to English.
 */
let isStored = true;
// A getter, so that the error is thrown where `fallBackToEnglish` takes `englishTexts` out of the
// import, inside its `try`.
vi.mock('./english_texts', () => ({
  get englishTexts() {
    if (!isStored) throw new Error('offline');
    return { TITLE: 'Last resort' };
  },
}));
vi.spyOn(console, 'warn').mockImplementation(() => {});

/** What the translation service has, by file. Without the file there is no answer. */
let service: Record<string, JsonMap>;
const get = vi.spyOn(RequestSystem, 'get');

const store = (locale: string, translations: JsonMap, updatedAt = new Date().toISOString()) =>
  Shelf.put(`texts.${locale}`, { updatedAt, translations });

/** The client speaks English and knows no other language. */
beforeEach(async () => {
  vi.useFakeTimers({ now: new Date(2026, 4, 5) });
  CMSConfig.setFromMap({ app: { availableLanguages: { eng: {}, ger: {}, fra: {}, arb: {} } } });
  // Empty texts count as none in `readCache`, so a language has to ask the service unless a test
  // stores texts for it.
  for (const locale of LanguageSystem.getSupportedLocales()) store(locale, {});
  store('en_US', { TITLE: 'Title' });
  LanguageSystem.setCurrentLang('en_US');
  // `shown` outlives a test. This load finds fresh English texts, needs no request and sets it
  // back to en_US.
  await loadTranslations();
  service = {};
  // The reset also drops the count of calls and answers still queued by `mockImplementationOnce`.
  get.mockReset().mockImplementation(async (url, { decoder = (body: unknown) => body as never } = {}) => {
    const texts = service[url.split('/').pop() ?? ''];
    return texts ? new Success(decoder(texts)) : new Failure(new Error('no answer'));
  });
});

/** An answer of the translation service that takes its time. */
const answerAfter = (ms: number, translations: JsonMap) =>
  get.mockImplementationOnce(async () => {
    await new Promise((resolve) => setTimeout(resolve, ms));
    return new Success(translations as never);
  });

// Texts stay fresh for 1,800 seconds, so 1,799 and 1,801 lie on either side of the limit.
// `Date.parse('once')` gives NaN, which is never within it. The empty texts are only a second old,
// but `load` has nothing to give and waits for the service: hence "New" at once.
it.each([
  ['fresh', 1_799, { TITLE: 'Stored' }, 'Stored', 0],
  ['old', 1_801, { TITLE: 'Stored' }, 'Stored', 1],
  ['of unknown age', null, { TITLE: 'Stored' }, 'Stored', 1],
  ['empty', 1, {}, 'New', 1],
])(
  'uses stored texts at once and renews them when due: %s',
  async (_, age, translations, title, requests) => {
    service = { 'eng.json': { TITLE: 'New' } };
    store('en_US', translations, age ? new Date(Date.now() - age * 1_000).toISOString() : 'once');
    expect(await NetworkTranslationLoader.load('en_US')).toEqual({ TITLE: title });
    expect(get).toHaveBeenCalledTimes(requests);
    await vi.advanceTimersByTimeAsync(0);
    expect(await NetworkTranslationLoader.load('en_US')).toEqual({ TITLE: requests ? 'New' : 'Stored' });
  },
);

it('keeps its texts when the service has but a word on maintenance', async () => {
  // No key here begins with two capitals, so `asTexts` makes it an empty answer, and that isn't
  // stored. The second round would show it if it were.
  service = { 'eng.json': { error: 'maintenance' } };
  store('en_US', { TITLE: 'Stored' }, 'once');
  for (const _ of [1, 2]) {
    expect(await NetworkTranslationLoader.load('en_US')).toEqual({ TITLE: 'Stored' });
    await vi.advanceTimersByTimeAsync(0);
  }
});

it('keeps the texts on screen while not even English ones can be had', async () => {
  isStored = false;
  LanguageSystem.setCurrentLang('de_DE');
  // German has neither stored texts nor an answer, and the English ones throw, so
  // `setTranslations` isn't called.
  await loadTranslations();
  expect(tr('TITLE')).toBe('Title');
  isStored = true;
});

it('speaks English without a network, and the own language once it is back', async () => {
  LanguageSystem.setCurrentLang('de_DE');
  await loadTranslations();
  expect(tr('TITLE')).toBe('Last resort');
  service = { 'ger.json': { TITLE: 'Titel', GROUP: { PART: { NAME: 'Name' } }, WRONG: 5 } };
  // The retry waits for 30 seconds or the network. The clock doesn't move on here, so it is this
  // event that sets it off.
  window.dispatchEvent(new Event('online'));
  await vi.advanceTimersByTimeAsync(0);
  // `readTexts` joins the names of groups by points and leaves out the 5, which is no string: `tr`
  // then gives back the key.
  expect(['TITLE', 'GROUP.PART.NAME', 'WRONG'].map((key) => tr(key))).toEqual(['Titel', 'Name', 'WRONG']);
});

describe('a change of language', () => {
  const waits: boolean[] = [];
  LanguageChangeHelper.isLoading.addListener(() => waits.push(LanguageChangeHelper.isLoading.value));
  // Emptied in place, since the listener, added only once, holds this same array.
  beforeEach(() => waits.splice(0));

  it('waits for texts that are not on the device, but not for ever', async () => {
    const told = vi.fn();
    answerAfter(20_000, { TITLE: 'Titre' });
    const change = LanguageChangeHelper.apply(told, 'fr_FR');
    await vi.advanceTimersByTimeAsync(0);
    expect(told).toHaveBeenCalledWith('fr_FR');
    expect(waits).toEqual([true]);
    // Patience ends after 5 seconds, while the answer is due after 20. The download runs on, and
    // its texts replace the English ones 15 seconds later.
    await vi.advanceTimersByTimeAsync(5_000);
    await change;
    expect([tr('TITLE'), waits]).toEqual(['Last resort', [true, false]]);
    await vi.advanceTimersByTimeAsync(15_000);
    expect(tr('TITLE')).toBe('Titre');

    store('de_DE', { TITLE: 'Titel' });
    await LanguageChangeHelper.apply(told, 'de_DE');
    expect([tr('TITLE'), waits]).toEqual(['Titel', [true, false]]);
  });

  it('goes to the last language chosen, whichever texts arrive last', async () => {
    answerAfter(1_000, { TITLE: 'عنوان' });
    store('fr_FR', { TITLE: 'Titre' });
    // Not awaited, so that French is chosen meanwhile. When the Arabic texts arrive after a
    // second, `showOwnTexts` finds another language current and drops them.
    const first = LanguageChangeHelper.apply(() => {}, 'ar_AE');
    await LanguageChangeHelper.apply(() => {}, 'fr_FR');
    await vi.advanceTimersByTimeAsync(5_000);
    await first;
    expect(tr('TITLE')).toBe('Titre');
  });

  it('frees the screen when the client can not follow', async () => {
    const refuse = () => {
      throw new Error('no settings');
    };
    await expect(LanguageChangeHelper.apply(refuse, 'en_US')).rejects.toThrow('no settings');
    expect(LanguageChangeHelper.isLoading.value).toBe(false);
  });
});
