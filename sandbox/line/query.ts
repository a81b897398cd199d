import { Filter } from './filter';
import { type Game, isMap, type Line } from './model';
import { Shape, type Tree } from './shape';

export interface Query {
  what?: unknown;
  where?: unknown;
}

/** Gets what changed; null for what went away. The trees are shared with other listeners: read only. */
export type Push = (changes: Tree) => void;

export interface QueryEngine {
  get(query: Query): Tree;
  subscribe(query: Query, push: Push): { data: Tree; end(): void };
}

/** Answers "get" on the line, and keeps subscribers up to date once a step. */
export function createQueryEngine(line: Line): QueryEngine {
  const feeds = new Map<string, Feed>();
  // By what a feed can be narrowed to: game ids, else sport ids, else 0 for all. A game id that is also a sport's
  // only makes a feed look at a game in vain.
  const watching = new Map<number, Set<Feed>>();
  let second = Math.floor(line.now / 1000);

  line.onChange((changed) => {
    const touched = new Map<Feed, Set<Game>>();
    const touch = (feed: Feed, game: Game) => {
      const games = touched.get(feed);
      if (games) games.add(game);
      else touched.set(feed, new Set([game]));
    };
    for (const [game, beyondMarkets] of changed) {
      for (const key of [game.data.id, game.competition.region.sport.data.id, 0]) {
        for (const feed of watching.get(key) ?? []) {
          if (beyondMarkets || feed.followsMarkets) touch(feed, game);
        }
      }
    }
    const since = second;
    second = Math.floor(line.now / 1000);
    if (second > since) {
      for (const feed of feeds.values()) for (const game of feed.passing(since, second)) touch(feed, game);
    }
    for (const [feed, games] of touched) feed.update(games);
  });

  return {
    get: (query) => new Feed(query, line).data(),
    subscribe(query, push) {
      const text = JSON.stringify([query.what, query.where]);
      const feed = feeds.get(text) ?? new Feed(query, line);
      if (!feeds.has(text)) {
        feeds.set(text, feed);
        for (const key of feed.keys) watching.set(key, (watching.get(key) ?? new Set()).add(feed));
      }
      // A listener may be given twice, and each counts.
      const listener: Push = (changes) => push(changes);
      feed.listeners.add(listener);
      return {
        data: feed.data(),
        end() {
          feed.listeners.delete(listener);
          if (feed.listeners.size > 0 || feeds.get(text) !== feed) return;
          feeds.delete(text);
          for (const key of feed.keys) {
            watching.get(key)?.delete(feed);
            if (watching.get(key)?.size === 0) watching.delete(key);
          }
        },
      };
    },
  };
}

/** One query's answer as its listeners know it. */
class Feed {
  readonly listeners = new Set<Push>();
  readonly keys: number[];
  readonly followsMarkets: boolean;
  private readonly shape: Shape;
  private readonly filter: Filter;
  private readonly parts = new Map<Game, Tree>();
  private readonly sizes = new Map<object, number>();

  constructor(
    { what, where }: Query,
    private readonly line: Line,
  ) {
    this.shape = new Shape(what);
    this.filter = new Filter(where, line);
    this.followsMarkets = this.shape.hasMarkets || this.filter.needsSelections;
    const { gameIds, sportIds } = this.filter;
    this.keys = gameIds ?? sportIds ?? [0];
    const games = gameIds ? gameIds.flatMap((id) => line.games.get(id) ?? []) : line.games.values();
    for (const game of this.filter.update(games)) this.renew(game);
  }

  data(): Tree {
    const tree = this.shape.blank();
    for (const [game, part] of this.parts) this.shape.place(tree, game, part, this.sizes);
    return tree;
  }

  /**
   * Games whose start time crossed the edge of a window between two seconds. One look at every start time a second
   * is cheaper than an index of them.
   */
  passing(since: number, now: number): Game[] {
    const { windows } = this.filter;
    if (windows.length === 0) return [];
    return [...this.line.games.values()].filter(({ data: { start_ts } }) =>
      windows.some((seconds) => start_ts >= since + seconds && start_ts <= now + seconds),
    );
  }

  update(touched: Iterable<Game>): void {
    const games = this.filter.update(touched);
    const before = this.treeOf(games);
    for (const game of games) this.renew(game);
    const changes = difference(before, this.treeOf(games));
    if (changes) for (const push of this.listeners) push(changes);
  }

  /** The part of the answer these games stand in. Objects above them are there while any game is left in them. */
  private treeOf(games: Iterable<Game>): Tree {
    const tree = this.shape.blank();
    for (const game of games) this.shape.place(tree, game, this.parts.get(game), this.sizes);
    return tree;
  }

  private renew(game: Game): void {
    const choice = this.filter.choiceFor(game);
    const step = Number(choice !== undefined) - Number(this.parts.has(game));
    if (choice) this.parts.set(game, this.shape.part(game, choice));
    else this.parts.delete(game);
    if (step === 0) return;
    for (const parent of this.shape.parents(game)) {
      const size = (this.sizes.get(parent) ?? 0) + step;
      if (size) this.sizes.set(parent, size);
      else this.sizes.delete(parent);
    }
  }
}

function difference(old: Tree, current: Tree): Tree | undefined {
  let changes: Tree | undefined;
  for (const key in current) {
    const was = old[key];
    const is = current[key];
    if (was === is) continue;
    const change = isMap(was) && isMap(is) ? difference(was, is) : is;
    if (change !== undefined) {
      changes ??= {};
      changes[key] = change;
    }
  }
  for (const key in old) {
    if (key in current) continue;
    changes ??= {};
    changes[key] = null;
  }
  return changes;
}
