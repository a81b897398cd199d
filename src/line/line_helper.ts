import { asInt, asMap, isMap, type JsonMap, mapsIn } from '@/core/json';
import { log } from '@/core/log';
import { ChangeNotifier } from '@/core/notifier';
import { CardReader, makeOld, takeOver } from './card_reader';
import {
  compareGames,
  type GameCardModel,
  type GameContext,
  type GameHeadModel,
  readGameHead,
} from './game_card_model';
import { keepEqual } from './keep_equal';
import { readSport, type SportModel } from './sport_model';

const LEVELS = ['sport', 'region', 'competition'] as const;
const isLevel = (key: string): boolean => LEVELS.includes(key as (typeof LEVELS)[number]);
/** Views hear of changes at most this often, however fast they come. */
const STEP_MS = 100;

/** Where games stand in the tree: the map that holds them, and the levels above. */
interface Place {
  games: JsonMap;
  context: GameContext;
}

interface Entry {
  place: Place;
  head: GameHeadModel;
  /** The game as it was read last, in the step `readIn`. */
  card?: GameCardModel;
  readIn?: number;
}

/** Fields of a game that change all the time, and say nothing of its place in lists. */
const LIVE_KEYS = new Set(['market', 'info', 'stats', 'live_events', 'markets_count']);

const helpers = new Set<LineHelper>();

/** A blocked game may be in a list that has rested for long, and so be out of date. */
const countKnown = ({ startTs, market, isBlocked }: GameCardModel): number =>
  Number(startTs > 0) + Number(market.length > 0) - Number(isBlocked) / 2;

/**
 * The list that knows most of a game, of all that are live now: a page opens with that, before its own answer is here.
 * A list that has only the score is no help: the page would show a start in 1970.
 */
export function findListWith(id: number): LineHelper | undefined {
  let best: { list: LineHelper; known: number } | undefined;
  for (const list of helpers) {
    const game = list.game(id);
    const known = game ? countKnown(game) : 0;
    if (known > (best?.known ?? 0)) best = { list, known };
  }
  return best?.list;
}

/**
 * Part of the sports line, kept live: the stored tree of one subscription and the models made of it. An update costs
 * the size of the update, however long the line and however many markets a game has: it is merged, and no more. A game
 * is read when somebody asks for it.
 */
export class LineHelper extends ChangeNotifier {
  /** The games in their order. A new array only when a game comes, goes or moves. */
  games: readonly GameHeadModel[] = [];
  sports: readonly SportModel[] = [];
  /** As stored: updates change it in place. `changedLevels` are its sports, regions and competitions with news. */
  tree: JsonMap = {};
  readonly changedLevels = new Set<JsonMap>();

  private readonly entries = new Map<number, Entry>();
  /** The games that come, go or move in this step. */
  private readonly touched = new Map<number, Place>();
  /** Levels came or went, or say something else of themselves, which stands in every game below. */
  private levelsMoved = false;
  /** What is known may be out of date: nobody should bet on it. */
  private isLocked = false;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private lastStep = Number.NEGATIVE_INFINITY;
  private step = 0;
  private readonly reader = new CardReader();

  constructor() {
    super();
    helpers.add(this);
    this.own(() => helpers.delete(this));
  }

  readonly game = (id: number): GameCardModel | undefined => {
    const entry = this.entries.get(id);
    const map = entry?.place.games[id];
    // A game that goes is there until the step ends.
    if (!entry || entry.readIn === this.step || !isMap(map)) return entry?.card;
    entry.readIn = this.step;
    entry.card = this.reader.readCard(map, entry.place.context, this.isLocked);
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
    const now = performance.now();
    this.noteMoves(changes, this.tree, {});
    this.reader.merge(this.tree, changes, now);
    const rest = this.lastStep + STEP_MS - now;
    // Ends the step at once where it can: a timer would wake the phone once more for each message.
    if (rest <= 0) this.endStep();
    else this.timer ??= setTimeout(() => this.endStep(), rest);
  }

  /** Shows every game as blocked, until the next whole answer. */
  lock(): void {
    if (this.isLocked) return;
    this.isLocked = true;
    for (const [id, { place }] of this.entries) makeOld(place.games[id]);
    this.step++;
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
    this.changedLevels.clear();
  }

  private endStep(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
    this.lastStep = performance.now();
    this.reader.endMarks(this.lastStep);
    this.step++;
    if (this.levelsMoved) this.rebuild();
    else this.renewTouched();
    this.notifyListeners();
    this.touched.clear();
    this.changedLevels.clear();
  }

  /**
   * Notes which games and levels come, go, move or change their names, by what is stored before `changes` is merged.
   * False where `changes` only tell what happens in the games.
   */
  private noteMoves(changes: JsonMap, stored: JsonMap, context: GameContext): boolean {
    let isNews = false;
    for (const key in changes) {
      const value = changes[key];
      const known = stored[key];
      if (key === 'game' && isMap(value) && isMap(known)) {
        const place = { games: known, context };
        for (const key in value) {
          const id = Number(key);
          if (this.entries.has(id) && isOnlyLive(value[key])) continue;
          isNews = true;
          // Of a game that moves, the removal from its old place may come last, also in a later step.
          const isElsewhere = this.touched.has(id) || this.entries.get(id)?.place.games !== known;
          if (value[key] !== null || !isElsewhere) this.touched.set(id, place);
        }
      } else if (isLevel(key) && isMap(value) && isMap(known)) {
        for (const id in value) {
          const change = value[id];
          const level = known[id];
          if (!isMap(change) || !isMap(level)) this.levelsMoved = isNews = true;
          else if (this.noteMoves(change, level, { ...context, [key]: level })) {
            this.changedLevels.add(level);
            isNews = true;
          }
        }
      } else if (value !== known) {
        isNews = true;
        // Anything but a mere count of games moves levels.
        if (key !== 'game' || isMap(value) || isMap(known)) this.levelsMoved = true;
      }
    }
    return isNews;
  }

  private renewTouched(): void {
    let games: GameHeadModel[] | undefined;
    for (const [id, place] of this.touched) {
      const old = this.entries.get(id)?.head;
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
    const before = old?.place.games[id];
    if (before !== map) takeOver(before, map);
    else makeOld(map);
    this.entries.set(id, { place, head, card: old?.card });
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
    const sports = mapsIn(this.tree.sport).map(readSport);
    this.sports = keepEqual(
      this.sports,
      sports.sort((a, b) => a.order - b.order),
    );
  }
}

function isOnlyLive(change: unknown): boolean {
  if (!isMap(change)) return false;
  for (const key in change) if (!LIVE_KEYS.has(key)) return false;
  return true;
}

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
