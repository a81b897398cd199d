/*
 * Plays many simulated games to their end and checks that what their spreads foretold comes true
 * as often as they said. Both tests ask a play for spreads at some moment, step it until it is
 * over, then ask for the same variables again and take the median as the result. The first looks
 * at where results lie in the earlier spreads, for every sport but races; the second adds up hoped
 * and real wins for each group of football markets. Seeds are fixed, so a failure can be repeated.
 */
import { expect, it } from 'vitest';
import { footballKinds } from './football_markets';
import { LINE_UP } from './incidents';
import { marketKinds } from './markets';
import { newPlay } from './play';
import { Random } from './random';
import { lengthOf, SPORTS } from './sports';
import { median, type Spread } from './spread';

const GAMES = 250;
const STEP = 2;

/** Where a result lies in its spread: evenly between 0 and 1, if the spread is right. */
function placeIn(spread: Spread, value: number): number {
  // Half of the chance of the value itself is counted, so that results in whole numbers still
  // average 0.5. With 0 and 1 equally likely, a result of 1 lies at 0.5 + 0.25 = 0.75.
  const chance = (test: (other: number) => boolean) =>
    spread.reduce((sum, [other, part]) => sum + (test(other) ? part : 0), 0);
  return chance((other) => other < value) + chance((other) => other === value) / 2;
}

it.each(SPORTS.filter(({ rules }) => rules.kind !== 'race').map((row) => [row.name, row] as const))(
  '%s ends as its prices say, seen from the start and from the middle',
  (_, row) => {
    const variables = marketKinds(row).flatMap(({ lines, variable }) => (lines ? variable : []));
    const places = new Map(variables.map((variable) => [variable, [] as number[]]));
    for (let seed = 1; seed <= GAMES; seed++) {
      const play = newPlay(row.rules, new Random(seed * 7919), 0);
      // Half of the games are looked at when they have been on for a while.
      if (seed % 2) for (let time = 0; time < lengthOf(row.rules) / 3; time += STEP) play.step(STEP);
      // The spreads have to be taken before the loop below, which plays the same object to its
      // end.
      const before = variables.map((variable) => play.spread(variable));
      while (play.step(STEP) !== 'over');
      for (const [index, variable] of variables.entries()) {
        places.get(variable)?.push(placeIn(before[index] ?? [], median(play.spread(variable))));
      }
    }
    for (const [variable, list] of places) {
      const mean = list.reduce((sum, place) => sum + place, 0) / GAMES;
      // Even places would put 0.1 of the games out here; the limit of 0.17 leaves room for chance
      // in 250 games and for results that come in coarse steps.
      const outside = list.filter((place) => place < 0.05 || place > 0.95).length / GAMES;
      // One digit here means less than 0.05 away from 0.5.
      expect.soft(mean, `${variable}: middle`).toBeCloseTo(0.5, 1);
      expect.soft(outside, `${variable}: far off`).toBeLessThan(0.17);
    }
  },
);

it('wins in every market of a full match as often as it should', () => {
  const football = SPORTS[0];
  if (!football) return;
  const kinds = footballKinds(
    football,
    Array.from({ length: 2 * LINE_UP }, (_, player) => `Player ${player}`),
  );
  const groups = new Map<string, { hoped: number; won: number }>();
  for (let seed = 1; seed <= 120; seed++) {
    // The remainder of the seed gives 0, 2400 or 4800 seconds, which is the start, minute 40 or
    // minute 80.
    const play = newPlay(football.rules, new Random(seed * 7919), 0);
    // Matches are looked at from the start, from the first half or from the second.
    for (let time = 0; time < (seed % 3) * 2400; time += 5) play.step(5);
    // A pick's own variable goes before that of its market: goalscorer markets have one for each
    // player and leave the market's empty.
    const selections = kinds.flatMap(({ group, variable, picks }) =>
      picks.map((pick) => ({ group, pick, of: pick.variable ?? variable })),
    );
    // Many selections share a variable, so each spread is worked out once and looked up by its
    // name.
    const spreads = new Map(selections.map(({ of }) => [of, [] as Spread]));
    for (const of of spreads.keys()) spreads.set(of, play.spread(of));
    const chances = selections.map(({ pick, of }) =>
      (spreads.get(of) ?? []).reduce((sum, [value, chance]) => sum + (pick.wins(value, 1.5) ? chance : 0), 0),
    );
    while (play.step(5) !== 'over');
    for (const of of spreads.keys()) spreads.set(of, play.spread(of));
    for (const [index, { group, pick, of }] of selections.entries()) {
      const counts = groups.get(group) ?? { hoped: 0, won: 0 };
      counts.hoped += chances[index] ?? 0;
      counts.won += Number(pick.wins(median(spreads.get(of) ?? []), 1.5) === true);
      groups.set(group, counts);
    }
  }
  expect(groups.size).toBe(11);
  // With 0.7 digits the ratio may be off by half of 10^-0.7, about 0.1 either way.
  for (const [group, { hoped, won }] of groups) expect.soft(won / hoped, group).toBeCloseTo(1, 0.7);
});
