import { GROUPS, type MarketKind } from './markets';
import type { Fields, Game, Market } from './model';
import { MOST_MARKETS, marketId, selectionId } from './model';
import type { Play } from './play';
import { priceOf } from './prices';
import type { Random } from './random';
import { median, type Spread, sum } from './spread';

/** A market with what its prices come from. */
export interface PricedMarket extends Market {
  kind: MarketKind;
  line: number;
  /** How far the players' money has moved the prices from what the game says. */
  lean: number;
  /** Suspended by hand. */
  suspended: boolean;
  /** Has prices set by hand, which stay. */
  pinned: boolean;
}

export interface OfferedGame extends Game {
  markets: PricedMarket[];
  kinds: MarketKind[];
  play: Play;
  /** What has been worked out since the game last went on. */
  spreads?: Map<string, Spread>;
  /** How many markets it should have. */
  wanted: number;
  /** When the whole offer was last renewed, and till when betting rests: milliseconds since the epoch. */
  renewedAt: number;
  blockedUntil: number;
  /** Suspended by hand. */
  suspended: boolean;
}

type SpreadOf = (variable: string) => Spread;

// Past this chance there is nothing left to bet on.
const CERTAIN = 0.975;
/** Who wins is offered nearly to the end: lists show it. */
const DECIDED = 0.995;
const FARTHEST_LINE = 9;

/** Prices every market anew and sees to it that there are enough of them. */
export function renewOffer(game: OfferedGame): void {
  game.spreads = undefined;
  const spreadOf = spreadsNow(game);
  for (const market of game.markets) setPrices(market, spreadOf);

  let missing = game.wanted - game.markets.filter(({ open, suspended }) => open || suspended).length;
  for (let step = 0; step <= FARTHEST_LINE && (missing > 0 || step === 0); step++) {
    for (const kind of game.kinds) {
      // The even line of what lists show is always there, unless a game has but one market.
      const isMain = game.wanted > 1 && step === 0 && kind.lines && kind.display;
      if ((missing <= 0 && !isMain) || game.markets.length >= MOST_MARKETS) continue;
      if (step > 0 && !kind.lines) continue;
      const line = kind.lines ? lineAt(kind.lines, spreadOf(kind.variable), step) : 0;
      if (game.markets.some((market) => market.kind === kind && market.line === line)) continue;
      const market = newMarket(game, kind, line);
      setPrices(market, spreadOf);
      // A market that would be closed at once isn't worth its number.
      if (!market.open) continue;
      game.markets.push(market);
      missing--;
    }
  }
  rankLines(game);
  countMarkets(game);
}

/** Lets the money of players move a market's prices a little. Gives how many changed. */
export function moveMarket(game: OfferedGame, market: PricedMarket, random: Random): number {
  market.lean = market.lean * 0.9 + random.bell() * 0.06;
  return setPrices(market, spreadsNow(game));
}

export function countMarkets(game: OfferedGame): void {
  game.data.markets_count = game.markets.filter(({ open }) => open).length;
}

/** Works out each spread once, until the game goes on. */
function spreadsNow(game: OfferedGame): SpreadOf {
  game.spreads ??= new Map();
  const { spreads, play } = game;
  return (variable) => {
    const spread = spreads.get(variable) ?? play.spread(variable);
    spreads.set(variable, spread);
    return spread;
  };
}

function setPrices(market: PricedMarket, spreadOf: SpreadOf): number {
  const { picks, variable } = market.kind;
  const chances = picks.map((pick) => {
    const chance = chanceAt(spreadOf(pick.variable ?? variable), (value) => pick.wins(value, market.line));
    // Nobody can bet any more on a player who has scored, while the other players stay.
    return pick.variable && chance >= CERTAIN ? 0 : chance;
  });
  const most = Math.max(...chances);
  // With no chance for any selection, the result has left the market behind.
  const limit = market.kind.display === 'WINNER' ? DECIDED : CERTAIN;
  market.open = !market.suspended && most > 0 && most < limit;
  if (market.pinned || most === 0) return 0;
  // The first selection gains what the last one loses.
  const leaning = chances.map((chance, index) => {
    const side = 1 - (2 * index) / (picks.length - 1 || 1);
    return chance / (chance + (1 - chance) * Math.exp(-side * market.lean));
  });
  const scale = sum(chances) / sum(leaning);
  let changes = 0;
  for (const [index, selection] of market.events.entries()) {
    const price = priceOf((leaning[index] ?? 0) * scale, picks.length);
    if (price === selection.price || picks[index]?.isUnpriced || selection.nonrunner) continue;
    if (market.kind.extraInfo && selection.price) {
      const { PriceHistory = [] } = (selection.extra_info ?? {}) as { PriceHistory?: Fields[] };
      const earlier = { IsNonRunner: false, Price: selection.price };
      selection.extra_info = { PriceHistory: [...PriceHistory, earlier].slice(-3) };
    }
    selection.price = price;
    changes++;
  }
  return changes;
}

