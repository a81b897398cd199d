import { anInt, asList, asNumber, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { readEach } from '@/core/map_parsing';
import { ChangeNotifier, type Disposer } from '@/core/notifier';
import type { LoadStatus } from '@/core/orbel/kept_answer';
import { SessionUserData } from '@/core/session/session_user_data';
import {
  externalKeyOf,
  type JackpotModel,
  keyOf,
  readExternalJackpot,
  readJackpot,
} from '../data/jackpot_model';
import { type JackpotRequest, JackpotSocket } from '../data/jackpot_socket';
import * as queries from '../data/jackpots_queries';

/** The lists of the service, or the jackpot that a casino game feeds: by both of its numbers, first the one that starts it. */
export type JackpotList = keyof typeof queries.jackpotLists | 'external' | `game ${number} ${number}`;

interface Listed {
  keys: readonly string[];
  /** Loaded once one of its jackpots has its sums. */
  status: LoadStatus;
  /** How many views want the list. */
  wanted: number;
}

/** All sums on a page move together, and the page rests in between. */
const STEP_MS = 2_000;
/** How long the first sum may take once a list is here. After that the list counts as failed. */
const SUMS_MS = 10_000;

function requestsOf(list: JackpotList): JackpotRequest[] {
  if (list === 'external') return [queries.externalJackpots()];
  const [name, ...ids] = list.split(' ');
  if (name === 'game') return [...new Set(ids)].map((id) => queries.getJackpotByGameID(Number(id)));
  return [queries.jackpotLists[list as keyof typeof queries.jackpotLists]()];
}

/**
 * The jackpots in their newest state, once for all places that show them. Each is subscribed to once for each line,
 * and its latest sum holds, also when it is less than before.
 */
export class JackpotsProvider extends ChangeNotifier {
  private readonly lists = new Map<JackpotList, Listed>();
  private readonly models = new Map<string, JackpotModel>();
  private readonly subscribed = new Set<string>();
  /** By jackpot and pool: those of outside providers can have the same numbers. */
  private readonly minBets = new Map<string, number>();
  /** The jackpots whose pools have been asked about; false after a question without an answer. */
  private readonly described = new Map<string, boolean>();
  private line = 0;
  private step: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly socket: JackpotSocket) {
    super();
    this.own(socket.opened.subscribe(() => this.askAgain()));
    this.own(socket.pushes.subscribe(({ requestId, data }) => this.receive(requestId, data)));
    this.own(() => clearTimeout(this.step));
    this.own(
      SessionUserData.currencyChanges.addListener(() => {
        // The sums are in another currency from now on, but the subscriptions of before would go on with the old one.
        this.models.clear();
        this.minBets.clear();
        if (!socket.isOffered) return;
        for (const listed of this.lists.values()) listed.status = socket.isOpen ? 'loading' : 'idle';
        this.notifyListeners();
        // Also in the pause after a loss, which can be long: until its end the page would have nothing to show.
        socket.renew();
      }),
    );
  }

  /** Keeps a list up to date until the function that it gives is called. */
  want(list: JackpotList): Disposer {
    const known = this.lists.get(list) ?? { keys: [], status: 'idle', wanted: 0 };
    this.lists.set(list, known);
    known.wanted++;
    const wasOpen = this.socket.isOpen;
    const release = this.socket.hold();
    if (wasOpen && known.status !== 'loaded') void this.ask(list);
    if (!this.socket.isOffered) this.set(list, { status: 'loaded' });
    return () => {
      known.wanted--;
      release();
    };
  }

  retry(): void {
    for (const listed of this.lists.values()) if (listed.status === 'error') listed.status = 'loading';
    this.notifyListeners();
    this.socket.renew();
  }

  statusOf = (list: JackpotList): LoadStatus => this.lists.get(list)?.status ?? 'idle';

  /** The jackpots of a list whose sums are known. Those of a game can also be of the list of outside providers. */
  of = (list: JackpotList): readonly JackpotModel[] => {
    const isOfGame = list.startsWith('game');
    return (this.lists.get(list)?.keys ?? []).flatMap(
      (key) => this.models.get(key) ?? ((isOfGame && this.models.get(externalKeyOf(key))) || []),
    );
  };

  find = (key: string): JackpotModel | undefined => this.models.get(key);

  isSportJackpot = (key: string): boolean => this.lists.get('sport')?.keys.includes(key) ?? false;

  /** What it takes to win a pool, once that is known. Null: nothing is told of this pool. */
  minBetOf = (key: string, poolId: number): number | null => this.minBets.get(`${key} ${poolId}`) ?? null;

  /** Learns what it takes to win the pools of one of the partner's own jackpots. */
  getJackpotPoolMetaData({ key, isExternal }: JackpotModel): void {
    if (isExternal || this.described.get(key)) return;
    this.described.set(key, true);
    void this.describe(key);
  }

  private async describe(key: string): Promise<void> {
    const answer = await this.socket.ask(queries.getJackpotPoolMetadata(Number(key)));
    this.described.set(key, answer !== null);
    for (const { Id, MinBetAmount } of readEach('pools of a jackpot', answer ?? [], (item) => item)) {
      const pool = anInt(Id);
      if (pool !== undefined) this.minBets.set(`${key} ${pool}`, asNumber(MinBetAmount));
    }
    this.notifyListeners();
  }

  /** Asks for everything again on a new line. */
  private askAgain(): void {
    this.line++;
    this.subscribed.clear();
    for (const [list, { wanted }] of this.lists) {
      if (wanted) void this.ask(list);
      else this.lists.delete(list);
    }
    for (const key of this.described.keys()) void this.describe(key);
  }

  private async ask(list: JackpotList): Promise<void> {
    // Before the first session nobody knows the player's currency.
    if (!SessionUserData.currency) return;
    // An error that is tried again by itself stays in sight, or the page would flicker.
    if (this.statusOf(list) === 'idle') this.set(list, { status: 'loading' });
    const { line } = this;
    const answers = await Promise.all(requestsOf(list).map((request) => this.socket.ask(request)));
    // The line has been lost: the list is asked for again on the next one.
    if (line !== this.line) return;
    const answer = answers.flatMap(asList);
    if (!answer.length && answers.includes(null)) {
      return this.set(list, { status: this.of(list).length ? 'loaded' : 'error' });
    }
    if (list === 'external') return this.takeExternal(answer);
    const ids = answer.filter((id) => anInt(id) !== undefined);
    this.set(list, { keys: ids.map(keyOf) });
    ids.forEach(this.subscribe);
    if (!ids.length || this.of(list).length) return this.set(list, { status: 'loaded' });
    setTimeout(() => this.statusOf(list) === 'loading' && this.set(list, { status: 'error' }), SUMS_MS);
  }

  private readonly subscribe = (id: unknown): void => {
    const key = keyOf(id);
    if (this.subscribed.has(key)) return;
    this.subscribed.add(key);
    this.socket.send(queries.initJackPotsSub(Number(id)));
  };

  private takeExternal(answer: unknown): void {
    const ids = readEach('external jackpots', answer, (jackpot) => {
      const model = readExternalJackpot(jackpot);
      this.models.set(model.key, model);
      return String(jackpot.JackPotId);
    });
    this.set('external', { status: 'loaded', keys: ids.map(externalKeyOf) });
    if (ids.length) this.socket.send(queries.initExternalJackPotsSub(ids));
  }

  private receive(requestId: string, data: JsonMap): void {
    if (requestId === queries.SUBSCRIPTION && data.Id != null) this.take(readJackpot(data));
    else if (requestId === queries.EXTERNAL_SUBSCRIPTION && data.UuuId != null) {
      const news = readExternalJackpot({ ...data, JackPotId: data.UuuId });
      // An update needn't say again whose jackpot it is, and in which currency.
      const { name, kind, currency } = this.models.get(news.key) ?? news;
      this.take({ ...news, name, kind, currency: news.currency || currency });
    }
  }

  private take(model: JackpotModel): void {
    const isNew = !this.models.has(model.key);
    this.models.set(model.key, model);
    for (const listed of this.lists.values()) {
      if (listed.status !== 'loaded' && listed.keys.includes(model.key)) listed.status = 'loaded';
    }
    if (isNew) this.notifyListeners();
    else
      this.step ??= setTimeout(() => {
        this.step = undefined;
        this.notifyListeners();
      }, STEP_MS);
  }

  private set(list: JackpotList, change: Partial<Listed>): void {
    const known = this.lists.get(list);
    if (!known) return;
    Object.assign(known, change);
    this.notifyListeners();
  }
}

locator.register(JackpotsProvider, () => new JackpotsProvider(locator.get(JackpotSocket)), 'client');
