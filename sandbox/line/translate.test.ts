/*
 * Checks the translation of a whole line, queried once from a seeded world, and of a small tree
 * written by hand. The first test collects the names that come out unchanged and lets only listed
 * ones pass.
 */
import { expect, it } from 'vitest';
import { createQueryEngine } from './query';
import type { Tree } from './shape';
import { translate } from './translate';
import { createWorld } from './world';

const world = createWorld({ seed: 1, sports: 9, live: 20, coming: 150, markets: [60, 60], now: 1.8e12 });
const LEVELS = ['sport', 'region', 'competition', 'game', 'market', 'event'];
const line = createQueryEngine(world).get({
  what: Object.fromEntries(LEVELS.map((level) => [level, ['name', 'group_name', 'text_info', 'type']])),
  // Bets on a whole competition have selections named after clubs.
  where: { game: { show_type: '' } },
});

/** The names that are the same after the translation. */
function unchanged(before: Tree, after: Tree, found = new Set<string>()): Set<string> {
  // Walks both trees in step and hands the same set down, so the names of all levels end up
  // together.
  for (const [key, value] of Object.entries(before)) {
    if (typeof value === 'object') unchanged(value as Tree, after[key] as Tree, found);
    else if (key === 'type') expect(after[key]).toBe(value);
    else if (value === after[key]) found.add(String(value));
  }
  return found;
}

// Scores, proper names, and "W1", which clients replace by the team's name.
const ANYWHERE = /^$|^\d-\d$|^W\d( \/ W\d)?$|^Counter-Strike$|^(Liga|Ligue|Serie) |Ligi$/;
const IN_GERMAN =
  /^(Basketball|Chile|E-Football|England|Handball|Handicaps?|Japan|Portugal|Pro Series|Team \d|Tennis|USA|Volleyball|.+ Open)$/;

it.each([
  ['ger', IN_GERMAN],
  ['arb', ANYWHERE],
])('leaves no name in English: %s', (language, same) => {
  const names = [...unchanged(line, translate(line, language))];
  expect(names.filter((name) => !ANYWHERE.test(name) && !same.test(name))).toEqual([]);
});

it('puts phrases together, keeps own names, and costs English nothing', () => {
  // The time stays in front because the title's pattern starts at a letter, and both sides of "or"
  // are translated on their own. "Football" is a known name, but `alias` isn't a field to
  // translate.
  const race = { team1_name: '07:31 Ashenley Open', name: 'Ren Jinhai or Emre Sarı', alias: 'Football' };
  expect(translate({ game: { 1: race, 2: null } }, 'arb')).toEqual({
    game: {
      1: { team1_name: '07:31 بطولة Ashenley المفتوحة', name: 'Ren Jinhai أو Emre Sarı', alias: 'Football' },
      2: null,
    },
  });
  // `toBe` asks for the very same tree, not an equal copy.
  expect(translate(line, 'eng')).toBe(line);
});
