import { compileCondition, startWindows, type Test } from './condition';
import { type Game, gameOfMarket, gameOfSelection, type Line, type Market, type Selection } from './model';
import { above, type Choice } from './shape';

type Where = Record<string, unknown>;

const asWhere = (value: unknown): Where =>
  typeof value === 'object' && value !== null ? (value as Where) : {};

/**
 * The "where" of a query, and which games meet it now. A condition on markets chooses among a game's markets and
 * never drops the game: a suspended game must stay in its list. A condition on selections does drop the game, unless
 * it names them: a slip has to tell a suspended selection from a game that is over.
 */
export class Filter {
  /** The only games that the query can ever find, when it names them, their markets or their selections. */
  readonly gameIds: number[] | undefined;
  readonly sportIds: number[] | undefined;
  /** Seconds from now at which a start time comes into or falls out of the answer. */
  readonly windows: number[];
  /** Whether selections decide which games are found. */
  readonly needsSelections: boolean;
  private readonly branches: Branch[];

  constructor(where: unknown, line: Line) {
    // One map of conditions by level, or "@or" with several of them.
    const only = asWhere(where);
    const alternatives = only['@or'];
    const branches = Array.isArray(alternatives) ? alternatives.map(asWhere) : [only];
    this.branches = branches.map((branch) => new Branch(branch, line));
    this.windows = startWindows(where);
    this.needsSelections = this.branches.some((branch) => branch.tests.event);
    this.gameIds =
      idsOf(only.game) ?? idsOf(only.event)?.map(gameOfSelection) ?? idsOf(only.market)?.map(gameOfMarket);
    this.sportIds = idsOf(only.sport);
  }

  /** Looks at these games again; gives all whose part in the answer may be another now. */
  update(games: Iterable<Game>): Set<Game> {
    const affected = new Set(games);
    const touched = [...affected];
    for (const branch of this.branches) for (const game of branch.update(touched)) affected.add(game);
    return affected;
  }

  /** Undefined when the game isn't in the answer. */
  choiceFor(game: Game): Choice | undefined {
    const branches = this.branches.filter((branch) => branch.shown.has(game));
    if (branches.length < 2) return branches[0];
    return {
      market: (market) => branches.some((branch) => branch.market(market)),
      selection: (selection, market) =>
        branches.some((branch) => branch.market(market) && branch.selection(selection)),
    };
  }
}

class Branch implements Choice {
  readonly tests: Partial<Record<string, Test>> = {};
  shown: ReadonlySet<Game>;
  private readonly matching = new Set<Game>();
  private readonly limits: [level: string, count: number][] = [];
  private readonly named: ReadonlySet<number>;

  constructor(
    where: Where,
    private readonly line: Line,
  ) {
    this.shown = this.matching;
    this.named = new Set(idsOf(where.event)?.map(gameOfSelection));
    for (const [level, condition] of Object.entries(where)) {
      this.tests[level] = compileCondition(condition);
      const limit = asWhere(condition)['@limit'];
      if (typeof limit === 'number') this.limits.push([level, limit]);
    }
  }

  private get seconds(): number {
    return Math.floor(this.line.now / 1000);
  }

  market(market: Market): boolean {
    const { tests } = this;
    if (tests.market && !tests.market(market.data, this.seconds)) return false;
    return !tests.event || market.events.some((selection) => this.selection(selection));
  }

  selection(selection: Selection): boolean {
    return this.tests.event?.(selection, this.seconds) ?? true;
  }

  /** With a limit, a game that comes or goes can move others in or out: gives those. */
  update(games: Game[]): Iterable<Game> {
    for (const game of games) {
      if (this.matches(game)) this.matching.add(game);
      else this.matching.delete(game);
    }
    if (this.limits.length === 0) return [];
    const before = this.shown;
    const now = this.limited();
    this.shown = now;
    return [...[...before].filter((game) => !now.has(game)), ...[...now].filter((game) => !before.has(game))];
  }

  private matches(game: Game): boolean {
    const { tests, seconds } = this;
    if (this.line.games.get(game.data.id) !== game) return false;
    if (tests.game && !tests.game(game.data, seconds)) return false;
    for (const level of ['sport', 'region', 'competition'] as const) {
      if (tests[level] && !tests[level](above(game, level).data, seconds)) return false;
    }
    if (this.named.has(game.data.id)) return true;
    return !tests.event || game.markets.some((market) => market.open && this.market(market));
  }

  private limited(): Set<Game> {
    let games = [...this.matching];
    for (const [level, count] of this.limits) {
      const entryOf = (game: Game) =>
        level === 'sport' || level === 'region' || level === 'competition' ? above(game, level) : game;
      const first = new Set([...new Set(games.map(entryOf))].sort(inOrder).slice(0, count));
      games = games.filter((game) => first.has(entryOf(game)));
    }
    return new Set(games);
  }
}

type Ordered = { data: { id: number; order?: unknown; start_ts?: unknown } };

const inOrder = ({ data: a }: Ordered, { data: b }: Ordered): number =>
  Number(a.start_ts ?? 0) - Number(b.start_ts ?? 0) || Number(a.order) - Number(b.order) || a.id - b.id;

/** The ids that a condition names; undefined where it names none. */
export function idsOf(condition: unknown): number[] | undefined {
  const { id } = asWhere(condition);
  if (typeof id === 'number') return [id];
  const list = asWhere(id)['@in'];
  return Array.isArray(list) ? list.map(Number) : undefined;
}