/** The chance of a win, when the stake isn't returned. */
function chanceAt(spread: Spread, wins: (value: number) => boolean | undefined): number {
  let won = 0;
  let returned = 0;
  for (const [value, chance] of spread) {
    const isWon = wins(value);
    if (isWon) won += chance;
    else if (isWon === undefined) returned += chance;
  }
  return returned < 1 ? won / (1 - returned) : 1;
}

/** Lines lie around the middle: 0, then one step up, one down, two up, … */
function lineAt(lines: 'total' | 'handicap', spread: Spread, step: number): number {
  const width = (spread.at(-1)?.[0] ?? 0) - (spread[0]?.[0] ?? 0);
  const gap = Math.max(1, Math.round(width / 30));
  const away = step % 2 ? (step + 1) / 2 : -step / 2;
  const middle = Math.round(median(spread) / gap) * gap - 0.5 + away * gap;
  return lines === 'total' ? Math.max(middle, 0.5) : -middle;
}

function newMarket(game: OfferedGame, kind: MarketKind, line: number): PricedMarket {
  const number = game.markets.length;
  const id = marketId(game.data.id, number);
  const place = game.kinds.indexOf(kind);
  const data = {
    id,
    type: kind.type,
    name: kind.name,
    market_type: kind.type === 'MatchBet' ? 'matchBet' : kind.type,
    name_template: kind.name,
    display_key: kind.display,
    display_sub_key: kind.display && 'MATCH',
    main_order: 1,
    base: kind.lines && line,
    col_count: kind.columns,
    // Lines of one kind stand by their height.
    order: place * 1000 + 500 + Math.round(line * 2),
    // Selections of one game go together in a bet only when their `express_id` differs.
    express_id: kind.group === 'Totals' ? 2 : 1,
    group_id: GROUPS[kind.group],
    group_name: kind.group,
    group_order: Object.keys(GROUPS).indexOf(kind.group) + 1,
    is_new: kind.type === 'WinningMargin' || kind.type === 'MultiGoals',
    cashout: Number(kind.group !== 'Minutes'),
    has_early_payout: kind.type === 'P1XP2',
    available_for_betbuilder: kind.group !== 'Halves' && kind.group !== 'Minutes',
    extra_info: kind.extraInfo,
    sequence: kind.sequence ?? 0,
    point_sequence: 0,
  };
  const events = kind.picks.map((pick, index) => ({
    id: selectionId(id, index),
    name: pick.name,
    type: pick.type,
    type_1: pick.type,
    type_id: place * 100 + index + 1,
    price: 0,
    order: index + 1,
    original_order: index + 1,
    base: pick.base && pick.base * line,
    ...pick.more,
  }));
  return { data, events, kind, line, open: true, lean: 0, suspended: false, pinned: false };
}

/** The line with the most even prices is the main one: lists show only that. */
function rankLines(game: OfferedGame): void {
  for (const kind of game.kinds) {
    if (!kind.lines) continue;
    const unevenness = ({ events: [first, second] }: PricedMarket) =>
      Math.abs(Math.log((first?.price || 100) / (second?.price || 100)));
    const markets = game.markets.filter((market) => market.kind === kind && market.open);
    markets.sort((a, b) => unevenness(a) - unevenness(b));
    for (const [index, market] of markets.entries()) market.data.main_order = index + 1;
  }
}
