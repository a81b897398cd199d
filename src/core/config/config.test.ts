/*
 * Checks how updateConfig reads an edition's document into the shared Config: defaults for what is
 * missing or empty, full replacement at each call, and refusal of wrong types. The tests change
 * the same object, so it is reset after each of them.
 */
import { afterEach, expect, it } from 'vitest';
import { Config } from './config';

afterEach(() => Config.updateConfig({}));

it('has a default for everything', () => {
  Config.updateConfig({ features: null, versions: { min: null } });
  expect(Config).toMatchObject({
    orbelUrls: [],
    isGambleEnabled: true,
    mainTabs: [],
    verificationBlockers: { enabled: false, siteUrl: '' },
  });
});

it('takes an empty list or text for nothing', () => {
  Config.updateConfig({ sport: [], features: { verification_blockers: [] }, geo: { urls: '' } });
  expect(Config).toMatchObject({
    isSportEnabled: true,
    verificationBlockers: { enabled: false },
    geoUrls: [],
  });
});

it('replaces the whole configuration', () => {
  Config.updateConfig({ casino: { enabled: false }, versions: { min: '1.2.0' } });
  expect(Config.isGambleEnabled).toBe(false);
  Config.updateConfig({
    options: { main_tabs: ['Live', 'CASINO', 'news', 'live'] },
  });
  // "news" is no known tab and is dropped. Names are lower-cased first, and the second "live"
  // stays because duplicates aren't removed.
  expect(Config).toMatchObject({
    isGambleEnabled: true,
    mainTabs: ['live', 'casino', 'live'],
  });
});

it.each([
  ['casino.enabled', { casino: { enabled: 'yes' } }],
  ['orbel.urls', { orbel: { urls: ['wss://a.example', []] } }],
  ['sport.enabled', { sport: true }],
  ['features.verification_blockers', { features: { verification_blockers: { enabled: 'on' } } }],
])('stays as it is when %s has the wrong type', (path, document) => {
  Config.updateConfig({ orbel: { urls: ['wss://old.example'] } });
  // The message has to contain the setting's path. readConfig throws before Object.assign runs, so
  // the old address survives.
  expect(() => Config.updateConfig(document)).toThrow(path);
  expect(Config.orbelUrls).toEqual(['wss://old.example']);
});
