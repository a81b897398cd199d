import { UserProvider } from '@/account/user_provider';
import { CashOutFeed } from '@/bets/cash_out/cash_out_feed';
import { CashOutProvider } from '@/bets/cash_out/cash_out_provider';
import { BetPlacement } from '@/bets/placing/bet_placement';
import { LATE_MS } from '@/bets/placing/look_up';
import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { isOpen } from '@/bets/record/bet_outcomes';
import { readHistory } from '@/bets/record/read_bet';
import { locator } from '@/core/locator';
import { demandSome } from '@/core/map_parsing';
import { ChangeNotifier } from '@/core/notifier';
import { FilteredAnswer } from '@/core/orbel/filtered_answer';
import type { LoadStatus } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { now } from '@/core/time/now';
import { DateFormats, readMoment, TimeSystem } from '@/core/time/time_system';
import { hasSameItems, keepEqual } from '@/line/keep_equal';
import { Debounce } from '@/values/debounce';
import { BetScores } from '../data/bet_scores';
import { type BetHistoryFilterModel, getOlderOpenBets, startingFilter, YEAR_S } from './bet_history_filter';
import { type Bets, BetsAnswer } from './bets_answer';
import { BetsElsewhere } from './bets_elsewhere';
import { ChangedBets } from './changed_bets';
import { awaitsEnd, isAtStake, isStarted } from './leg_state';
import { OlderBets } from './older_bets';
import { RuleSales } from './rule_sales';

/** Some histories tell of a bet, or of what has become of it, only after a while. */
const LOOKS_MS = [3_000, 12_000, LATE_MS];

/** The player's bets under one filter, the newest first. Each page has a provider of its own. */
export class BetHistoryProvider extends ChangeNotifier {
  bets: Bets = [];
  /** Where this page began, and where "Reset" leads. */
  initialFilter = startingFilter();
  readonly scores: BetScores;
  /** Tells that the list is to be read anew, once it is in sight. */
  readonly news = new ChangeNotifier();

  private readonly list: BetsAnswer;
  private readonly older: OlderBets;
  /** Open bets from before the filter's period. They stand at the end of the list, once that is complete. */
  private readonly olderOpen: FilteredAnswer<BetHistoryFilterModel, Bets>;
  private readonly changed = this.own(new ChangedBets(this));
  private readonly looks = LOOKS_MS.map((ms) => this.own(new Debounce(ms)));
  private read: readonly unknown[] = [];
  private isFollowing = false;

  constructor(
    orbel: Orbel,
    private readonly user: Pick<UserProvider, 'isLoggedIn' | 'news' | 'events' | 'userModel' | 'addListener'>,
    private readonly placement: Pick<BetPlacement, 'noteSeen' | 'endedAt' | 'addListener'> & {
      placement: unknown;
    },
    cashOut: Pick<CashOutProvider, 'changes'>,
    /** Guests have no offers: if they asked for the feed, it would stay refused. */
    private readonly feed: () => Pick<CashOutFeed, 'ids' | 'addListener' | 'lateStart' | 'forget'>,
    private readonly rules: () => Pick<RuleSales, 'note'>,
  ) {
    super();
    this.scores = this.own(new BetScores(orbel, (gameId) => this.changed.hearEnd(gameId)));
    this.list = this.own(new BetsAnswer(orbel, user));
    this.olderOpen = this.own(
      new FilteredAnswer(
        orbel,
        this.initialFilter,
        (filter) => (user.isLoggedIn ? getOlderOpenBets(filter) : null),
        ({ bets }) => this.withDecided(demandSome(bets, readHistory(bets)).map(this.list.latest)),
      ),
    );
    for (const answer of [this.list, this.olderOpen]) this.own(answer.addListener(() => this.show()));
    this.older = this.own(new OlderBets(orbel, this.list));
    this.own(this.older.addListener(() => this.notifyListeners()));
    this.own(
      cashOut.changes.subscribe((id) => {
        void this.refreshBet(id);
        this.lookAgain();
      }),
    );
    this.own(
      user.news.subscribe((news) => {
        if (this.changed.hear(news)) this.lookAgain();
      }),
    );
    this.own(
      user.events.subscribe(({ type }) => {
        if (type === 'loggedIn' && this.status === 'idle') void this.getBets();
      }),
    );
    let wasPlacing = this.isPlacing();
    this.own(
      placement.addListener(() => {
        if (wasPlacing && !this.isPlacing()) {
          void this.getBets();
          this.lookAgain();
        }
        wasPlacing = this.isPlacing();
      }),
    );
    if (performance.now() - placement.endedAt < LATE_MS) this.lookAgain();
  }

  /** A refresh keeps what is shown. */
  get status(): LoadStatus {
    return this.list.status;
  }

  get filter(): BetHistoryFilterModel {
    return this.list.selectedFilter;
  }

  /** No older bets are left under the filter. */
  get isComplete(): boolean {
    return this.list.isComplete;
  }

  /** Whether there may be bets from before the list, which the player can ask for. */
  get canGoBack(): boolean {
    // Before the player joined there are none. Where nobody knows that day, a year has to do.
    const joined = readMoment(this.user.userModel.regDate) ?? now() - YEAR_S * 1000;
    return this.list.canGoBack && joined / 1000 < this.list.window.from;
  }

