import { asInt, asMap, isMap, type JsonMap } from '@/core/json';
import { log } from '@/core/log';
import { ChangeNotifier } from '@/core/notifier';
import { deepMergeMapGames } from '@/core/orbel/merge';
import { type EventContext, type EventModel, readEvent } from './event_model';
import {
  compareGames,
  type GameCardModel,
  type GameContext,
  type GameHeadModel,
  readGame,
  readGameHead,
} from './game_card_model';
import { hasSameItems, keepEqual } from './keep_equal';
import { type MarketContext, readMarket } from './market_model';
import { readSport, type SportModel } from './sport_model';

const LEVELS = ['sport', 'region', 'competition'] as const;
const isLevel = (key: string): boolean => LEVELS.includes(key as (typeof LEVELS)[number]);
/** Views hear of changes at most this often, however fast they come. */
const STEP_MS = 100;
/** A price movement stays marked this long at least, so that it can be seen, and then until the next change. */
const MARK_MS = 1_500;

/** Where games stand in the tree: the map that holds them, and the levels above. */
interface Place {
  games: JsonMap;
  context: GameContext;
}

interface Entry {
  place: Place;
  head: GameHeadModel;
  card?: GameCardModel;
  /** The card is as the last step left the game. */
  isRead: boolean;
}

const helpers = new Set<LineHelper>();

/** A game as any list that is live now has it: a page opens with that, before its own answer is here. */
export function findKnownGame(id: number): GameCardModel | undefined {
  for (const helper of helpers) {
    const game = helper.game(id);
    if (game) return game;
  }
  return undefined;
}

/**
 * Part of the sports line, kept live: the stored tree of one subscription and the models made of it. An update costs
 * the size of the update, however long the line and however many markets a game has: a game is read when somebody asks
 * for it, and again once an update has touched it, but of its markets only the touched ones. What stays the same keeps
 * its identity.
 */
export class LineHelper extends ChangeNotifier {
  /** In their order. A new list only when a game comes, goes or moves. */
  games: readonly GameHeadModel[] = [];
  sports: readonly SportModel[] = [];
  /** As stored: updates change it in place. `changedLevels` are its sports, regions and competitions with news. */
  tree: JsonMap = {};
  readonly changedLevels = new Set<JsonMap>();

  private readonly entries = new Map<number, Entry>();
  /** The games that this step changes. Null where only markets do, which says nothing of a game's place in the list. */
  private readonly touched = new Map<number, Place | null>();
  private readonly touchedMarkets = new Set<JsonMap>();
  /** When each price was marked, and each market and game that may hold such a price; the oldest first. */
  private readonly markedPrices = new Map<JsonMap, number>();
  private readonly markedMarkets = new Map<JsonMap, number>();
  private readonly markedGames = new Map<number, number>();
  /** The markets whose models are as the last step left them, with what they took from their games. */
  private readonly readMarkets = new WeakMap<JsonMap, MarketContext>();
  private readonly readEvents = new WeakMap<JsonMap, EventModel>();
  /** The games whose marks have gone since the last step. */
  private faded: number[] = [];
  /** Levels came or went, or say something else of themselves, which stands in every game below. */
  private levelsMoved = false;
  /** What is known may be out of date: nobody should bet on it. */
  private isLocked = false;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private lastStep = Number.NEGATIVE_INFINITY;

  constructor() {
    super();
    helpers.add(this);
    this.own(() => helpers.delete(this));
  }

  readonly game = (id: number): GameCardModel | undefined => {
    const entry = this.entries.get(id);
    const map = entry?.place.games[id];
    if (!entry || entry.isRead || !isMap(map)) return entry?.card;
    entry.isRead = true;
    entry.card = this.readCard(map, entry);
    return entry.card;
  };

  /** Takes over a whole answer, and tells at once. */
  setFlatLine(tree: JsonMap): void {
    this.dropStep();
    this.isLocked = false;
    this.tree = tree;
    this.rebuild();
    this.notifyListeners();
  }

