import { asMap, isMap, type JsonMap } from '@/core/json';
import { ChangeNotifier } from '@/core/notifier';
import { deepMergeMapGames } from '@/core/orbel/merge';
import { compareGames, type GameCardModel, type GameContext, readGame } from './game_card_model';
import { readSport, type SportModel } from './sport_model';

const LEVELS = ['sport', 'region', 'competition'] as const;
/** Views hear of changes at most this often, however fast they come. */
const STEP_MS = 100;
/** A price movement stays marked this long at least, so that it can be seen, and then until the next change. */
const MARK_MS = 1_500;

interface Entry {
  map: JsonMap;
  context: GameContext;
  card: GameCardModel;
}

/**
 * Part of the sports line, kept live: the stored tree of one subscription and the models made of it. An update
 * costs the size of the update: only the games that it touches are read anew, all others keep their identity.
 */
export class LineHelper extends ChangeNotifier {
  /** In their order. A new list when a game comes, goes or moves; `game` has the newest of each. */
  games: readonly GameCardModel[] = [];
  sports: readonly SportModel[] = [];

  private tree: JsonMap = {};
  private readonly entries = new Map<number, Entry>();
  private readonly touched = new Set<number>();
  /** When each price was marked, and each game that holds such a price; the oldest first. */
  private readonly markedPrices = new Map<JsonMap, number>();
  private readonly markedGames = new Map<number, number>();
  private faded: number[] = [];
  private reordered = false;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private lastStep = Number.NEGATIVE_INFINITY;

  readonly game = (id: number): GameCardModel | undefined => this.entries.get(id)?.card;

  /** Takes over a whole answer, and tells at once. */
  setFlatLine(tree: JsonMap): void {
    this.clearStash();
    this.tree = tree;
    this.rebuild();
    this.notifyListeners();
  }

  updateFlatLine(changes: JsonMap): void {
    if (this.timer === undefined) this.beginStep();
    this.touch(changes, this.tree);
    const marked: JsonMap[] = [];
    deepMergeMapGames(this.tree, changes, marked);
    for (const price of marked) moveToEnd(this.markedPrices, price, performance.now());
  }

  clearStash(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
    this.tree = {};
    this.entries.clear();
    this.touched.clear();
    this.markedPrices.clear();
    this.markedGames.clear();
    this.games = [];
    this.sports = [];
  }

  override dispose(): void {
    this.clearStash();
    super.dispose();
  }

  private beginStep(): void {
    const now = performance.now();
    for (const price of takeOlder(this.markedPrices, now - MARK_MS)) price.status = 0;
    this.faded = takeOlder(this.markedGames, now - MARK_MS);
    this.timer = setTimeout(() => this.endStep(), Math.max(0, this.lastStep + STEP_MS - now));
  }

  private endStep(): void {
    this.timer = undefined;
    this.lastStep = performance.now();
    for (const id of this.touched) moveToEnd(this.markedGames, id, this.lastStep);
    for (const id of new Set([...this.touched, ...this.faded])) this.readAgain(id);
    this.touched.clear();
    if (this.reordered) this.rebuild();
    this.notifyListeners();
  }

  private readAgain(id: number): void {
    const entry = this.entries.get(id);
    if (!entry) return;
    const { card } = entry;
    entry.card = readGame(entry.map, entry.context);
    if (card.type !== entry.card.type || card.startTs !== entry.card.startTs) this.reordered = true;
  }

  /** Notes which games `changes` reaches, by what is stored before it is merged. */
  private touch(changes: JsonMap, stored: JsonMap): void {
    for (const [key, value] of Object.entries(changes)) {
      const known = asMap(stored[key]);
      const isLevel = key === 'game' || LEVELS.includes(key as (typeof LEVELS)[number]);
      if (!isLevel || !isMap(value)) {
        if (stored[key] === value) continue;
        // A level's own name or order stands in every game below it.
        this.reordered = true;
        this.entries.clear();
        continue;
      }
      for (const [id, change] of Object.entries(value)) {
        const child = known[id];
        if (!isMap(change) || !isMap(child)) this.reordered = true;
        else if (key === 'game') this.touched.add(Number(id));
        else this.touch(change, child);
      }
    }
  }

  /** Walks the whole tree. Games already read are taken as they are. */
  private rebuild(): void {
    this.reordered = false;
    const known = new Map(this.entries);
    this.entries.clear();
    this.collect(this.tree, {}, known);
    this.games = [...this.entries.values()].map(({ card }) => card).sort(compareGames);
    this.sports = Object.values(asMap(this.tree.sport))
      .filter(isMap)
      .map(readSport)
      .sort((a, b) => a.order - b.order);
  }

  private collect(node: JsonMap, context: GameContext, known: Map<number, Entry>): void {
    for (const level of LEVELS) {
      for (const child of Object.values(asMap(node[level]))) {
        if (isMap(child)) this.collect(child, { ...context, [level]: child }, known);
      }
    }
    for (const map of Object.values(asMap(node.game))) {
      if (!isMap(map)) continue;
      const old = known.get(Number(map.id));
      const entry = old?.map === map ? old : { map, context, card: readGame(map, context) };
      this.entries.set(entry.card.id, entry);
    }
  }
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
