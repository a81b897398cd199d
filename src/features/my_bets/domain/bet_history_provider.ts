import { UserProvider } from '@/account/user_provider';
import { CashOutProvider } from '@/bets/cash_out/cash_out_provider';
import { BetPlacement } from '@/bets/placing/bet_placement';
import { betByIdQuery } from '@/bets/record/bet_by_id_query';
import type { BetHistoryEventModel, BetHistoryModel } from '@/bets/record/bet_history_model';
import { isOpen } from '@/bets/record/bet_outcomes';
import { readBetStatus, readGifts, readHistory } from '@/bets/record/read_bet';
import { asMap, isMap, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { LoadStatus } from '@/core/orbel/kept_answer';
import { onNewSession } from '@/core/orbel/new_session';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { clockShift } from '@/core/time/now';
import { keepEqual } from '@/line/keep_equal';
import { AHEAD_S } from '@/navigation/history/periods';
import { Debounce } from '@/values/debounce';
import { BetScores } from '../data/bet_scores';
import { MyBetsEdition } from '../settings';
import {
  type BetHistoryFilterModel,
  checkBetStatus,
  getBetsHistory,
  getGiftedBets,
  getOlderOpenBets,
  startingFilter,
  windowOfBets,
} from './bet_history_filter';

type Bets = readonly BetHistoryModel[];

/** Enough to fill a screen and to scroll on while more is on its way. */
const PAGE = 20;
const FIRST_SLICE_S = 86_400;
const TOGETHER_MS = 100;
/** More bets than that are read in one go. */
const MOST_ALONE = 5;
/** The result of a match isn't there the moment it ends. */
const RESULT_MS = 30_000;

/** The player's bets under one filter, the newest first. Each page has a provider of its own. */
export class BetHistoryProvider extends ChangeNotifier {
  bets: Bets = [];
  /** A refresh keeps what is shown. */
  status: LoadStatus = 'idle';
  errorText = '';
  filter = startingFilter();
  /** Where this page began, and where "Reset" leads. */
  initialFilter = this.filter;
  /** Nothing older is left. */
  isComplete = false;
  /** How the search for older bets goes. */
  more: 'idle' | 'loading' | 'error' = 'idle';
  readonly scores: BetScores;

  /** The list reaches back to here, in seconds. */
  private reach = Number.POSITIVE_INFINITY;
  private slice = FIRST_SLICE_S;
  private newest = 0;
  /** They stand at the end of the list, once that is there. */
  private olderOpen: Bets = [];
  /** The request leaves with the next session: asking then would ask twice. */
  private isWaiting = false;
  private readonly changed = new Set<number>();
  private readonly pause = this.own(new Debounce(TOGETHER_MS));
  private readonly ended = new Set<number>();
  private readonly results = this.own(new Debounce(RESULT_MS));

  constructor(
    private readonly orbel: Orbel,
    private readonly user: Pick<UserProvider, 'isLoggedIn' | 'news' | 'events'>,
    placement: ChangeNotifier & { placement: unknown },
    cashOut: Pick<CashOutProvider, 'changes'>,
  ) {
    super();
    this.scores = this.own(new BetScores(orbel, (gameId) => this.hearEnd(gameId)));
    this.own(
      onNewSession(orbel, () => {
        if (!this.isWaiting) this.refresh();
        this.isWaiting = false;
      }),
    );
    // Until the time was known, the list was asked for by the device's clock.
    this.own(clockShift.addListener(() => this.refresh()));
    this.own(cashOut.changes.subscribe((id) => void this.refreshBet(id)));
    this.own(user.news.subscribe((news) => this.hear(news)));
    this.own(
      user.events.subscribe((event) => {
        if (event.type !== 'loggedIn') return;
        // Another wallet has bets of its own: those of the last one can't be cashed out from here.
        if (event.road === 'switch') void this.setFilterModel(this.filter);
        else if (!this.newest) void this.getBets();
      }),
    );
    let wasPlacing = Boolean(placement.placement);
    this.own(
      placement.addListener(() => {
        const isPlacing = Boolean(placement.placement);
        if (wasPlacing && !isPlacing) this.refresh();
        wasPlacing = isPlacing;
      }),
    );
  }

  betById = (id: number): BetHistoryModel | undefined => this.bets.find((bet) => bet.id === id);

  open(filter: BetHistoryFilterModel): Promise<void> {
    this.initialFilter = filter;
    return this.setFilterModel(filter);
  }

  setFilterModel(filter: BetHistoryFilterModel): Promise<void> {
    this.filter = filter;
    this.bets = [];
    this.olderOpen = [];
    this.status = 'idle';
    return this.getBets();
  }

  /** Reads the list anew, as far back as it reaches. */
  async getBets(): Promise<void> {
    if (!this.user.isLoggedIn) return;
    const number = ++this.newest;
    this.more = 'idle';
    this.isWaiting = !this.orbel.inSession;
    this.errorText = '';
    if (!this.bets.length) {
      this.isComplete = false;
      this.reach = Number.POSITIVE_INFINITY;
      this.slice = FIRST_SLICE_S;
      this.status = 'loading';
    }
    this.notifyListeners();
    const { filter } = this;
    if (filter.resultType === 'gifts') {
      const answer = await askOrbel(this.orbel, getGiftedBets(filter));
      return this.take(number, answer, () => readGifts(answer.data.details));
    }
    if (filter.betId && MyBetsEdition.SEARCH_ANOTHER_USER_BET_ENABLED) {
      const answer = await askOrbel(this.orbel, checkBetStatus(filter.betId));
      return this.take(number, answer, ({ details }) => {
        const bet = isMap(details) ? readBetStatus(details) : null;
        return bet ? [bet] : [];
      });
    }
    void this.readOlderOpen(number);
    const { from, to } = windowOfBets(filter);
    // Open bets are few, and the old ones count as much as the new.
    const isWhole = filter.resultType === 'open_bets' || Boolean(filter.betId);
    const reach = isWhole ? from : Math.max(from, Math.min(this.reach, to - AHEAD_S - this.slice));
    const answer = await askOrbel(this.orbel, getBetsHistory(filter, { from: reach, to }));
    this.take(number, answer, ({ bets }) => this.readOwn(bets), reach);
    if (number === this.newest && this.bets.length < PAGE) await this.loadMore();
  }

  /** The next older bets: the back-end knows no pages, only times. */
  async loadMore(): Promise<void> {
    if (this.isComplete || this.more === 'loading' || this.status !== 'loaded') return;
    this.more = 'loading';
    this.notifyListeners();
    const number = this.newest;
    const { from } = windowOfBets(this.filter);
    const wanted = this.bets.length + PAGE;
    while (!this.isComplete && this.bets.length < wanted) {
      // Who bets seldom is not asked for day by day.
      this.slice *= 2;
      const to = this.reach;
      const reach = Math.max(from, to - this.slice);
      const answer = await askOrbel(this.orbel, getBetsHistory(this.filter, { from: reach, to }));
      if (number !== this.newest || this.isDisposed) return;
      if (answer.error) {
        this.more = 'error';
        this.errorText = answer.errorText;
        return this.notifyListeners();
      }
      this.reach = reach;
      this.isComplete = reach <= from;
      const known = new Set(this.bets.map(({ id }) => id));
      this.show([...this.bets, ...this.readOwn(answer.data.bets).filter(({ id }) => !known.has(id))]);
    }
    this.more = 'idle';
    this.notifyListeners();
  }

  /** Reads one bet anew, where it stands. */
  async refreshBet(id: number): Promise<void> {
    const { error, data } = await askOrbel(this.orbel, betByIdQuery(id));
    const [bet] = readHistory(data.bets);
    if (error || !bet || !this.betById(id) || this.isDisposed) return;
    const renew = (bets: Bets) => bets.map((old) => (old.id === id ? bet : old));
    this.olderOpen = renew(this.olderOpen);
    this.show(renew(this.bets), true);
  }

  private async readOlderOpen(number: number): Promise<void> {
    const request = getOlderOpenBets(this.filter);
    if (!request) return;
    const { error, data } = await askOrbel(this.orbel, request);
    if (error || number !== this.newest || this.isDisposed) return;
    const before = new Set(this.olderOpen.map(({ id }) => id));
    this.olderOpen = readHistory(data.bets);
    if (this.isComplete) this.show(this.bets.filter(({ id }) => !before.has(id)));
  }

  private readOwn(bets: unknown): Bets {
    const read = readHistory(bets);
    return this.filter.resultType === 'gifted' ? read.filter(({ isGift }) => isGift) : read;
  }

  /** Only the answer to the latest request counts: an earlier filter's would replace the newer list. */
  private take(
    number: number,
    answer: CustomOrbelAnswer,
    read: (data: JsonMap) => Bets,
    reach = Number.NEGATIVE_INFINITY,
  ): void {
    if (number !== this.newest || this.isDisposed) return;
    // One that never left leaves the next session to the others.
    this.isWaiting = false;
    if (answer.error) {
      this.errorText = answer.errorText;
      this.status = this.bets.length ? 'loaded' : 'error';
      return this.notifyListeners();
    }
    const { betId, resultType } = this.filter;
    this.reach = reach;
    this.isComplete = reach <= windowOfBets(this.filter).from;
    this.status = 'loaded';
    const bets = read(answer.data);
    this.show(betId && resultType === 'gifts' ? bets.filter(({ id }) => String(id) === betId) : bets, true);
  }

  private show(bets: Bets, isRenewed = false): void {
    const known = new Map(this.bets.map((bet) => [bet.id, bet]));
    const all = this.isComplete ? [...this.olderOpen, ...bets] : bets;
    this.bets = [...new Map(all.map((bet) => [bet.id, bet])).values()]
      .map((bet) => keepEqual(known.get(bet.id), bet))
      .sort((a, b) => b.dateTime - a.dateTime || b.id - a.id);
    const legs = this.bets.filter(({ outcome }) => isOpen(outcome)).flatMap(({ events }) => events);
    this.scores.follow(legs.filter(({ outcome }) => outcome === 'notResulted').map(({ gameId }) => gameId));
    const over = this.bets.flatMap(({ events }) => events).filter(({ outcome }) => outcome !== 'notResulted');
    void this.scores.loadResults(
      over.map(({ gameId }) => gameId),
      isRenewed,
    );
    this.notifyListeners();
  }

  /** For the player who comes back to the list: what is open may have changed meanwhile. */
  readonly renewOpen = (): void => {
    if (this.bets.some(({ outcome }) => isOpen(outcome))) this.refresh();
  };

  private refresh(): void {
    if (this.status !== 'idle') void this.getBets();
  }

  /** A bet that is settled or reviewed while the player looks changes where it stands. */
  private hear({ bet_settlement, super_bet }: JsonMap): void {
    const ids = [bet_settlement, super_bet].flatMap((news) => Object.keys(asMap(news)).map(Number));
    this.renewSoon(ids);
  }

  /** The end of a match changes what its bets can still win, also those that go on. */
  private hearEnd(gameId: number): void {
    this.ended.add(gameId);
    this.renewSoon(this.openOn([gameId]));
    this.results.start(() => {
      this.renewSoon(this.openOn([...this.ended]));
      this.ended.clear();
    });
  }

  /** Open bets for which these games still have no result. */
  private openOn(gameIds: readonly number[]): number[] {
    const isMissing = ({ gameId, outcome }: BetHistoryEventModel) =>
      outcome === 'notResulted' && gameIds.includes(gameId);
    return this.bets
      .filter(({ outcome, events }) => isOpen(outcome) && events.some(isMissing))
      .map(({ id }) => id);
  }

  private renewSoon(ids: readonly number[]): void {
    for (const id of ids) this.changed.add(id);
    // The end of a match settles many at once.
    if (ids.length) this.pause.start(() => this.renew());
  }

  private renew(): void {
    const ids = [...this.changed];
    this.changed.clear();
    if (ids.length > MOST_ALONE || ids.some((id) => !this.betById(id))) return this.refresh();
    for (const id of ids) void this.refreshBet(id);
  }
}

locator.register(
  BetHistoryProvider,
  () =>
    new BetHistoryProvider(
      OrbelSocket,
      locator.get(UserProvider),
      locator.get(BetPlacement),
      locator.get(CashOutProvider),
    ),
  'page',
);