  updateFlatLine(changes: JsonMap): void {
    if (this.timer === undefined) this.beginStep();
    this.touch(changes, this.tree, {});
    const marked: JsonMap[] = [];
    deepMergeMapGames(this.tree, changes, marked);
    const now = performance.now();
    for (const price of marked) moveToEnd(this.markedPrices, price, now);
  }

  /** Every game stands there as blocked, until the next whole answer. */
  lock(): void {
    if (this.isLocked) return;
    this.isLocked = true;
    for (const entry of this.entries.values()) entry.isRead = false;
    this.notifyListeners();
  }

  clearStash(): void {
    this.dropStep();
    this.isLocked = false;
    this.tree = {};
    this.entries.clear();
    this.games = [];
    this.sports = [];
  }

  override dispose(): void {
    this.clearStash();
    super.dispose();
  }

  private dropStep(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
    this.touched.clear();
    this.touchedMarkets.clear();
    this.changedLevels.clear();
    this.markedPrices.clear();
    this.markedGames.clear();
    this.markedMarkets.clear();
  }

  private beginStep(): void {
    const now = performance.now();
    for (const price of takeOlder(this.markedPrices, now - MARK_MS)) {
      price.status = 0;
      this.readEvents.delete(price);
    }
    this.faded = takeOlder(this.markedGames, now - MARK_MS);
    for (const market of takeOlder(this.markedMarkets, now - MARK_MS)) this.readMarkets.delete(market);
    this.timer = setTimeout(() => this.endStep(), Math.max(0, this.lastStep + STEP_MS - now));
  }

  private endStep(): void {
    this.timer = undefined;
    this.lastStep = performance.now();
    for (const id of this.touched.keys()) moveToEnd(this.markedGames, id, this.lastStep);
    for (const market of this.touchedMarkets) moveToEnd(this.markedMarkets, market, this.lastStep);
    for (const id of this.faded) if (!this.touched.has(id)) this.touched.set(id, null);
    if (this.levelsMoved) this.rebuild();
    else this.renewTouched();
    this.notifyListeners();
    this.touched.clear();
    this.touchedMarkets.clear();
    this.changedLevels.clear();
  }

  /** Notes which games and levels `changes` reaches, by what is stored before it is merged. */
  private touch(changes: JsonMap, stored: JsonMap, context: GameContext): void {
    for (const [key, value] of Object.entries(changes)) {
      const known = stored[key];
      if (key === 'game' && isMap(value) && isMap(known)) {
        const place = { games: known, context };
        for (const [key, change] of Object.entries(value)) {
          const id = Number(key);
          this.touchMarkets(asMap(change).market, asMap(known[key]).market);
          // Of a game that moves, the removal from its old place may come last.
          if (change === null && this.touched.get(id)) continue;
          if (!hasOnlyMarkets(change) || !this.entries.has(id)) this.touched.set(id, place);
          else if (!this.touched.has(id)) this.touched.set(id, null);
        }
      } else if (isLevel(key) && isMap(value) && isMap(known)) {
        for (const [id, change] of Object.entries(value)) {
          const level = known[id];
          if (isMap(change) && isMap(level)) {
            this.changedLevels.add(level);
            this.touch(change, level, { ...context, [key]: level });
          } else this.levelsMoved = true;
        }
      } else if (isMap(value) || isMap(known) || (key !== 'game' && value !== known)) {
        // Anything but a mere count of games.
        this.levelsMoved = true;
      }
    }
  }

  private touchMarkets(changes: unknown, stored: unknown): void {
    if (!isMap(changes) || !isMap(stored)) return;
    for (const id in changes) {
      const market = stored[id];
      if (!isMap(market)) continue;
      this.readMarkets.delete(market);
      this.touchedMarkets.add(market);
      const events = asMap(market.event);
      for (const event in asMap(asMap(changes[id]).event)) {
        if (isMap(events[event])) this.readEvents.delete(events[event]);
      }
    }
  }

  private readonly readEvent = (map: JsonMap, context: EventContext): EventModel => {
    const known = this.readEvents.get(map);
    if (known?.marketOrder === context.marketOrder && isSameContext(known, context)) return known;
    const event = readEvent(map, context);
    this.readEvents.set(map, event);
    return event;
  };

