import {
  type Fields,
  type Game,
  gameOfMarket,
  gameOfSelection,
  isMap,
  type Line,
  marketId,
  type Selection,
  selectionId,
} from './model';
import { countMarkets, moveMarket, type OfferedGame, type PricedMarket, renewOffer } from './offer';
import { Random } from './random';
import { type GameResult, resultOf } from './results';
import { lengthOf, type Rules } from './sports';
import { Supply } from './supply';

export interface WorldOptions {
  seed: number;
  sports?: number;
  /** About how many games are live, and how many are coming. */
  live?: number;
  coming?: number;
  /** The least and the most markets of a game. */
  markets?: [least: number, most: number];
  /** How many football matches have every market there is, of the live and of the coming ones. */
  full?: number;
  /** Price changes a second, beside those that a score brings. */
  changes?: number;
  /** Milliseconds since the epoch at which it starts. */
  now?: number;
}

type Changed = ReadonlyMap<Game, boolean>;

const STEP_MS = 1000;
const REFILL_MS = 5000;
const RENEW_MS = 180_000;
const SOON_S = 1200;
const FARTHEST_S = 7 * 86_400;

export const createWorld = (options: WorldOptions): World => new World(options);

/** The sports line with time running in it. */
export class World implements Line {
  now: number;
  readonly games = new Map<number, OfferedGame>();
  private readonly random: Random;
  readonly supply: Supply;
  private readonly live = new Set<OfferedGame>();
  private readonly coming = new Set<OfferedGame>();
  private readonly wanted: { live: number; coming: number; changes: number };
  private readonly changeListeners: ((changed: Changed) => void)[] = [];
  private readonly resultListeners = new Set<(result: GameResult) => void>();
  private changed = new Map<Game, boolean>();
  private changesDue = 0;
  private readonly busy = new Map<OfferedGame, number>();
  private refilledAt = 0;
  private frozen = false;

  constructor({
    seed,
    sports = 14,
    live = 80,
    coming = 800,
    markets = [8, 30],
    full = 0,
    ...options
  }: WorldOptions) {
    this.now = options.now ?? Date.now();
    this.random = new Random(seed);
    this.supply = new Supply(this.random, sports, markets, full);
    this.wanted = { live, coming, changes: options.changes ?? live * 2.5 };
    const earlier = (rules: Rules) => this.seconds - this.random.next() * 0.85 * lengthOf(rules);
    for (const game of this.supply.fill([], live, 'running', earlier)) this.enterRunning(game);
    for (const game of this.supply.outrights(this.seconds)) this.enter(game);
    this.refill();
    for (const game of this.supply.specials(this.seconds)) this.enter(game);
  }

  /** Lets time run, and tells the listeners what changed since the last time. */
  advance(ms: number): void {
    if (!this.frozen) for (let left = ms; left > 0; left -= STEP_MS) this.step(Math.min(left, STEP_MS));
    const changed = this.changed;
    this.changed = new Map();
    for (const listener of this.changeListeners) listener(changed);
  }

  onChange(listener: (changed: Changed) => void): void {
    this.changeListeners.push(listener);
  }

  /** Bets are settled by this. */
  onResult(listener: (result: GameResult) => void): () => void {
    this.resultListeners.add(listener);
    return () => this.resultListeners.delete(listener);
  }

  find(selectionId: number): { game: Game; market: PricedMarket; selection: Selection } | undefined {
    const game = this.games.get(gameOfSelection(selectionId));
    const market = game?.markets.find(({ events }) => events.some(({ id }) => id === selectionId));
    const selection = market?.events.find(({ id }) => id === selectionId);
    return game && market && selection && { game, market, selection };
  }

  // What tests and developers may do. Clients hear of it with the next `advance`, frozen or not.

  freeze(frozen: boolean): void {
    this.frozen = frozen;
  }

  kickOff(gameId: number): void {
    const game = this.gameOf(gameId);
    if (!this.coming.delete(game)) return;
    this.live.add(game);
    game.data.start_ts = Math.min(game.data.start_ts, this.seconds);
    Object.assign(game.data, { type: 1, is_live: 1, visible_in_prematch: 0, ...game.play.fields() });
    // Nobody may bet on a race that runs.
    if (game.play.order) {
      game.blockedUntil = Number.POSITIVE_INFINITY;
      setFavouritePrice(game);
    }
    this.showBlocked(game);
  }

  endGame(gameId: number): void {
    const game = this.gameOf(gameId);
    game.play.end();
    this.settle(game);
  }

  abandonGame(gameId: number): void {
    this.settle(this.gameOf(gameId), true);
  }

