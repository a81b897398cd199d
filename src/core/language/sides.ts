import { isPageFromRight } from './tr';

/** The figures of both sides, like "2:1". But no time, no date and nothing with decimals, like "15:00-30:00". */
const PAIR = /(^|[^\d.:/–-])(\d+)(\s*[-:–]\s*)(\d+)(?![.:/–-]?\d)/g;

/**
 * A score as the player reads it. On pages from right to left, the home side's figure stands at the right, as its
 * name does. Left to themselves, browsers set "2:1" one way and "2 : 1" the other. Only for scores that are shown.
 */
export const scoreFromHome = (text: string): string =>
  isPageFromRight() ? text.replace(PAIR, '$1\u2067$2\u200f$3\u200f$4\u2069') : text;

/** The same score, for whoever names the sides the other way round. */
export const turnedScore = (text: string): string => text.replace(PAIR, '$1$4$3$2');

/** Who plays, the home side first, in whatever letters their names are. */
export function sidesText(home?: string | null, away?: string | null, between = ' - '): string {
  const names = [home, away].filter(Boolean);
  if (names.length < 2 || !isPageFromRight()) return names.join(between);
  return `\u200f\u2068${home}\u2069${between}\u2068${away}\u2069`;
}
