import { isPageFromRight } from '@/core/language/tr';
import { hasStartingPrice, isFavourite, type SelectionOffer } from '../event_model';

/** The kind of a selection. "fake" ones are put on the bet slip by suggestions, never by a player. */
export type EventTypeEnum = 'regular' | 'favourite' | 'startingPrice' | 'fake';

/** A selection's button, as the bet slip sees it. "loading" while it is being added. */
export type EventSelectionStatusEnum = 'loading' | 'selected' | 'unselected';

export function getEventType(selection: SelectionOffer & { price: number }): EventTypeEnum {
  if (isFavourite(selection)) return 'favourite';
  return selection.price <= 0 && hasStartingPrice(selection) ? 'startingPrice' : 'regular';
}

/** "Lions W17" and "Team 2000" are names of their own. */
const SIDES = /(?:Team ?|W)([12])(?!\d)/g;
const RIGHT_TO_LEFT = /[\u0590-\u08ff]/;

/**
 * Puts the teams' names into the names of markets and selections: "Team 1", "W1". On pages from right to left,
 * "W1 / W2" keeps its order whatever letters the names are in, and whoever has put them in: else it would read as
 * "W2 / W1", which is another bet.
 */
export function teamNameReplacer(text: string, team1?: string | null, team2?: string | null): string {
  const sides = isPageFromRight() ? withFilledIn(text, [team1, team2]) : SIDES;
  const isInOrder = isPageFromRight() && isFromRight(text, sides);
  // In one pass: a team may be called "W2".
  const named = text.replace(sides, (found, number) => {
    const name = (number && (number === '1' ? team1 : team2)) || found;
    return isInOrder ? `\u2068${name}\u2069` : name;
  });
  return isInOrder ? `\u200f${named}` : named;
}

/** Finds the sides also where the back-end has already written their names, in letters that run from left to right. */
function withFilledIn(text: string, names: readonly (string | null | undefined)[]): RegExp {
  const filledIn = names.filter(
    (name) => name && text.includes(name) && !RIGHT_TO_LEFT.test(name),
  ) as string[];
  if (filledIn.length === 0) return SIDES;
  // "Lions B" is no "Lions".
  const longestFirst = filledIn.sort((a, b) => b.length - a.length);
  const escaped = longestFirst.map((name) => name.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'));
  return new RegExp([SIDES.source, ...escaped].join('|'), 'g');
}

/** Whether a text has more to say than one side's name, and says it in no Latin letters. */
function isFromRight(text: string, sides: RegExp): boolean {
  const [first = '', ...others] = text.split(sides).filter((_, index) => index % 2 === 0);
  const words = first + others.join('');
  return others.length > 0 && !/[a-z]/i.test(words) && (others.length > 1 || RIGHT_TO_LEFT.test(words));
}

/** A race's name may begin with the time of its course, which isn't the player's: "14:40 Fenncombe". */
export const withoutStart = <T extends string | null>(name: T): T =>
  (name?.replace(/^\d{1,2}:\d\d\s+(?=\S)/, '') ?? null) as T;