  /** Takes a game off, and puts it up again under other numbers. Bets on the old ones stay open. */
  relistGame(gameId: number): number {
    const old = this.gameOf(gameId);
    const id = this.supply.newId();
    const markets = old.markets.map((market, place) => {
      const data = { ...market.data, id: marketId(id, place) };
      const events = market.events.map((event, index) => ({ ...event, id: selectionId(data.id, index) }));
      return { ...market, data, events };
    });
    const game = { ...old, data: { ...old.data, id }, markets };
    for (const list of [this.live, this.coming]) if (list.delete(old)) list.add(game);
    this.games.delete(gameId);
    this.games.set(id, game);
    this.mark(old, true);
    this.mark(game, true);
    return id;
  }

  /** A runner that doesn't start after all: its bets are off, and the others have better chances. */
  withdrawRunner(selectionId: number): void {
    const found = this.find(selectionId);
    const runner = found?.market.events.findIndex(({ id }) => id === selectionId) ?? -1;
    const game = found && this.gameOf(found.game.data.id);
    if (!found || !game?.play.withdraw || game.markets[0] !== found.market) {
      throw new Error(`No runner ${selectionId}`);
    }
    game.play.withdraw(runner);
    const { PriceHistory = [] } = (found.selection.extra_info ?? {}) as { PriceHistory?: unknown[] };
    const last = { IsNonRunner: true, Price: found.selection.price };
    Object.assign(found.selection, {
      nonrunner: 1,
      price: 0,
      extra_info: { PriceHistory: [...PriceHistory, last].slice(-3) },
    });
    this.renew(game);
  }

  setScore(gameId: number, home: number, away: number): void {
    const game = this.gameOf(gameId);
    game.play.setScore(home, away);
    this.renew(game);
  }

  suspendGame(gameId: number, suspended: boolean): void {
    const game = this.gameOf(gameId);
    game.suspended = suspended;
    this.showBlocked(game);
  }

  /** A suspended market leaves the line till it is resumed: clients know no mark for it. */
  suspendMarket(marketId: number, suspended: boolean): void {
    const game = this.gameOf(gameOfMarket(marketId));
    const market = game.markets.find(({ data }) => data.id === marketId);
    if (!market) throw new Error(`No market ${marketId}`);
    market.suspended = suspended;
    this.renew(game);
  }

  /** Sets a price by hand. From then on the market's prices stay as they are. */
  setPrice(selectionId: number, price: number): void {
    this.changeSelection(selectionId, { price });
  }

  /**
   * Whatever feeds do that this world doesn't: a side without a name, another start, a clock that runs back. What the game
   * itself tells, like its score, holds until its next step, or while the world is frozen.
   */
  changeGame(gameId: number, { info, ...fields }: Fields): void {
    const game = this.gameOf(gameId);
    Object.assign(game.data, fields, isMap(info) && { info: { ...(game.data.info as Fields), ...info } });
    this.mark(game, true);
  }

  /** Like `changeGame`: another line at the same price, another name. */
  changeSelection(selectionId: number, fields: Fields): void {
    const found = this.find(selectionId);
    if (!found) throw new Error(`No selection ${selectionId}`);
    Object.assign(found.selection, fields);
    found.market.pinned = true;
    this.mark(found.game, false);
  }

  /** So many price changes a second in this game, beside all others. */
  moveGame(gameId: number, changes: number): void {
    this.busy.set(this.gameOf(gameId), changes);
  }

  private get seconds(): number {
    return Math.floor(this.now / 1000);
  }

  private gameOf(id: number): OfferedGame {
    const game = this.games.get(id);
    if (!game) throw new Error(`No game ${id}`);
    return game;
  }

  private mark(game: Game, beyondMarkets: boolean): void {
    this.changed.set(game, beyondMarkets || this.changed.get(game) === true);
  }

  private step(ms: number): void {
    this.now += ms;
    for (const game of this.live) this.play(game, ms / 1000);
    for (const game of this.coming)
      if (game.data.start_ts + delayOf(game) <= this.seconds) this.kickOff(game.data.id);
    this.movePrices(ms);
    if (this.now - this.refilledAt >= REFILL_MS) this.refill();
  }

  private play(game: OfferedGame, seconds: number): void {
    if (game.blockedUntil && game.blockedUntil <= this.now) {
      game.blockedUntil = 0;
      this.showBlocked(game);
    }
    // Once in some hours a game is abandoned: floodlights fail, or the rain doesn't stop.
    if (this.random.chance(seconds * 1e-6)) return this.settle(game, true);
    const happening = game.play.step(seconds);
    if (happening === 'nothing') return;
    game.spreads = undefined;
    if (happening === 'over') return this.settle(game);
    if (happening === 'goal') {
      game.blockedUntil = this.now + this.random.between(6000, 20_000);
      this.showBlocked(game);
    }
    if (happening !== 'clock' || this.now - game.renewedAt > RENEW_MS) return this.renew(game);
    Object.assign(game.data, game.play.fields());
    this.mark(game, true);
  }

