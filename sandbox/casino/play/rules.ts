import { randomInt } from 'node:crypto';

export const REELS = 5;
export const ROWS = 4;

/** What three alike pay, in stakes, by symbol: the first is the game's own. */
export const PAYS = [5, 4, 3, 2, 2, 1, 1] as const;
/** How much more longer runs pay. */
const RUNS: Readonly<Record<number, number>> = { 3: 1, 4: 5, 5: 40 };

/** Symbols alike side by side, counted in a row. */
export interface Run {
  row: number;
  from: number;
  count: number;
  times: number;
}

/** The run that pays in a row of symbols. Five places have room for only one. */
export function findRun(symbols: readonly number[], row = 0): Run | null {
  for (let from = 0; from + 3 <= symbols.length; from++) {
    const end = symbols.findIndex((symbol, i) => i > from && symbol !== symbols[from]);
    const count = (end < 0 ? symbols.length : end) - from;
    const times = (PAYS[symbols[from] ?? -1] ?? 0) * (RUNS[count] ?? 0);
    if (times) return { row, from, count, times };
  }
  return null;
}

export interface Spin {
  /** By reel, from above to below. */
  reels: readonly (readonly number[])[];
  runs: readonly Run[];
  /** In stakes. */
  times: number;
}

export function spin(): Spin {
  const reels = Array.from({ length: REELS }, () =>
    Array.from({ length: ROWS }, () => randomInt(PAYS.length)),
  );
  const runs = Array.from({ length: ROWS }, (_, row) =>
    findRun(
      reels.map((reel) => reel[row] as number),
      row,
    ),
  ).filter((run) => run !== null);
  return { reels, runs, times: runs.reduce((sum, { times }) => sum + times, 0) };
}

/** What can be staked on at a table, and what it pays. The less it pays, the more often it comes. */
export const TABLES = {
  wheel: { red: 2, black: 2, green: 15 },
  duel: { left: 2, tie: 15, right: 2 },
  race: { 1: 2.6, 2: 3.8, 3: 5.8, 4: 8.5, 5: 13, 6: 18 },
} as const satisfies Record<string, Readonly<Record<string, number>>>;
export type TableName = keyof typeof TABLES;

/** Of every 100 staked this much comes back in the long run, whatever is chosen. */
export const returnOf = (pays: Readonly<Record<string, number>>): number =>
  1 / Object.values(pays).reduce((sum, times) => sum + 1 / times, 0);

const FINE = 1_000_000;

export function draw(pays: Readonly<Record<string, number>>): string {
  let left = randomInt(FINE) / FINE;
  for (const [name, times] of Object.entries(pays)) {
    left -= returnOf(pays) / times;
    if (left < 0) return name;
  }
  return Object.keys(pays).at(-1) as string;
}
