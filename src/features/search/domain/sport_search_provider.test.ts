/*
 * Types into a SportSearchProvider that sits on a scripted socket, and checks both the conditions
 * it sends and the state it shows. A test reads the SEARCH_GAMES requests that typing has caused,
 * feeds an answer where games are needed, then reads the provider again. Requests stay in the
 * order they were sent, so an index or a length also tells which text caused none.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { SportSearchProvider } from './sport_search_provider';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * An answer as the line nests it, by sport and then by game: found(5) is sport 1 with game 5 in
 * it.
 */
const found = (id: number) => ({ sport: { 1: { id: 1, order: 1, game: { [id]: { id } } } } });

it('searches from the third letter on, and keeps what it found while a word gets shorter', () => {
  const orbel = new ScriptedOrbel();
  const search = new SportSearchProvider(orbel);
  // A function, so that each call reads the provider afresh.
  const shown = () => [search.searchedText, search.status, ...search.games.map(({ id }) => id)];
  for (const text of ['a', 'as']) search.type(text);
  expect(orbel.sent).toEqual([]);

  search.type('ash');
  expect(orbel.asked('SEARCH_GAMES')[0]?.params.where).toMatchObject({
    '@or': [{ game: { '@limit': 25 } }, { competition: { name: { '@like': { eng: 'ash' } } } }],
  });
  // The blank at the end is gone once the name is cleaned, so 'ashe ' equals the text already
  // searched for and the count stays at two.
  search.type('ashe');
  search.type('ashe ');
  expect(orbel.asked('SEARCH_GAMES')).toHaveLength(2);
  orbel.feed('SEARCH_GAMES', found(5));
  expect(shown()).toEqual(['ashe', 'loaded', 5]);

  // Too short to search for, but not empty: the feed goes on and the old text still names the
  // games. Only an empty field closes it.
  search.type('as');
  expect(shown()).toEqual(['ashe', 'loaded', 5]);
  search.type('');
  expect(shown()).toEqual(['', 'idle']);
  expect(orbel.held.size).toBe(0);
});

it('finds the games of a competition by its number, until something is typed', () => {
  const orbel = new ScriptedOrbel();
  const search = new SportSearchProvider(orbel);
  search.competitionSelected(18, 'FA');
  expect(orbel.asked('SEARCH_GAMES')[0]?.params.where).toMatchObject({ competition: { id: 18 } });
  orbel.feed('SEARCH_GAMES', found(5));
  // The name of a chosen competition isn't checked for length, so two letters are enough here.
  expect([search.text, search.searchedText, search.games.length]).toEqual(['FA', 'FA', 1]);
  search.type('FA cup');
  expect(orbel.asked('SEARCH_GAMES')[1]?.params.where).toHaveProperty('@or');
});

it('searches for names as the back-end writes them, also for the short ones of Chinese and e-sports', () => {
  const orbel = new ScriptedOrbel();
  const search = new SportSearchProvider(orbel);
  const searched = () => JSON.stringify(orbel.asked('SEARCH_GAMES').at(-1)?.params.where);
  // The curly apostrophe of a phone's keyboard has to leave as a straight one.
  search.type('O’Higgins');
  expect(searched()).toContain("O'Higgins");
  // What the keyboard shows before the word is chosen.
  for (const text of ['ba xi', '巴西']) search.type(text);
  expect(searched()).toContain('巴西');
  // Two characters will do here, though 'as' was too short above.
  search.type('K7');
  expect(searched()).toContain('K7');
});

// The last row has no pairs: a hyphen without a blank before it belongs to a name. In 'Lions vs'
// the second side is still empty, so each pair has one field.
it.each([
  [
    'Lions v Tigers',
    { team1_name: 'Lions', team2_name: 'Tigers' },
    { team1_name: 'Tigers', team2_name: 'Lions' },
  ],
  ['Lions vs', { team1_name: 'Lions' }, { team2_name: 'Lions' }],
  ['Lions-Vikings'],
])('finds a match by both its sides: %s', (text, ...pairs) => {
  const orbel = new ScriptedOrbel();
  new SportSearchProvider(orbel).type(text);
  const like = (name: string) => ({ '@like': { eng: name } });
  // The whole text as either side comes first, then the pairs in the order the query adds them,
  // since arrays are compared by place and length.
  const sides = [{ team1_name: text }, { team2_name: text }, ...pairs].map((names) =>
    Object.fromEntries(Object.entries(names).map(([side, name]) => [side, like(name)])),
  );
  expect(orbel.asked('SEARCH_GAMES')[0]?.params.where).toMatchObject({
    '@or': [{ game: { '@or': sides } }, {}],
  });
});
