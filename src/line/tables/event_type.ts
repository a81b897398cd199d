import { hasStartingPrice, isFavourite, type SelectionOffer } from '../event_model';

/** The kind of a selection. "fake" ones are put on the bet slip by suggestions, never by a player. */
export type EventTypeEnum = 'regular' | 'favourite' | 'startingPrice' | 'fake';

/** A selection's button, as the bet slip sees it. "loading" while it is being added. */
export type EventSelectionStatusEnum = 'loading' | 'selected' | 'unselected';

export function getEventType(selection: SelectionOffer & { price: number }): EventTypeEnum {
  if (isFavourite(selection)) return 'favourite';
  return selection.price <= 0 && hasStartingPrice(selection) ? 'startingPrice' : 'regular';
}

/** Puts the teams' names into the names of markets and selections: "Team 1", "W1". */
export function teamNameReplacer(text: string, team1?: string | null, team2?: string | null): string {
  // In one pass: a team may be called "W2".
  return text.replace(
    /(?:Team ?|W)([12])/g,
    (placeholder, number) => (number === '1' ? team1 : team2) ?? placeholder,
  );
}

/** A race's name may begin with the time of its course, which isn't the player's: "14:40 Fenncombe". */
export const withoutStart = <T extends string | null>(name: T): T =>
  (name?.replace(/^\d{1,2}:\d\d\s+(?=\S)/, '') ?? null) as T;
