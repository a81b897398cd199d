import { tr } from '@/core/language/tr';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { keepEqual } from '@/line/keep_equal';
import type { LineStatus } from '@/line/line_feed';
import { MainNavigator } from '@/navigation/main_navigator';
import { askForExpress, BettingMateQueries, type BettingMateRecommendationModel } from '../data/assistant';
import type { MateAdvice } from './mate_advice';
import { MateGames, type MateLeg, totalOddsOf } from './mate_games';

type Recommendations = readonly BettingMateRecommendationModel[];

const NONE: Recommendations = [];
const NO_LEGS: readonly MateLeg[] = [];
const LEAST_LEGS = 2;

/** One bet of several selections, which players can change to their liking. */
export class BettingMateMultipleProvider extends ChangeNotifier {
  isExpanded = false;
  /** The assistant is looking for other selections. */
  isRefreshing = false;
  /** Why the latest search has found nothing. */
  problem = '';
  legs = NO_LEGS;
  /** The bet as the player has changed it; null while it is as it was proposed. */
  private changed: Recommendations | null = null;
  private readonly games: MateGames;

  constructor(
    private readonly orbel: Orbel,
    private readonly advice: MateAdvice,
  ) {
    super();
    this.games = this.own(new MateGames(orbel));
    this.whileHeard(this.games.use);
    for (const source of [advice, this.games]) this.own(source.addListener(() => this.sync()));
    this.sync();
  }

  get status(): LineStatus {
    return this.proposed.length ? this.games.status : this.advice.status;
  }

  get totalOdds(): number {
    return totalOddsOf(this.legs);
  }

  readonly retry = (): void => {
    if (this.advice.status === 'error') void this.advice.load();
    else this.games.retry();
  };

  readonly toggleMultiExpanded = (isExpanded: boolean): void => {
    this.isExpanded = isExpanded;
    this.notifyListeners();
  };

  /** A player who comes back to the tab finds the bet as it was proposed. */
  restoreInitialExpressGroup(): void {
    this.isExpanded = false;
    this.changed = null;
    this.problem = '';
    this.sync();
  }

  readonly removeMultiEvent = (gameId: number): void => {
    if (this.legs.length <= LEAST_LEGS) {
      return MainNavigator.showToast(tr('BETTING_MATE.MULTI.MIN_EVENTS_REQUIRED'), { type: 'warning' });
    }
    this.changed = this.current.filter((one) => one.gameId !== gameId);
    this.sync();
  };

  readonly appendMultiEvent = () => this.refresh({ count: 1 });
  readonly refreshMultiEvent = (gameId: number) => this.refresh({ count: 1, without: [gameId] });
  readonly replaceMultiBet = () =>
    this.refresh({ count: this.current.length, without: this.current.map(({ gameId }) => gameId) });

  private get proposed(): Recommendations {
    return this.advice.data?.find(({ isExpress }) => isExpress)?.recommendations ?? NONE;
  }

  private get current(): Recommendations {
    return this.changed ?? this.proposed;
  }

  /** Asks the assistant to change the bet. The answer is the whole bet; without a good one the old bet stays. */
  private async refresh(wish: { count: number; without?: readonly number[] }): Promise<void> {
    if (this.isRefreshing) return;
    this.isRefreshing = true;
    this.problem = '';
    this.notifyListeners();
    const before = this.current;
    const games = before.map(({ gameId }) => gameId);
    const request = BettingMateQueries.addRefreshRecommendations(games, wish);
    const { found, problem } = await askForExpress(this.orbel, request);
    if (this.isDisposed) return;
    this.isRefreshing = false;
    this.problem = problem;
    // The player may have gone back to the proposed bet meanwhile.
    if (found.length && before === this.current) this.changed = found;
    this.sync();
  }

  protected override onHeard(): void {
    super.onHeard();
    this.wantMore();
  }

  private wantMore(): void {
    const isUsedUp = !this.changed && this.legs.length < LEAST_LEGS;
    if (isUsedUp && this.isHeard && !this.games.isWaiting) this.advice.wantMore();
  }

  private sync(): void {
    this.games.follow(this.current);
    const shown = this.legs.map(({ recommendation }) => recommendation);
    const kept = shown.filter((one) => this.current.includes(one));
    if (this.isExpanded) this.problem = this.games.tellGone(kept) || this.problem;
    // While other selections are on their way, the line still tells of the former ones.
    if (!this.games.isChanging) this.legs = keepEqual(this.legs, this.games.legsOf(this.current));
    this.wantMore();
    this.notifyListeners();
  }
}
