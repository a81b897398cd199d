import type { Fields } from './model';
import { RacePlay } from './play_race';
import { SetsPlay } from './play_sets';
import { TimedPlay } from './play_timed';
import type { Random } from './random';
import type { Rules } from './sports';
import type { Spread } from './spread';

/** The most that came of a step: a goal stops the betting for a while, a point only moves the prices. */
export type Happening = 'nothing' | 'clock' | 'point' | 'goal' | 'over';

/** One game being played. */
export interface Play {
  step(seconds: number): Happening;
  /** How a value of the end result is spread, as things stand. Once the game is over, it has one value. */
  spread(variable: string): Spread;
  /** The game's fields that tell how it stands. */
  fields(): Fields;
  /** What both sides have made of each period, set or inning so far. */
  readonly periods: readonly (readonly [home: number, away: number])[];
  setScore(home: number, away: number): void;
  end(): void;
  /** Of a race: the runners as they came in. */
  order?: number[];
  /** Of a race: a runner doesn't start after all. */
  withdraw?(runner: number): void;
}

export function newPlay(rules: Rules, random: Random, runners: number): Play {
  if (rules.kind === 'timed') return new TimedPlay(rules, random);
  if (rules.kind === 'sets') return new SetsPlay(rules, random);
  return new RacePlay(rules.minutes, random, runners, rules.laps);
}
