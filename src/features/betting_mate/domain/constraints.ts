import { round } from '@/values/round';

export type Range = readonly [from: number, to: number];

const MOST_TOTAL = 100_000;
const LEAST_ODDS = 1.01;
const LEAST_EVENTS = 2;

/** Within which odds of each selection, or how many selections, a total can be reached. */
export function rangesFor(totalOdd: number): { odds: Range; events: Range } {
  const isReal = Number.isFinite(totalOdd) && totalOdd > 1;
  const total = isReal ? Math.min(totalOdd, MOST_TOTAL) : 1;
  const odds = round(Math.log2(total) / 1.05, 2);
  const events = Math.floor(Math.log(total) / Math.log(1.4));
  return {
    odds: [LEAST_ODDS, odds > LEAST_ODDS ? odds : LEAST_ODDS + 0.1],
    events: [LEAST_EVENTS, Math.max(LEAST_EVENTS, events)],
  };
}

const clamp = (value: number, [from, to]: Range) => Math.min(to, Math.max(from, value));

/** The player's choice within what is possible; without a choice, all that is possible. */
export function clampRange(chosen: Range | null, bounds: Range): Range {
  if (!chosen) return bounds;
  const from = clamp(chosen[0], bounds);
  return [from, Math.max(from, clamp(chosen[1], bounds))];
}
