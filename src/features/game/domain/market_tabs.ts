import { isPageFromRight, tr } from '@/core/language/tr';
import { type EventModel, nameWithBase } from '@/line/event_model';
import { lineKeyOf, type MarketGridModel, type MarketTabsModel } from '@/line/market_groups';
import { teamNameReplacer } from '@/line/tables/event_type';
import { isSearchable } from '@/values/searched_name';
import { fold } from '@/values/typed_text';
import { withBreaks } from '@/values/with_breaks';
import { type BetInsightModel, insightsOn, type ShownInsight } from '../insights/bet_insight';
import { GameEdition } from '../settings';
import { BLANK, widthOf, widthsOfWords } from './name_width';

const EASY_MARKETS = 3_942_342_385;
const BET_INSIGHT = 'BET_INSIGHT';
/** The selections of these markets have long names. */
const IN_PAIRS = 498;

export const getVisibleTabs = (tabs: readonly MarketTabsModel[]): MarketTabsModel[] =>
  tabs.filter(({ id, name }) => (id !== EASY_MARKETS || GameEdition.showEasyMarkets) && name !== BET_INSIGHT);

/** The tab of the markets for which there is advice. */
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

/** A name as it is searched: players type "over 2.5", or "over 2,5", for "Over (2.5)". */
const asTyped = (name: string): string =>
  fold(name)
    .replace(/[()]/g, '')
    .replace(/(\d),(?=\d)/g, '$1.');

/** What a search found in a market that isn't called so itself. Kept, since prices come ten times a second. */
const found = new WeakMap<MarketGridModel, { text: string; market: MarketGridModel | null }>();

/** A market with those of its selections alone that are called so: one golfer of 150, or who scores. */
function withSelections(market: MarketGridModel, sides: Sides, text: string): MarketGridModel | null {
  const before = found.get(market);
  if (before?.text === text) return before.market;
  const events = market.eventsList
    .flat()
    .filter((event) => asTyped(nameOf(event, sides).name).includes(text));
  const now = { text, market: events.length > 0 ? { ...market, eventsList: [events] } : null };
  found.set(market, now);
  return now.market;
}

export function findMarkets(
  markets: readonly MarketGridModel[],
  sides: Sides,
  typed: string,
): MarketGridModel[] {
  const text = asTyped(typed);
  return markets.flatMap((market) => {
    if (asTyped(marketName(market, sides)).includes(text)) return market;
    return (isSearchable(text) && withSelections(market, sides, text)) || [];
  });
}

export interface MarketRow {
  events: readonly EventModel[];
  /** What stands above each price. */
  names: readonly string[];
  /** How many its longest name needs. */
  lines: number;
  /** How large the names are written: below 1 where a word would else be wider than its column. */
  scale: number;
}

/** One line of the list: a market's header, a row of its selections, or the advice on some of them. */
export interface MarketItem {
  key: string;
  market: MarketGridModel;
  row: MarketRow | null;
  advice?: readonly ShownInsight[];
  isLast: boolean;
  isPinned: boolean;
}

interface Look {
  /** Of the page, in pixels. */
  width?: number;
  advice?: readonly BetInsightModel[];
  /** Nothing but the advice, without the prices around it. */
  isAdviceOnly?: boolean;
}

/** The lines of the list. Pinned markets stand first; markets without any selection are left out. */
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
      const all = itemsOf(market, sides, width, isPinned);
      const own = insightsOn(market, advice, sides);
      if (own.length === 0) {
        if (!isAdviceOnly) items.push(...all);
        continue;
      }
      const shown = isAdviceOnly ? all.slice(0, 1) : all.map((item) => ({ ...item, isLast: false }));
      const key = `${lineKeyOf(market)}_advice`;
      items.push(...shown, { key, market, row: null, advice: own, isLast: true, isPinned });
    }
  }
  return items;
}

/** Whether the same rows stand at the same places, whatever their prices are. */
export const hasSamePlaces = (a: readonly MarketItem[], b: readonly MarketItem[]): boolean =>
  a === b ||
  (a.length === b.length &&
    a.every((item, index) => {
      const other = b[index];
      return (
        item === other ||
        (item.key === other?.key &&
          item.isLast === other.isLast &&
          item.row?.lines === other.row?.lines &&
          !item.advice === !other.advice)
      );
    }));

const PHONE = 390;
const MOST_COLUMNS = 3;
/** On both sides of a name together. */
const PADDING = 12;
/** The width in pixels of a middling letter, where the player has set no other size of text. */
const LETTER = 6.9;

/** Smaller letters can't be read. */
const LEAST_SCALE = 0.75;
/** Names that need more have a row of their own. */
const MOST_LINES = 2;
const MOST_LINES_ALONE = 4;