  private renew(game: OfferedGame): void {
    if (this.live.has(game)) Object.assign(game.data, game.play.fields());
    renewOffer(game);
    game.renewedAt = this.now;
    this.mark(game, true);
  }

  private showBlocked(game: OfferedGame): void {
    game.data.is_blocked = Number(game.suspended || game.blockedUntil > 0);
    this.mark(game, true);
  }

  private settle(game: OfferedGame, isAbandoned = false): void {
    if (!isAbandoned) Object.assign(game.data, game.play.fields());
    this.games.delete(game.data.id);
    this.live.delete(game);
    this.coming.delete(game);
    this.mark(game, true);
    const result = resultOf(game, isAbandoned);
    for (const listener of this.resultListeners) listener(result);
  }

  private movePrices(ms: number): void {
    for (const [game, changes] of this.busy) {
      const open = game.markets.filter((market) => market.open);
      if (!this.games.has(game.data.id) || open.length === 0) continue;
      // Half of the tries move nothing, and one can move several prices.
      for (let left = (changes * ms) / 1000; left > 0; left -= 0.2) {
        left -= moveMarket(game, this.random.pick(open), this.random);
      }
      this.mark(game, false);
    }
    const live = [...this.live];
    const coming = [...this.coming];
    this.changesDue += (this.wanted.changes * ms) / 1000;
    while (this.changesDue > 0) {
      // A try in vain counts, too: a world without prices would keep this going for ever.
      this.changesDue -= 0.2;
      const games = coming.length === 0 || (live.length > 0 && this.random.chance(0.95)) ? live : coming;
      if (games.length === 0) return;
      const game = this.random.pick(games);
      // Half of the money goes to the few markets that lists show.
      const isMain = this.random.chance(0.5);
      const markets = game.markets.filter(
        ({ open, kind, data }) => open && (!isMain || (kind.display && data.main_order === 1)),
      );
      if (markets.length === 0 || game.data.is_blocked) continue;
      const market = this.random.pick(markets);
      this.changesDue -= moveMarket(game, market, this.random);
      if (!market.open) countMarkets(game);
      this.mark(game, !market.open);
    }
  }

  private refill(): void {
    this.refilledAt = this.now;
    for (const game of this.coming) if (game.play.withdraw) this.readyRace(game);
    const far = () => this.seconds + SOON_S + FARTHEST_S * this.random.next() ** 1.5;
    for (const game of this.supply.fill([...this.coming], this.wanted.coming, 'some day', far))
      this.enter(game);
    const soon = [...this.coming].filter(({ data }) => data.start_ts < this.seconds + SOON_S);
    const near = () => this.seconds + 60;
    for (const game of this.supply.fill([...this.live, ...soon], this.wanted.live, 'next', near))
      this.enter(game);
  }

  /** What goes on at the course in the last minutes. Now and then a runner stays away. */
  private readyRace(game: OfferedGame): void {
    const minutes = (game.data.start_ts - this.seconds) / 60;
    if (minutes > 10 || game.data.show_type === 'OUTRIGHT') return;
    const Status = minutes > 5 ? 'Parading' : minutes > 2 ? 'Going Down' : 'At the Post';
    const info = game.data.info as { horse_xml?: { Status: string } };
    if (info.horse_xml?.Status === Status) return;
    game.data.info = { ...info, horse_xml: { Status } };
    this.mark(game, true);
    const runners = game.markets[0]?.events.filter(({ price }) => price > 10) ?? [];
    if (Status === 'Parading' && runners.length > 0 && this.random.chance(0.4)) {
      this.withdrawRunner(this.random.pick(runners).id);
    }
  }

  private enter(game: OfferedGame): void {
    this.games.set(game.data.id, game);
    this.coming.add(game);
    this.mark(game, true);
  }

  /** A game that has been on since its start. */
  private enterRunning(game: OfferedGame): void {
    const step = 2;
    this.enter(game);
    this.kickOff(game.data.id);
    for (let passed = game.data.start_ts; passed < this.seconds; passed += step) {
      if (game.play.step(step) === 'over') return this.settle(game);
    }
    this.renew(game);
  }
}

/** In seconds. Horses lose a shoe, or refuse the stalls: races start late, and can be bet on until they do. */
const delayOf = ({ data }: Game): number => (data.sport_alias === 'HorseRacing' ? (data.id % 4) * 60 : 0);

/** The starting price of whoever is favourite. */
function setFavouritePrice({ markets: [winner] }: OfferedGame): void {
  const prices = winner?.events.map(({ price }) => price).filter((price) => price > 0) ?? [];
  for (const [index, { isUnpriced }] of winner?.kind.picks.entries() ?? []) {
    const selection = winner?.events[index];
    if (isUnpriced && selection) selection.price = Math.min(...prices);
  }
}
