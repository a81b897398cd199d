import { keepTrying } from '@/core/keep_trying';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { CouponProvider } from '@/features/coupon/shared/coupon_provider';
import { findAgain } from '@/line/find_again';
import type { GameCardModel } from '@/line/game_card_model';
import { hasBegun, isInPlay } from '@/line/game_facts';
import { forLatest } from '@/line/keep_equal';
import { LineFeed, type LineStatus } from '@/line/line_feed';
import { findListWith } from '@/line/line_helper';
import { getMarketsByGroup, getMarketTabs, type MarketTabsModel } from '@/line/market_groups';
import { fetchResults } from '@/line/match_results';
import { hasRaceStarted } from '@/line/open_races';
import { pause } from '@/values/pause';
import { gameQuery } from '../data/game_query';
import { getVisibleTabs } from '../domain/market_tabs';
import { insightsService, rocketBetsService } from '../insights/clue_services';
import { CluesProvider } from '../insights/clues_provider';
import { type ForecastPicks, type ForecastType, NO_PICKS } from '../racing/forecast/forecast_picks';
import { RacingForecastProvider } from '../racing/forecast/racing_forecast_provider';
import {
  fetchGameInfo,
  hasRaceCard,
  NO_RACE_CARD,
  type SelectionModel,
  type UpcomingRaceModel,
} from '../racing/race_card';
import { BetBuilderMode } from './bet_builder_mode';

/** How long the prices of a list that has closed may stand open. */
const OLD_MS = 1_000;
/** The line leaves out a match now and then. This long the page waits for it, without its prices. */
const BACK_MS = 5_000;
/** The back-end may need minutes for a result. */
const RESULT_MS = 30_000;
const RESULT_TRIES = 10;
const NO_MARKETS: GameCardModel['market'] = [];

/** What the player has opened and picked on the page of a game. */
export interface GameChoice {
  /** The bet builder is on, or is to be once the game is there. */
  isBuilding: boolean;
  isCentreOpen: boolean;
  picks: Readonly<Record<ForecastType, ForecastPicks>>;
}

export const NO_CHOICE: GameChoice = {
  isBuilding: false,
  isCentreOpen: false,
  picks: { forecast: NO_PICKS, tricast: NO_PICKS },
};

/** One game, live, with what its page shows of it. Each page has its own. */
export class GameViewProvider extends ChangeNotifier {
  /** As it was last; also after it has left the line. */
  game: GameCardModel | undefined;
  isGameStatisticsTabOpen: boolean;
  marketSearch = '';
  /** Of a race: who rides, who trains, how the runners did before. */
  upcomingRace: UpcomingRaceModel = NO_RACE_CARD;
  /** The way to a bet on the forecast stands where the slip's button does elsewhere. */
  isForecastOpen = false;
  private hasAskedForCard = false;
  /** Stands for the time since the line has left the game out. */
  private absence: object | null = null;
  /** The line has only just left the game out. */
  private isAwaited = false;
  hasResult = false;
  /** The number under which the line has the match again. */
  nextId: number | null = null;
  private leaveList = () => {};
  private openInBetBuilder: boolean;
  readonly betBuilder: BetBuilderMode;
  /** The forecasts of a race. */
  readonly forecasts: Readonly<Record<ForecastType, RacingForecastProvider>>;
  /** What two services advise: beside the markets, and below each. */
  readonly insights: CluesProvider;
  readonly rocketBets: CluesProvider;
  private readonly feed: LineFeed;
  private readonly toTabs = forLatest((markets: GameCardModel['market']) =>
    getVisibleTabs(getMarketTabs(markets)),
  );
  private shownTabs: readonly MarketTabsModel[] = [];

  constructor(
    private readonly orbel: Orbel,
    readonly gameId: number,
    coupon: CouponProvider,
    { isBuilding, isCentreOpen, picks } = NO_CHOICE,
  ) {
    super();
    this.openInBetBuilder = isBuilding;
    this.isGameStatisticsTabOpen = isCentreOpen;
    // A player who comes from a list sees score and first prices at once.
    this.followList();
    this.feed = this.own(new LineFeed(orbel));
    this.feed.open(gameQuery(gameId));
    this.own(this.feed.addListener(() => this.takeNews()));
    this.forecasts = {
      forecast: this.own(new RacingForecastProvider('forecast', picks.forecast)),
      tricast: this.own(new RacingForecastProvider('tricast', picks.tricast)),
    };
    this.insights = this.own(new CluesProvider(orbel, gameId, insightsService));
    this.rocketBets = this.own(new CluesProvider(orbel, gameId, rocketBetsService));
    this.betBuilder = this.own(new BetBuilderMode(orbel, coupon, () => this.game));
    this.own(this.betBuilder.addListener(() => this.notifyListeners()));
  }

  get isBuilding(): boolean {
    return this.openInBetBuilder || this.betBuilder.isEnabled;
  }

  /**
   * Also before all markets are here: a price of those that a list knows is part of a bet by then, and no quick bet.
   */
  get isBuilderInUse(): boolean {
    return this.isBuilding && (!this.game || this.betBuilder.isAvailable);
  }

  setForecastOpen(isOpen: boolean): void {
    this.isForecastOpen = isOpen;
    this.notifyListeners();
  }

  private get isMissing(): boolean {
    const { status } = this.feed;
    return status === 'gameNotFound' || (status === 'loaded' && !this.feed.game(this.gameId));
  }

