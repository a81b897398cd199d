import { tr } from '@/core/language/tr';
import { type EventModel, nameWithBase } from '@/line/event_model';
import type { MarketGridModel, MarketTabsModel } from '@/line/market_groups';
import { teamNameReplacer } from '@/line/tables/event_type';
import { type BetInsightModel, insightsOn, type ShownInsight } from '../insights/bet_insight';
import { GameEdition } from '../settings';

const EASY_MARKETS = 3_942_342_385;
const BET_INSIGHT = 'BET_INSIGHT';
/** The selections of these markets have long names. */
const IN_PAIRS = 498;

export const getVisibleTabs = (tabs: readonly MarketTabsModel[]): MarketTabsModel[] =>
  tabs.filter(
    ({ id, name }) => (id !== EASY_MARKETS || GameEdition.SHOW_EASY_MARKETS) && name !== BET_INSIGHT,
  );

/** The markets for which somebody speaks. */
export const ADVISED: MarketTabsModel = {
  name: BET_INSIGHT,
  id: -1,
  order: 0,
  marketType: '',
  betBuilderAvailable: false,
};

export function titleOf({ name }: MarketTabsModel): string {
  if (name === BET_INSIGHT) return tr('SPORT.LINE_BET_INSIGHT_HEAD');
  if (name === 'ALL_MARKETS') return tr('SPORT.LINE_GAMES_HEAD.ALL_MARKETS');
  return name === 'SPORT.OTHER_GROUP' ? tr(name) : name;
}

/** Where the selected tab stands now. When it is gone, the one that took its place is selected. */
export function findTabIndex(
  tabs: readonly MarketTabsModel[],
  selected: { id: number; index: number },
): number {
  const index = tabs.findIndex(({ id }) => id === selected.id);
  return index < 0 ? Math.max(0, Math.min(selected.index, tabs.length - 1)) : index;
}

/** Who plays, for the names that say "Team 1". */
export interface Sides {
  team1Name: string;
  team2Name: string;
}

export const marketName = ({ name }: MarketGridModel, { team1Name, team2Name }: Sides): string =>
  teamNameReplacer(name, team1Name, team2Name);

export const findMarkets = (
  markets: readonly MarketGridModel[],
  sides: Sides,
  text: string,
): MarketGridModel[] =>
  markets.filter((market) => marketName(market, sides).toLowerCase().includes(text.toLowerCase()));

export interface MarketRow {
  events: readonly EventModel[];
  /** What stands above each price. */
  names: readonly string[];
  /** Some of them need two lines. */
  isHigh: boolean;
}

/** One line of the list: a market's header, a row of its selections, or what speaks for some of them. */
export interface MarketItem {
  key: string;
  market: MarketGridModel;
  row: MarketRow | null;
  advice?: readonly ShownInsight[];
  isLast: boolean;
  isPinned: boolean;
}

/** Whether a tap in this row could take another price than the one that stood there before. */
export function hasOtherPrices({ row }: MarketItem, now: MarketItem | undefined): boolean {
  if (!row) return false;
  const events = now?.row?.events ?? [];
  // The place of one that has gone is empty.
  return (
    events.length !== row.events.length ||
    row.events.some(({ id }, place) => id && events[place]?.id && events[place].id !== id)
  );
}

interface Look {
  /** Of the page, in pixels. */
  width?: number;
  advice?: readonly BetInsightModel[];
  /** Nothing but the advice, without the prices around it. */
  isAdviceOnly?: boolean;
}

/** The pinned markets stand first. Those without any selection are left out. */
export function toItems(
  markets: readonly MarketGridModel[],
  pinned: readonly string[],
  sides: Sides,
  { width = PHONE, advice = [], isAdviceOnly = false }: Look = {},
): MarketItem[] {
  const items: MarketItem[] = [];
  for (const isPinned of [true, false]) {
    for (const market of markets) {
      if (pinned.includes(market.marketType) !== isPinned) continue;
      const own = insightsOn(market, advice, sides);
      const rows = isAdviceOnly ? [] : rowsOf(market, sides, width);
      if (rows.length + own.length === 0) continue;
      const key = `${market.name}_${market.marketType}`;
      items.push({ key, market, row: null, isLast: false, isPinned });
      for (const [index, row] of rows.entries()) {
        const isLast = index === rows.length - 1 && own.length === 0;
        items.push({ key: `${key}_${index}`, market, row, isLast, isPinned });
      }
      if (own.length > 0) {
        items.push({ key: `${key}_advice`, market, row: null, advice: own, isLast: true, isPinned });
      }
    }
  }
  return items;
}

const PHONE = 390;
const MOST_COLUMNS = 3;
/** On both sides of a name together. */
const PADDING = 12;
/** Of a letter of middling width, where the player has set no other size of text. */
const LETTER = 6.9;

/** In such letters. To measure text where it is drawn would hold up the first prices of a large match. */
function widthOf(name: string): number {
  let width = 0;
  for (const letter of name) {
    if ("ijltfrI1 .,:'()/".includes(letter)) width += 0.6;
    else if ('mwMW'.includes(letter)) width += 1.7;
    else width += letter === letter.toLowerCase() ? 1.15 : 1.4;
  }
  return width;
}

/** Lines end between words. */
const TWO_LINES = 1.75;

const known = new WeakMap<MarketGridModel, { sides: Sides; width: number; rows: MarketRow[] }>();

/** Worked out once for each grid: prices of other markets come ten times a second. */
function rowsOf(market: MarketGridModel, sides: Sides, width: number): MarketRow[] {
  const before = known.get(market);
  if (before?.sides === sides && before.width === width) return before.rows;
  const roomFor = (columns: number) => (width / columns - PADDING) / LETTER;
  const nameOf = (event: EventModel) =>
    event.id ? teamNameReplacer(nameWithBase(event), sides.team1Name, sides.team2Name) : '';
  const rows = market.eventsList.flatMap((events) => {
    const longest = Math.max(...events.map((event) => widthOf(nameOf(event))));
    const isInPairs = market.groupId === IN_PAIRS || events.length > MOST_COLUMNS;
    let columns = isInPairs ? Math.min(2, events.length) : events.length;
    // Two outcomes whose names are cut at the same place would look the same.
    while (columns > 1 && longest > TWO_LINES * roomFor(columns)) columns--;
    return inRows(events, columns);
  });
  const laidOut = rows.map((events) => {
    const names = events.map(nameOf);
    return { events, names, isHigh: names.some((name) => widthOf(name) > roomFor(events.length)) };
  });
  known.set(market, { sides, width, rows: laidOut });
  return laidOut;
}

const inRows = <T>(cells: readonly T[], columns: number): T[][] =>
  Array.from({ length: Math.ceil(cells.length / columns) }, (_, row) =>
    cells.slice(row * columns, (row + 1) * columns),
  );
