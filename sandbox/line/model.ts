/**
 * The fields of an object as clients get them. Answers share nested values, so a change replaces such a value
 * and never writes into it.
 */
export type Fields = Record<string, unknown>;

export const isMap = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export interface Sport {
  data: { id: number; alias: string; name: string; order: number; type: number };
}

export interface Region {
  sport: Sport;
  data: { id: number; alias: string; name: string; order: number };
}

export interface Competition {
  region: Region;
  data: { id: number; name: string; order: number } & Fields;
}

export interface Game {
  competition: Competition;
  data: { id: number; start_ts: number; type: number } & Fields;
  markets: Market[];
}

export interface Market {
  data: { id: number; type: string } & Fields;
  /** A market that isn't offered now is left out of every answer. */
  open: boolean;
  events: Selection[];
}

export type Selection = { id: number; type: string; name: string; price: number } & Fields;

/** What the query engine needs of a world. */
export interface Line {
  /** Milliseconds since the epoch. */
  readonly now: number;
  readonly games: ReadonlyMap<number, Game>;
  /** Once a step: every game touched since the last one, with true when more than its markets changed. */
  onChange(listener: (changed: ReadonlyMap<Game, boolean>) => void): void;
}

// Ids tell where an object belongs, so nothing has to be searched for. They stay below 2^32, past which an object
// keyed by them gets slow: hence at most 42,900 games.
export const MOST_MARKETS = 1000;
const MOST_SELECTIONS = 100;
export const marketId = (gameId: number, index: number): number => gameId * MOST_MARKETS + index;
export const selectionId = (market: number, index: number): number => market * MOST_SELECTIONS + index;
export const gameOfMarket = (market: number): number => Math.floor(market / MOST_MARKETS);
export const gameOfSelection = (selection: number): number =>
  Math.floor(selection / MOST_SELECTIONS / MOST_MARKETS);
