/** The values that something may end at, with their probabilities. */
export type Spread = [value: number, probability: number][];

/** What one side may end at: the chances of `from`, `from` + 1, … */
export interface Reach {
  from: number;
  chances: number[];
}

export const sum = (list: number[]): number => list.reduce((total, value) => total + value, 0);

/** A side's final score, when it is expected to add `more` to what it has. */
export function reach(has: number, more: number, scores: number[]): Reach {
  if (more < 1e-6) return { from: has, chances: [1] };
  if (scores.length === 1 && more < 12) {
    const chances: number[] = [];
    let chance = Math.exp(-more);
    for (let goals = 0; goals < more || chance > 1e-5; chance *= more / ++goals) chances.push(chance);
    return { from: has, chances };
  }
  // Many scores of different worth add up to a bell curve.
  return bell(has + more, Math.sqrt((more * sum(scores.map((score) => score ** 2))) / sum(scores)), has);
}

export function bell(middle: number, width: number, least = Number.NEGATIVE_INFINITY): Reach {
  const from = Math.max(Math.round(middle - 3 * width), least);
  const chances: number[] = [];
  for (let value = from; value <= middle + 3 * width; value++) {
    chances.push(Math.exp(-((value - middle) ** 2) / (2 * width ** 2)));
  }
  const total = sum(chances);
  return { from, chances: chances.map((chance) => chance / total) };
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
