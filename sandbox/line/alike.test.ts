/*
 * Checks the matcher with pairs that must match and pairs that must not: missing accents, single
 * slips of typing, and a sport's name in other languages.
 */
import { expect, it } from 'vitest';
import { isAlike } from './alike';

it.each([
  ['lumiere', 'Ligue Lumière'],
  ['PREMEIR', 'Premier Division'],
  ['premer div', 'Premier Division'],
  ['ashenlley', 'FC Ashenley'],
  ['Fußball', 'Football'],
  ['كرة القدم', 'Football'],
])('finds "%s" in "%s"', (text, name) => {
  expect(isAlike([text])(name)).toBe(true);
});

// `ashen` has five letters, too few for a mistake to be looked for; `premium` differs from
// `premier` in two letters, one more than is let through.
it.each([
  ['ashen', 'Ashbury Town'],
  ['premium', 'Premier Division'],
  ['  ', 'Premier Division'],
])('does not find "%s" in "%s"', (text, name) => {
  expect(isAlike([text])(name)).toBe(false);
});
