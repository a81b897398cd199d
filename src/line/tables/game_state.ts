import { tr } from '@/core/language/tr';

/** What sports call the parts of their games. All others play sets. */
const PERIODS: readonly (readonly [name: string, sportIds: readonly number[]])[] = [
  ['FOOTBALL_HALF', [1, 57, 71, 142, 148]],
  ['PERIOD', [2, 12, 24, 117]],
  ['QUARTER', [3, 6, 8, 30, 42, 73, 108, 110, 145, 170, 190]],
  ['GAME', [9, 88]],
  ['INNING', [11, 19, 104]],
  ['CIRCIE', [15, 25, 101]],
  ['ROUND', [17, 27, 44, 149, 156, 166, 167, 168]],
  ['END', [20]],
  ['LEG', [22]],
  ['HALF', [10, 13, 26, 29, 36, 37, 69, 70, 95, 116, 165]],
  ['FRAME', [39]],
  ['GAME_2', [74, 76, 77, 78, 79, 81, 84, 120, 123, 146, 157, 158, 164, 215, 240, 260]],
  ['MAP', [75, 80, 82, 83, 85, 140, 141, 144, 163, 169, 185, 208]],
  ['SHOT', [205]],
];

const periodOf = new Map(PERIODS.flatMap(([name, ids]) => ids.map((id) => [id, name])));

/** Its minutes are counted from the kick-off, and those of other sports anew in each period. */
export const isFootball = (sportId: number): boolean => periodOf.get(sportId) === 'FOOTBALL_HALF';

const BREAKS = new Map([
  ['Half Time', 'HALF_TIME'],
  ['timeout', 'TIMEOUT'],
]);

const text = (name: string, namedArgs?: { number: string }) =>
  tr(`SPORT.GAME_CARD.SET_TIME_FOR_SPORT.${name}`, namedArgs);

/** "set2" → "2nd half", as the sport calls it; empty for a state that says nothing to a player. */
export function gameStateBySport(sportId: number, state: string): string {
  if (state.includes('set')) {
    const name = periodOf.get(sportId) ?? 'SET';
    const number = state.slice(3);
    const label = text(name, { number });
    // A text that doesn't say where the number goes has it in front: "2 half".
    return label === text(name) ? `${number} ${label}` : label;
  }
  const name = BREAKS.get(state);
  return name ? text(name) : '';
}