  private readCard(map: JsonMap, { card: old, place }: Entry): GameCardModel {
    const known = new Map(old?.market.map((market) => [market.id, market]));
    const card = readGame(map, place.context, (market, context) => {
      const kept = known.get(asInt(market.id));
      const before = this.readMarkets.get(market);
      if (kept && before && isSameContext(before, context)) return kept;
      this.readMarkets.set(market, context);
      return keepEqual(kept, readMarket(market, context, this.readEvent));
    });
    card.isBlocked ||= this.isLocked;
    if (!old) return card;
    // Apart from the rest, which is compared down to the last value.
    const { market } = card;
    card.market = old.market;
    const kept = keepEqual(old, card);
    if (hasSameItems(old.market, market)) return kept;
    card.market = market;
    return card;
  }

  private renewTouched(): void {
    let games: GameHeadModel[] | undefined;
    for (const [id, place] of this.touched) {
      const entry = this.entries.get(id);
      if (!place) {
        if (entry) entry.isRead = false;
        continue;
      }
      const old = entry?.head;
      const head = this.renew(id, place);
      if (head === old) continue;
      games ??= [...this.games];
      if (old) games.splice(indexFor(games, old), 1);
      if (head) games.splice(indexFor(games, head), 0, head);
    }
    if (games) this.games = games;
    if (this.changedLevels.size > 0) this.readSports();
  }

  /** Undefined when the game is gone. */
  private renew(id: number, place: Place): GameHeadModel | undefined {
    const map = place.games[id];
    if (!isMap(map) || asInt(map.id) !== id) {
      if (map !== undefined) log('LineHelper', `skipped what should be game ${id}`);
      this.entries.delete(id);
      return undefined;
    }
    const old = this.entries.get(id);
    const head = keepEqual(old?.head, readGameHead(map, place.context));
    this.entries.set(id, { place, head, card: old?.card, isRead: false });
    return head;
  }

  private rebuild(): void {
    this.levelsMoved = false;
    const found = new Set<number>();
    for (const place of placesIn(this.tree, {})) {
      for (const key in place.games) {
        found.add(Number(key));
        this.renew(Number(key), place);
      }
    }
    for (const id of this.entries.keys()) if (!found.has(id)) this.entries.delete(id);
    const games = Array.from(this.entries.values(), ({ head }) => head);
    this.games = keepEqual(this.games, games.sort(compareGames));
    this.readSports();
  }

  private readSports(): void {
    const sports = Object.values(asMap(this.tree.sport)).filter(isMap).map(readSport);
    this.sports = keepEqual(
      this.sports,
      sports.sort((a, b) => a.order - b.order),
    );
  }
}

const isSameContext = (a: MarketContext, b: MarketContext): boolean =>
  a.gameId === b.gameId &&
  a.regionId === b.regionId &&
  a.team1RegName === b.team1RegName &&
  a.team2RegName === b.team2RegName;

const hasOnlyMarkets = (change: unknown): boolean =>
  isMap(change) && Object.keys(change).every((key) => key === 'market');

function* placesIn(node: JsonMap, context: GameContext): Generator<Place> {
  if (isMap(node.game)) yield { games: node.game, context };
  for (const level of LEVELS) {
    for (const child of Object.values(asMap(node[level]))) {
      if (isMap(child)) yield* placesIn(child, { ...context, [level]: child });
    }
  }
}

/** Where a game stands in a sorted list, or belongs. */
function indexFor(games: readonly GameHeadModel[], game: GameHeadModel): number {
  let low = 0;
  let high = games.length;
  while (low < high) {
    const middle = (low + high) >> 1;
    if (compareGames(games[middle] as GameHeadModel, game) < 0) low = middle + 1;
    else high = middle;
  }
  return low;
}

function moveToEnd<K>(times: Map<K, number>, key: K, time: number): void {
  times.delete(key);
  times.set(key, time);
}

function takeOlder<K>(times: Map<K, number>, limit: number): K[] {
  const older: K[] = [];
  for (const [key, time] of times) {
    if (time > limit) break;
    older.push(key);
    times.delete(key);
  }
  return older;
}