  get status(): LineStatus {
    const { status } = this.feed;
    if (this.isMissing) return this.isAwaited ? 'loaded' : 'gameNotFound';
    // After an error the game that a list knew isn't shown any more: nothing would keep it up to date.
    return status === 'loading' && this.game ? 'loaded' : status;
  }

  /**
   * The game has left the line because it has ended. One that nobody can bet on in play leaves it as it begins, and its
   * bets are open still.
   */
  get isOver(): boolean {
    const { game } = this;
    if (this.status !== 'gameNotFound' || !game || this.nextId) return false;
    return this.hasResult || isInPlay(game) || hasRaceStarted(game);
  }

  /** Whether all markets are known. Until the page has its own answer, it knows only those that a list shows. */
  get isWhole(): boolean {
    return this.feed.status === 'loaded';
  }

  get markets(): GameCardModel['market'] {
    return this.betBuilder.marketsOf(this.game?.market ?? NO_MARKETS);
  }

  /** A new list only when a tab comes, goes or changes its name. */
  get tabs(): readonly MarketTabsModel[] {
    const tabs = this.toTabs(this.markets);
    const isSame =
      tabs.length === this.shownTabs.length &&
      tabs.every(({ id, name }, index) => {
        const shown = this.shownTabs[index];
        return shown?.id === id && shown.name === name;
      });
    if (!isSame) this.shownTabs = tabs;
    return this.shownTabs;
  }

  marketsOfTab(tabId: number) {
    return getMarketsByGroup(this.markets, tabId);
  }

  /** What the race card has on a runner. */
  getRaceSelectionByName(name: string): SelectionModel | undefined {
    const wanted = name.toLowerCase();
    return this.upcomingRace.selections.find((selection) => selection.name.toLowerCase() === wanted);
  }

  readonly retry = (): void => this.feed.retry();

  readonly toggleGameStatisticsTab = (): void => {
    this.isGameStatisticsTabOpen = !this.isGameStatisticsTabOpen;
    this.notifyListeners();
  };

  updateMarketSearch(text: string): void {
    this.marketSearch = text;
    this.notifyListeners();
  }

  /**
   * Takes the game from the list that shows it, until its own answer is here: list and page must tell of a goal
   * together.
   */
  private followList(): void {
    const list = findListWith(this.gameId);
    if (!list) return;
    this.game = list.game(this.gameId);
    const take = () => {
      const game = list.game(this.gameId);
      if (!game || game === this.game) return;
      this.game = game;
      this.notifyListeners();
    };
    // Nobody is told when a list closes.
    const lock = () => {
      if (!this.game || this.game.isBlocked || list.game(this.gameId)) return;
      this.game = { ...this.game, isBlocked: true };
      this.notifyListeners();
    };
    const ends = [this.own(list.addListener(take)), this.every(OLD_MS, lock)];
    this.leaveList = () => {
      for (const end of ends) end();
    };
  }

  private takeNews(): void {
    if (this.isWhole) this.leaveList();
    this.game = this.feed.game(this.gameId) ?? this.game;
    if (this.isMissing !== (this.absence !== null)) {
      this.absence = this.isMissing ? {} : null;
      this.hasResult = this.isAwaited = false;
      this.nextId = null;
      if (this.isMissing && this.game) void this.follow(this.game);
    }
    this.notifyListeners();
    if (this.openInBetBuilder && this.isWhole) {
      this.openInBetBuilder = false;
      void this.betBuilder.setEnabled(true);
    }
    void this.betBuilder.follow();
    void this.fetchRaceCard();
  }

  /**
   * What becomes of a game that has left the line. A match mostly does so before its last point is told there: until
   * there is a result the page shows no score.
   */
  private async follow(game: GameCardModel): Promise<void> {
    this.isAwaited = true;
    this.game = { ...game, isBlocked: true };
    const back = pause(BACK_MS);
    const { absence } = this;
    const hasLeft = () => this.absence === absence && !this.isDisposed;
    for (let tries = RESULT_TRIES; hasLeft(); tries--) {
      const results = hasBegun(game) ? await fetchResults(this.orbel, [this.gameId]) : null;
      const result = results?.get(this.gameId) ?? '';
      if (!result) await back;
      const nextId = await findAgain(this.orbel, game);
      if (!hasLeft()) return;
      const [, score1 = '', score2 = ''] = /^\s*([\d/.]+)\s*[:-]\s*([\d/.]+)/.exec(result) ?? [];
      this.isAwaited = false;
      this.nextId = nextId;
      this.hasResult = result !== '';
      this.game = { ...game, score1, score2, stats: {} };
      this.notifyListeners();
      if (result || nextId || tries <= 1) return;
      await pause(RESULT_MS);
    }
  }

  /** Fetched once: the race card doesn't change with the prices. */
  private async fetchRaceCard(): Promise<void> {
    if (this.hasAskedForCard || !this.game || !hasRaceCard(this.game.sportId)) return;
    this.hasAskedForCard = true;
    this.upcomingRace = await keepTrying(async () => {
      const card = this.isDisposed ? NO_RACE_CARD : await fetchGameInfo(this.gameId);
      if (!card) throw new Error('the race card is missing');
      return card;
    });
    this.notifyListeners();
  }
}

export const newGameView = (gameId: number, choice: GameChoice): GameViewProvider =>
  new GameViewProvider(OrbelSocket, gameId, locator.get(CouponProvider), choice);
