import { asMap, isMap, type JsonMap } from '@/core/json';
import { deepMergeMapGames } from '@/core/orbel/merge';
import { type EventContext, type EventModel, readEvent } from './event_model';
import { type GameCardModel, type GameContext, readGame } from './game_card_model';
import { hasSameItems, keepEqual } from './keep_equal';
import { type MarketContext, type MarketModel, readMarket } from './market_model';

/**
 * A price movement stays marked at least so long that it can be seen. After that marks end together, with the next price
 * that changes before somebody's eyes: alone they would have the screen drawn once more.
 */
const MARK_MS = 1_500;
const LONGEST_MARK_MS = 5_000;

/** When a known price of a stored object has moved. */
const MOVED_AT = Symbol('moved at');
/** What was last read of a stored game or market. It stands on the object itself: merging finds it there at no cost. */
const READING = Symbol('reading');

interface Reading {
  model: unknown;
  /** Of a market: what it took from its game. */
  context?: MarketContext;
  /** Nothing has changed in the object since. */
  isCurrent: boolean;
  /** When the first mark in it ends. */
  fadesAt: number;
}

type Stored = JsonMap & { [MOVED_AT]?: number; [READING]?: Reading };

/**
 * Makes the models of stored games. Of each, only the markets are read in which something has changed since the last
 * time. What stays the same keeps its identity.
 */
export class CardReader {
  private marksEnded = Number.NEGATIVE_INFINITY;
  /** A market has changed that somebody looks at. */
  private isSeen = false;
  /** When the first mark ends in what is being read. */
  private fadesAt = Number.POSITIVE_INFINITY;

  /** Merges `changes` into the stored tree. */
  merge(tree: JsonMap, changes: JsonMap, now: number): void {
    deepMergeMapGames(tree, changes, (map: Stored, hasMoved) => {
      if (hasMoved) map[MOVED_AT] = now;
      const reading = map[READING];
      if (!reading?.isCurrent) return;
      reading.isCurrent = false;
      if (reading.context) this.isSeen = true;
    });
  }

  /** To be called before the views hear of what has been merged. */
  endMarks(now: number): void {
    const wait = this.isSeen ? MARK_MS : LONGEST_MARK_MS;
    if (now >= this.marksEnded + wait) this.marksEnded = now;
    this.isSeen = false;
  }

  readCard(map: JsonMap, context: GameContext, isLocked: boolean): GameCardModel {
    return this.read<GameCardModel>(map, undefined, (old) => {
      const card = readGame(map, context, this.readMarket);
      card.isBlocked ||= isLocked;
      if (!old) return card;
      // The markets are compared by identity alone, the rest down to the last value.
      const { market } = card;
      card.market = old.market;
      const kept = keepEqual(old, card);
      if (hasSameItems(old.market, market)) return kept;
      card.market = market;
      return card;
    });
  }

  private readonly readMarket = (map: JsonMap, context: MarketContext): MarketModel =>
    this.read<MarketModel>(map, context, (known) =>
      keepEqual(known, readMarket(map, context, this.readEvent)),
    );

  private readonly readEvent = (map: Stored, context: EventContext): EventModel => {
    const markEnd = (map[MOVED_AT] ?? Number.NEGATIVE_INFINITY) + MARK_MS;
    if (markEnd > this.marksEnded) this.fadesAt = Math.min(this.fadesAt, markEnd);
    else if (map.status) map.status = 0;
    return readEvent(map, context);
  };

  /** The model of a stored object: the one that it had, unless something in it or above it has changed. */
  private read<T>(map: Stored, context: MarketContext | undefined, make: (known: T | undefined) => T): T {
    let reading = map[READING];
    if (
      !reading?.isCurrent ||
      reading.fadesAt <= this.marksEnded ||
      !isSameContext(reading.context, context)
    ) {
      const outer = this.fadesAt;
      this.fadesAt = Number.POSITIVE_INFINITY;
      const model = make(reading?.model as T | undefined);
      reading = map[READING] = { model, context, isCurrent: true, fadesAt: this.fadesAt };
      this.fadesAt = outer;
    }
    this.fadesAt = Math.min(this.fadesAt, reading.fadesAt);
    return reading.model as T;
  }
}

const isSameContext = (a: MarketContext | undefined, b: MarketContext | undefined): boolean =>
  a?.gameId === b?.gameId &&
  a?.regionId === b?.regionId &&
  a?.team1RegName === b?.team1RegName &&
  a?.team2RegName === b?.team2RegName;

/** Has a game read anew, though nothing in it has changed: something above it has. */
export function makeOld(map: unknown): void {
  const reading = (map as Stored | undefined)?.[READING];
  if (reading) reading.isCurrent = false;
}

/** Hands on what was read of a game and its markets to their new objects: what stays equal keeps its identity. */
export function takeOver(before: unknown, map: unknown): void {
  const reading = isMap(before) && isMap(map) && (before as Stored)[READING];
  if (!reading) return;
  (map as Stored)[READING] = { ...reading, isCurrent: false };
  const markets = asMap(before.market);
  for (const id in markets) takeOver(markets[id], asMap(asMap(map).market)[id]);
}
