import { expect, it } from 'vitest';
import { marketKinds } from './markets';
import { newPlay } from './play';
import { Random } from './random';
import { lengthOf, SPORTS } from './sports';
import { median, type Spread } from './spread';

const GAMES = 250;
const STEP = 2;

/** Where a result lies in its spread: evenly between 0 and 1, if the spread is right. */
function placeIn(spread: Spread, value: number): number {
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
      const before = variables.map((variable) => play.spread(variable));
      while (play.step(STEP) !== 'over');
      for (const [index, variable] of variables.entries()) {
        places.get(variable)?.push(placeIn(before[index] ?? [], median(play.spread(variable))));
      }
    }
    for (const [variable, list] of places) {
      const mean = list.reduce((sum, place) => sum + place, 0) / GAMES;
      const outside = list.filter((place) => place < 0.05 || place > 0.95).length / GAMES;
      expect.soft(mean, `${variable}: middle`).toBeCloseTo(0.5, 1);
      expect.soft(outside, `${variable}: far off`).toBeLessThan(0.17);
    }
  },
);
