import type { Fields, Game, Market, Selection } from './model';

export type Tree = Record<string, unknown>;

const UPPER = ['sport', 'region', 'competition'] as const;
const LEVELS = [...UPPER, 'game', 'market', 'event'] as const;
type Upper = (typeof UPPER)[number];

/** Which of a game's markets and selections are wanted. */
export interface Choice {
  market(market: Market): boolean;
  selection(selection: Selection, market: Market): boolean;
}

export function above(game: Game, level: Upper) {
  const { competition } = game;
  if (level === 'competition') return competition;
  return level === 'region' ? competition.region : competition.region.sport;
}

/** The "what" of a query: which levels an answer has, and which fields of each. */
export class Shape {
  /** False when the changes of markets can't show. */
  readonly hasMarkets: boolean;
  private readonly levels: string[];
  private readonly upper: Upper[];
  private readonly fields: Record<string, string[]> = {};
  private readonly counts: boolean;

  constructor(what: unknown) {
    const wanted = typeof what === 'object' && what !== null ? (what as Tree) : {};
    this.counts = wanted.game === '@count';
    this.levels = LEVELS.filter((level) => level in wanted).filter(
      (level) => !this.counts || !isBelowGame(level),
    );
    this.upper = UPPER.filter((level) => level in wanted);
    this.hasMarkets = this.levels.some(isBelowGame);
    for (const level of this.levels) {
      const names = wanted[level];
      // The fields of a game come as a list within a list.
      this.fields[level] = Array.isArray(names) ? names.flat().map(String) : [];
    }
  }

  /** What a game adds to the answer below its competition. */
  part(game: Game, choice: Choice): Tree {
    if (this.counts) return {};
    const below: Tree = {};
    if (this.hasMarkets) this.addMarkets(below, game, choice);
    const names = this.fields.game;
    return names ? { game: { [game.data.id]: { ...pickOfGame(game, names), ...below } } } : below;
  }

  blank(): Tree {
    return this.withChildren({}, 0);
  }

  /**
   * Puts a game's part into a tree. `sizes` says how many games the answer has below each object: those without
   * any aren't in it.
   */
  place(tree: Tree, game: Game, part: Tree | undefined, sizes: ReadonlyMap<object, number>): void {
    let node = tree;
    let parent: object = this;
    for (const [depth, level] of this.upper.entries()) {
      parent = above(game, level);
      if (!sizes.get(parent)) return;
      const { data } = above(game, level);
      const siblings = node[level] as Record<string, Tree>;
      siblings[data.id] ??= this.withChildren(pick(data, this.fields[level] ?? []), depth + 1);
      node = siblings[data.id] as Tree;
    }
    if (this.counts) node.game = sizes.get(parent) ?? 0;
    for (const level in part) node[level] = Object.assign(node[level] as Tree, part[level]);
  }

  /** The objects whose size a game adds to. */
  parents(game: Game): object[] {
    return [this, ...this.upper.map((level) => above(game, level))];
  }

  /** Every object has the map of the next level, be it empty: merged updates then end at what a new answer says. */
  private withChildren(node: Tree, depth: number): Tree {
    const level = this.levels[depth];
    if (level) node[level] = level === 'game' && this.counts ? 0 : {};
    return node;
  }

  private addMarkets(below: Tree, game: Game, choice: Choice): void {
    const { market: marketFields, event: eventFields } = this.fields;
    const found: Tree = {};
    for (const market of game.markets) {
      if (!market.open || !choice.market(market)) continue;
      const selections: Tree = marketFields ? {} : found;
      if (eventFields) {
        for (const selection of market.events) {
          if (choice.selection(selection, market)) selections[selection.id] = pick(selection, eventFields);
        }
      }
      if (!marketFields) continue;
      const node = pick(market.data, marketFields);
      if (eventFields) node.event = selections;
      found[market.data.id] = node;
    }
    below[marketFields ? 'market' : 'event'] = found;
  }
}

const isBelowGame = (level: string): boolean => level === 'market' || level === 'event';

/** No names: all fields. */
function pick(data: Fields, names: string[]): Tree {
  if (names.length === 0) return { ...data };
  const found: Tree = {};
  for (const name of names) {
    const value = data[name];
    if (value !== undefined) found[name] = value;
  }
  return found;
}

/** "#competition:name" asks for the name of the game's competition, and gets it as competition → name. */
function pickOfGame(game: Game, names: string[]): Tree {
  const found = pick(game.data, names);
  for (const name of names) {
    if (name[0] !== '#') continue;
    const [level = '', field = ''] = name.slice(1).split(':');
    const value = UPPER.includes(level as Upper)
      ? (above(game, level as Upper).data as Fields)[field]
      : undefined;
    if (value !== undefined) found[level] = { ...(found[level] as Tree), [field]: value };
  }
  return found;
}
