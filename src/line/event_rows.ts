import { EMPTY_EVENT, type EventModel, offeredPrice } from './event_model';
import type { MarketModel } from './market_model';
import { inOwnColumns } from './own_columns';

type Row = readonly EventModel[];

/** The selections of these markets say in which column they stand. */
const TYPES_WITH_COLUMNS = ['HalfTimeFullTime', '1stHalf-2ndHalfBothToScore'];

const canBeHad = (event: EventModel): boolean => event.isNonRunner || offeredPrice(event) !== null;

/** A market's selections as rows of its grid. `all`: the selections of each market that is merged into it. */
export function getEventRows(market: MarketModel, all: readonly Row[]): readonly Row[] {
  const lines = all.map((line) => line.filter(canBeHad)).filter(({ length }) => length > 0);
  const [line = []] = lines;
  const { type, colCount } = market;
  if (lines.length === 1 && line.length > colCount) {
    if (type.includes('CorrectScore')) return byScore(line, colCount);
    if (type === 'Winner') return inTurn(line, colCount === 2 ? 2 : 3);
    if (colCount > 0) return spread(line, colCount, type);
  }
  if (line.length > 3) return spread(lines.flat(), 2, type);
  const width = Math.max(Math.min(colCount, 3), ...lines.map(({ length }) => length));
  return lines.map((row) => (row.length < width ? inOwnColumns(row, width) : row));
}

const spread = (line: Row, width: number, type: string): Row[] =>
  TYPES_WITH_COLUMNS.includes(type) &&
  line.every(({ displayColumn }) => displayColumn > 0 && displayColumn <= width)
    ? byColumn(line, width, ({ displayColumn }) => displayColumn)
    : inTurn(line, width);

const inTurn = (line: Row, width: number): Row[] =>
  Array.from({ length: Math.ceil(line.length / width) }, (_, row) =>
    Array.from({ length: width }, (_, column) => line[row * width + column] ?? EMPTY_EVENT),
  );

/** `columnOf` counts from 1; a selection without a column is left out. */
function byColumn(line: Row, width: number, columnOf: (event: EventModel) => number): Row[] {
  const columns = Array.from({ length: width }, (_, index) =>
    line.filter((event) => columnOf(event) === index + 1),
  );
  const height = Math.max(0, ...columns.map(({ length }) => length));
  return Array.from({ length: height }, (_, row) => columns.map((column) => column[row] ?? EMPTY_EVENT));
}

/** Home wins first, away wins last; draws between them, where there are three columns. */
function byScore(line: Row, colCount: number): Row[] {
  if (colCount !== 2 && colCount !== 3) return [];
  return byColumn(line, colCount, ({ homeValue, awayValue, displayColumn }) => {
    if (homeValue === null && awayValue === null) return displayColumn || colCount - 1;
    // Back-ends also write 0 as null.
    const home = homeValue ?? 0;
    const away = awayValue ?? 0;
    // "Any other score" is -1.
    if (home > away || (colCount === 2 && home === -1)) return 1;
    if (home < away) return colCount;
    return colCount === 3 ? 2 : 0;
  });
}
