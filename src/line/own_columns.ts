import { EMPTY_EVENT, type EventModel } from './event_model';
import type { MarketModel } from './market_model';

type Row = readonly EventModel[];

/** Where the selections of a line stand by their type: the last column is -1. */
const COLUMNS: Readonly<Record<string, number>> = {
  Over: 0,
  Home: 0,
  P1: 0,
  Yes: 0,
  Odd: 0,
  '1X': 0,
  X: 1,
  '12': 1,
  Under: -1,
  Away: -1,
  P2: -1,
  No: -1,
  Even: -1,
  X2: -1,
};

/** Leaves a gap where a selection of a line is gone: a price under the wrong name would be another bet. */
export function inOwnColumns(row: Row, width: number): Row {
  const columns = row.map(({ type }) => ((COLUMNS[type] ?? Number.NaN) + width) % width);
  // Of two selections in one column, as two players of the home side, one would be lost.
  if (columns.some(Number.isNaN) || new Set(columns).size < row.length) return row;
  return Array.from({ length: width }, (_, index) => row[columns.indexOf(index)] ?? EMPTY_EVENT);
}

/** The row of odds on a card. What has gone from the line leaves its place empty, so that no price moves up. */
export function getCardRow({
  type,
  colCount,
  events,
}: Pick<MarketModel, 'type' | 'colCount' | 'events'>): Row {
  // Some lists ask the back-end only for one of these two fields.
  const width = type === 'P1XP2' || colCount === 3 ? 3 : 2;
  return events.length > 0 && events.length < width ? inOwnColumns(events, width) : events;
}
