/*
 * Plays each sport in `SPORTS` with five seeds, one second a step, until it is over. On the way
 * the chances of each market's variable have to add up to 1; at the end one value must hold it
 * all. The last part checks `chanceOf` by itself.
 */
import { expect, it } from 'vitest';
import { marketKinds, raceKinds } from './markets';
import { newPlay } from './play';
import { chanceOf } from './play_sets';
import { Random } from './random';
import { SPORTS } from './sports';

type Score = { team1_value: number; team2_value: number };

it.each(SPORTS)('$name is played by its rules to one certain end', (row) => {
  const { rules } = row;
  // Four names, as `newPlay` below gets four runners.
  const kinds = rules.kind === 'race' ? raceKinds(['a', 'b', 'c', 'd']) : marketKinds(row);
  for (let seed = 1; seed <= 5; seed++) {
    const random = new Random(seed);
    const play = newPlay(rules, random, 4);
    const sum = (variable: string) => play.spread(variable).reduce((total, [, chance]) => total + chance, 0);
    for (let step = 0; play.step(1) !== 'over'; step++) {
      if (step % 1500 === 0)
        for (const { variable } of kinds) expect(sum(variable), variable).toBeCloseTo(1, 2);
      expect(step, 'seconds').toBeLessThan(40_000);
    }
    for (const { variable } of kinds) {
      // Spreads may still list values whose chance has gone to 0, such as the lost side of "first
      // set".
      const certain = play.spread(variable).filter(([, chance]) => chance > 0);
      expect(certain, variable).toEqual([[expect.any(Number), 1]]);
    }

    const { info, stats } = play.fields() as {
      info: { score1: string; score2: string };
      stats: Record<string, Score>;
    };
    const [home, away] = [Number(info.score1), Number(info.score2)];
    if (rules.kind === 'timed' && !rules.draws) expect(home).not.toBe(away);
    if (rules.kind !== 'sets') continue;
    expect(Math.max(home, away)).toBe(Math.ceil(rules.best / 2));
    const sets = Object.entries(stats).filter(([name]) => name.startsWith('score_set'));
    // An empty set left open after the deciding one would make this one too many.
    expect(sets).toHaveLength(home + away);
    for (const [, { team1_value, team2_value }] of sets) {
      const [most, least] = [Math.max(team1_value, team2_value), Math.min(team1_value, team2_value)];
      if (rules.game) expect([6, 7]).toContain(most);
      // A set that ends at `to` has a loser two or more behind, as 11:9; a longer one ends exactly
      // two apart, as 13:11.
      if (rules.to >= 11) expect(most === rules.to ? least <= most - 2 : least === most - 2).toBe(true);
    }
  }
});

it.each([
  [0.5, 0, 0, 11, 0.5],
  [0.6, 0, 0, 4, 0.7357],
  [0.6, 3, 3, 4, 0.6923],
  [0.5, 2, 0, 3, 0.875],
  [0.3, 11, 9, 11, 1],
])('a side that takes a point with %f wins from %i:%i to %i with %f', (point, home, away, to, chance) => {
  expect(chanceOf(point, home, away, to)).toBeCloseTo(chance, 4);
});