/** How much smaller letters have to be for the longest word. */
const scaleFor = (names: readonly Name[], room: number): number =>
  Math.max(LEAST_SCALE, Math.min(1, ...names.map(({ word }) => room / word)));

/** How many lines hold the whole name. A word that is wider than a line breaks. */
function linesOf({ words }: Name, room: number): number {
  let [lines, left] = [0, 0];
  for (const width of words) {
    if (width > left) {
      lines += Math.ceil((width - 0.01) / room);
      left = room;
    }
    left -= width + BLANK;
  }
  return lines;
}

interface KnownItems {
  sides: Sides;
  width: number;
  isPinned: boolean;
  /** Scores in names are written the other way round on a page from right to left. */
  isFromRight: boolean;
  items: readonly MarketItem[];
}
const known = new WeakMap<MarketGridModel, KnownItems>();

/** A market's header and rows. Worked out once for each grid: prices of other markets come ten times a second. */
function itemsOf(
  market: MarketGridModel,
  sides: Sides,
  width: number,
  isPinned: boolean,
): readonly MarketItem[] {
  const isFromRight = isPageFromRight();
  const before = known.get(market);
  const isSameText = before?.sides === sides && before.isFromRight === isFromRight;
  if (isSameText && before.width === width && before.isPinned === isPinned) return before.items;
  const key = lineKeyOf(market);
  const rows = rowsOf(market, sides, width);
  const items = [null, ...rows].map((row, index) => ({
    // By its selections: after a goal the line of 0.5 leaves, and those below it are other rows than before.
    key: row ? `${key}_${row.events.find(({ id }) => id)?.id ?? index}` : key,
    market,
    row,
    isLast: index === rows.length,
    isPinned,
  }));
  if (rows.length === 0) items.pop();
  known.set(market, { sides, width, isPinned, isFromRight, items });
  return items;
}

/** The name above a price, and how wide it and its words are. */
interface Name {
  name: string;
  width: number;
  words: readonly number[];
  /** The width of the longest word. */
  word: number;
}

const NO_NAME: Name = { name: '', width: 0, words: [], word: 0 };
/** Names by the text in which "Team 1" still stands. They are forgotten with the page that has made `sides`. */
const named = new WeakMap<Sides, Map<string, Name>>();

/** Measured once for each text: a match with thousands of prices has a few hundred names. */
function nameOf(event: EventModel, sides: Sides): Name {
  if (!event.id) return NO_NAME;
  let names = named.get(sides);
  if (!names) {
    names = new Map();
    named.set(sides, names);
  }
  const text = nameWithBase(event);
  const before = names.get(text);
  if (before) return before;
  const name = withBreaks(teamNameReplacer(text, sides.team1Name, sides.team2Name));
  const words = widthsOfWords(name);
  const now = { name, width: widthOf(name), words, word: Math.max(...words) };
  names.set(text, now);
  return now;
}

function rowsOf(market: MarketGridModel, sides: Sides, width: number): MarketRow[] {
  const roomFor = (columns: number) => (width / columns - PADDING) / LETTER;
  const rows = market.eventsList.flatMap((events) => {
    const names = events.map((event) => nameOf(event, sides));
    const isInPairs = market.groupId === IN_PAIRS || events.length > MOST_COLUMNS;
    let columns = isInPairs ? Math.min(2, events.length) : events.length;
    const isCut = () => {
      const room = roomFor(columns);
      const whole = room / scaleFor(names, room);
      return names.some((name) => name.word > whole + 0.01 || linesOf(name, whole) > MOST_LINES);
    };
    // Two outcomes whose names are cut at the same place would look the same.
    while (columns > 1 && isCut()) columns--;
    // The last of three prices would have a row of its own.
    if (columns === 2 && events.length === 3 && !isInPairs) columns = 1;
    // The place of a selection that has gone keeps the others in their columns. Alone it would be an empty row.
    return inRows(columns === 1 ? events.filter(({ id }) => id) : events, columns);
  });
  return rows.map((events) => {
    const names = events.map((event) => nameOf(event, sides));
    const room = roomFor(events.length);
    const scale = scaleFor(names, room);
    const lines = names.map((own) => (own.width > room ? Math.max(2, linesOf(own, room / scale)) : 1));
    return {
      events,
      names: names.map(({ name }) => name),
      lines: Math.min(MOST_LINES_ALONE, Math.max(...lines)),
      scale,
    };
  });
}

const inRows = <T>(cells: readonly T[], columns: number): T[][] =>
  Array.from({ length: Math.ceil(cells.length / columns) }, (_, row) =>
    cells.slice(row * columns, (row + 1) * columns),
  );
