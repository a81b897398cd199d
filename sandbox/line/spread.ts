/** The values that something may end at, with their probabilities. */
export type Spread = [value: number, probability: number][];

/** What one side may end at: the chances of `from`, `from` + 1, … */
export interface Reach {
  from: number;
  chances: number[];
}

export const sum = (list: number[]): number => list.reduce((total, value) => total + value, 0);

/**
 * A side's final score, when it is expected to add `more` to what it has: any number of scores, each of them worth one
 * of `scores`. Exact, since near the end of a game one more score of seven is all there is to bet on.
 */
export function reach(has: number, more: number, scores: number[]): Reach {
  if (more < 1e-6) return { from: has, chances: [1] };
  const count = (more * scores.length) / sum(scores);
  const chances = [Math.exp(-count)];
  let left = 1 - Math.exp(-count);
  for (let points = 1; left > 1e-5 && points < 600; points++) {
    let ways = 0;
    for (const worth of scores) ways += worth * (chances[points - worth] ?? 0);
    const chance = (count * ways) / scores.length / points;
    chances.push(chance);
    left -= chance;
  }
  const first = chances.findIndex((chance) => chance > 1e-7);
  return { from: has + first, chances: chances.slice(first) };
}

export const spreadOf = ({ from, chances }: Reach): Spread =>
  chances.map((chance, index) => [from + index, chance]);

// Room for every value from -1000 on. Lent to one call of `combine` at a time.
const SUMS = new Float64Array(4096);

/** How a value made of both sides' scores is spread. */
export function combine(home: Reach, away: Reach, made: (home: number, away: number) => number): Spread {
  let least = SUMS.length;
  let most = 0;
  for (const [i, first] of home.chances.entries()) {
    for (const [j, second] of away.chances.entries()) {
      const place = made(home.from + i, away.from + j) + 1000;
      SUMS[place] = (SUMS[place] ?? 0) + first * second;
      if (place < least) least = place;
      if (place > most) most = place;
    }
  }
  const spread: Spread = [];
  for (let place = least; place <= most; place++) {
    const chance = SUMS[place] ?? 0;
    if (chance > 1e-7) spread.push([place - 1000, chance]);
  }
  SUMS.fill(0, least, most + 1);
  return spread;
}

/** The value that is reached or passed half the time. */
export function median(spread: Spread): number {
  let passed = 0;
  for (const [value, chance] of spread) {
    passed += chance;
    if (passed >= 0.5) return value;
  }
  return spread.at(-1)?.[0] ?? 0;
}