  /** The player has gone back beyond the filter's period. */
  get isExtended(): boolean {
    return this.list.isExtended;
  }

  /** The first day that the list covers. */
  get firstDay(): string {
    return TimeSystem.toTime(this.list.window.from, DateFormats.dateWithoutTime);
  }

  /** How the search for older bets goes. */
  get more(): OlderBets['status'] {
    return this.older.status;
  }

  get errorText(): string {
    return this.more === 'error' ? this.older.errorText : this.list.errorText;
  }

  betById = (id: number): BetHistoryModel | undefined => this.bets.find((bet) => bet.id === id);

  /** Whether a bet that was open is over. A list of open bets drops it then. */
  isOver = (id: number): boolean => {
    const bet = this.betById(id);
    return bet ? !isOpen(bet.outcome) : this.status === 'loaded';
  };

  /** `betId`: shows only this bet at first. `chosen`: what the player has chosen before a reload. */
  open(
    filter: BetHistoryFilterModel,
    betId = '',
    chosen: BetHistoryFilterModel | null = null,
  ): Promise<void> {
    this.initialFilter = filter;
    return this.setFilterModel(chosen ?? { ...filter, betId });
  }

  async setFilterModel(filter: BetHistoryFilterModel): Promise<void> {
    const isFirst = this.status === 'idle';
    const changes = [this.olderOpen, this.list].map((answer) => answer.setSelectedFilter(filter));
    await (isFirst ? this.getBets() : Promise.all(changes));
  }

  /** Reads the list anew, as far back as it reaches. */
  getBets = async (): Promise<void> => {
    void this.olderOpen.load();
    await this.list.load();
  };

  /** Looks for the next older bets. */
  loadMore = (): Promise<void> => this.older.find();

  goBack = async (): Promise<void> => {
    this.list.goBack();
    await this.older.find();
  };

  /** Reads one bet anew, where it stands. */
  async refreshBet(id: number): Promise<void> {
    const bet = await this.list.refreshBet(id);
    if (bet) this.olderOpen.correct((bets) => bets.map((old) => (old.id === id ? bet : old)));
  }

  /** An old bet that is open no more stays: a season's bet would vanish from all bets in the moment that it is won. */
  private withDecided(open: Bets): Bets {
    if (this.filter.resultType !== 'bets') return open;
    const decided = (this.olderOpen.data ?? []).filter(({ id }) => !open.some((bet) => bet.id === id));
    for (const bet of decided) if (isOpen(bet.outcome)) void this.refreshBet(bet.id);
    return [...open, ...decided];
  }

  private show(): void {
    const read = [this.list.data, this.olderOpen.data];
    const isNew = !hasSameItems(read, this.read);
    if (isNew) this.join();
    this.read = read;
    if (this.status === 'loaded') {
      this.follow();
      if (isNew) this.rules().note(this.bets);
    }
    this.notifyListeners();
  }

  private join(): void {
    const known = new Map(this.bets.map((bet) => [bet.id, bet]));
    const olderOpen = ((this.isComplete || this.isExtended) && this.olderOpen.data) || [];
    const all = [...olderOpen, ...(this.list.data?.bets ?? [])];
    this.bets = [...new Map(all.map((bet) => [bet.id, bet])).values()]
      .map((bet) => keepEqual(known.get(bet.id), bet))
      .sort((a, b) => b.dateTime - a.dateTime || b.id - a.id);
    for (const { id, cashedOutAmount, outcome } of this.bets) {
      const before = known.get(id)?.cashedOutAmount ?? cashedOutAmount;
      // A result can be withdrawn, and the bet is open again: what it was worth before says nothing then.
      if (!isOpen(outcome) || cashedOutAmount > before) this.feed().forget(id);
    }
    this.placement.noteSeen(this.bets);
    const legsWhere = (isWanted: typeof isAtStake) =>
      this.bets.flatMap((bet) => bet.events.filter((leg) => isWanted(bet, leg)));
    this.scores.follow(legsWhere(awaitsEnd).map(({ gameId }) => gameId));
    void this.scores.loadResults(legsWhere((bet, leg) => isStarted(leg) && !isAtStake(bet, leg)));
  }

  /** Follows what happens to the player's bets elsewhere. */
  private follow(): void {
    if (this.isFollowing) return;
    this.isFollowing = true;
    const feed = this.feed();
    this.own(feed.lateStart.subscribe(() => this.news.notifyListeners()));
    const elsewhere = this.own(
      new BetsElsewhere(this.user, feed, this.isPlacing, (id) => this.betById(id) !== undefined),
    );
    this.own(elsewhere.addListener(() => this.news.notifyListeners()));
  }

  private lookAgain(): void {
    for (const look of this.looks) look.start(() => this.news.notifyListeners());
  }

  private isPlacing = (): boolean => Boolean(this.placement.placement);
}

locator.register(
  BetHistoryProvider,
  () =>
    new BetHistoryProvider(
      OrbelSocket,
      locator.get(UserProvider),
      locator.get(BetPlacement),
      locator.get(CashOutProvider),
      () => locator.get(CashOutFeed),
      () => locator.get(RuleSales),
    ),
  'page',
);
