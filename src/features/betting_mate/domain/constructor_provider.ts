import { getCalculatedWin } from '@/bets/figures/tax';
import { PartnerConfig } from '@/core/config/partner_config';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OddsFormatProvider } from '@/core/preferences/odds_format_provider';
import { moneyText } from '@/core/session/session_currency';
import { SessionUserData } from '@/core/session/session_user_data';
import { OF_PLAYER } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import { keepEqual } from '@/line/keep_equal';
import { MainNavigator } from '@/navigation/main_navigator';
import { round } from '@/values/round';
import { askForExpress, BettingMateQueries, type BettingMateRecommendationModel } from '../data/assistant';
import { clampRange, type Range, rangesFor } from './constraints';
import { MateGames, type MateLeg, totalOddsOf } from './mate_games';

export type FilterMode = 'odds' | 'events';

const TEXTS = 'BETTING_MATE.BET_CONSTRUCTOR';
const NO_LEGS: readonly MateLeg[] = [];
const TYPED = `${OF_PLAYER}betting_mate.typed`;
const NOTHING_TYPED = { betAmountText: '', possibleWinText: '', currency: '' };

/** Finds a bet that wins what the player wants to win. */
export class BettingMateConstructorProvider extends ChangeNotifier {
  betAmountText = '';
  possibleWinText = '';
  filterMode: FilterMode = 'odds';
  /** The assistant is at work, or the line hasn't told yet of what the assistant has found. */
  isLoading = false;
  /** Why the latest search has found nothing. */
  problem = '';
  legs = NO_LEGS;
  private readonly chosen: Record<FilterMode, Range | null> = { odds: null, events: null };
  private found: readonly BettingMateRecommendationModel[] = [];
  /** What the latest search was for. */
  private searched = '';
  private search = 0;
  /** The assistant is being asked. What the line says meanwhile is about what was found before. */
  private isAsking = false;
  private readonly games: MateGames;

  constructor(private readonly orbel: Orbel) {
    super();
    this.games = this.own(new MateGames(orbel));
    this.whileHeard(this.games.use);
    this.own(this.games.addListener(() => this.sync()));
    this.own(SessionUserData.currencyChanges.addListener(() => this.readTyped()));
    this.readTyped();
  }

  get betAmount(): number {
    return Number(this.betAmountText) || 0;
  }

  get possibleWin(): number {
    return Number(this.possibleWinText) || 0;
  }

  get totalOdds(): number {
    return totalOddsOf(this.legs);
  }

  /**
   * The key of a text, and what the bet pays at the present prices, while there are any. As on the slip, the partner's
   * taxes are off it.
   */
  get promise(): { key: string; sum: string } {
    const win = getCalculatedWin({
      odd: this.totalOdds,
      stake: this.betAmount,
      isBonus: false,
      isChain: false,
      maxPayout: 0,
      boostPercent: 0,
      accumulatorBonus: 0,
      sportIds: this.legs.map(({ game }) => game.sportId),
    });
    const isTaxed = (win?.taxAmount ?? 0) > 0 && !win?.fictiveTax;
    const sum = (isTaxed && win?.finalPayout) || win?.possibleWin;
    return {
      key: isTaxed ? 'TAXED_FINAL_PAYOUT' : `${TEXTS}.POSSIBLE_WIN_LABEL`,
      sum: this.totalOdds && sum ? moneyText(sum) : '–',
    };
  }

  get betAmountError(): string {
    if (!this.betAmountText) return '';
    const { minBetStakes } = PartnerConfig;
    if (this.betAmount < minBetStakes)
      return tr(`${TEXTS}.MIN_BET_AMOUNT_ERROR`, { min: moneyText(minBetStakes) });
    const isTooMuch = this.possibleWin > 0 && this.betAmount >= this.possibleWin;
    return isTooMuch || !this.betAmount ? tr(`${TEXTS}.BET_AMOUNT_ERROR`) : '';
  }

  get possibleWinError(): string {
    if (!this.possibleWinText) return '';
    if (!this.possibleWin || (this.betAmount > 0 && this.betAmount >= this.possibleWin))
      return tr(`${TEXTS}.POSSIBLE_WIN_ERROR`);
    const { maxOddForMultipleBet: max } = PartnerConfig;
    if (max <= 0 || this.target <= max) return '';
    const most = locator.get(OddsFormatProvider).getFormattedOdd(max, true);
    return tr(`${TEXTS}.MAX_TOTAL_ODD_ERROR`, { max: most });
  }

  get isValid(): boolean {
    return this.target > 1 && !this.betAmountError && !this.possibleWinError;
  }

  /** Whether a search would ask for something else than the latest one. */
  get canRefresh(): boolean {
    return this.isValid && this.question !== this.searched;
  }

  /** What the slider can be set to. */
  get bounds(): Range {
    return this.boundsOf(this.filterMode);
  }

  get range(): Range {
    return this.rangeOf(this.filterMode);
  }

  updateAmounts(amounts: { betAmountText?: string; possibleWinText?: string }): void {
    const before = this.boundsOf('odds');
    Object.assign(this, amounts);
    const { betAmountText, possibleWinText } = this;
    TabStore.set(TYPED, { betAmountText, possibleWinText, currency: SessionUserData.currency });
    // Another total has other limits, and a choice within the old ones says nothing.
    if (String(before) !== String(this.boundsOf('odds'))) this.chosen.odds = this.chosen.events = null;
    this.notifyListeners();
  }

  readonly setFilterMode = (mode: FilterMode): void => {
    if (mode === this.filterMode) return;
    this.filterMode = mode;
    this.clear();
  };

  readonly setRange = (range: Range): void => {
    this.chosen[this.filterMode] = range;
    this.notifyListeners();
  };

  readonly suggest = async (): Promise<void> => {
    if (!this.isValid || this.isLoading) return;
    const number = ++this.search;
    const [from, to] = this.range;
    const bounds =
      this.filterMode === 'odds'
        ? { min_odd_per_game: from, max_odd_per_game: to }
        : { min_game_count: from, max_game_count: to };
    this.searched = this.question;
    this.isLoading = this.isAsking = true;
    this.problem = '';
    this.notifyListeners();
    const { found, problem } = await askForExpress(
      this.orbel,
      BettingMateQueries.generateRecommendationsByTotalOdd(this.target, bounds),
    );
    // The form has been emptied in the meantime.
    if (this.isDisposed || number !== this.search) return;
    this.isAsking = false;
    this.problem = problem;
    if (problem) {
      this.searched = '';
      this.isLoading = false;
    } else {
      this.found = found;
      this.games.follow(found);
    }
    this.sync();
  };

  readonly removeConstructorEvent = (gameId: number): void => {
    if (this.legs.length < 2) {
      return MainNavigator.showToast(tr(`${TEXTS}.MIN_EVENTS_REQUIRED`), { type: 'warning' });
    }
    this.found = this.found.filter((one) => one.gameId !== gameId);
    this.sync();
  };

  /** Puts what was found away, and keeps what was typed. */
  readonly clear = (): void => {
    this.search++;
    this.found = [];
    this.searched = '';
    this.isLoading = this.isAsking = false;
    this.problem = '';
    this.games.follow([]);
    this.sync();
  };

  resetForm(): void {
    TabStore.delete(TYPED);
    this.betAmountText = this.possibleWinText = '';
    this.chosen.odds = this.chosen.events = null;
    this.clear();
  }

  /** A reload brings back what was typed. In another currency it would be other sums: there, the form is empty. */
  private readTyped(): void {
    const { currency, ...amounts } = TabStore.get(TYPED, NOTHING_TYPED);
    if (currency === SessionUserData.currency) this.updateAmounts(amounts);
    else if (SessionUserData.currency) this.resetForm();
  }

  private get target(): number {
    return this.betAmount > 0 ? round(this.possibleWin / this.betAmount, 8) : 0;
  }

  private get question(): string {
    return JSON.stringify([this.betAmount, this.possibleWin, this.filterMode, this.range]);
  }

  private boundsOf(mode: FilterMode): Range {
    const { maxOddForMultipleBet: max } = PartnerConfig;
    return rangesFor(max > 0 ? Math.min(this.target, max) : this.target)[mode];
  }

  private rangeOf(mode: FilterMode): Range {
    return clampRange(this.chosen[mode], this.boundsOf(mode));
  }

  private sync(): void {
    const { status, isChanging } = this.games;
    if (this.found.length && status !== 'loading' && !isChanging && !this.isAsking) {
      this.isLoading = false;
      const problem = status === 'error' ? tr('DEFUALT_ERRORS.TITLE') : this.games.tellGone(this.found);
      if (problem) {
        this.problem = problem;
        this.found = this.found.filter(this.games.legOf);
        // What is left isn't the bet that was asked for.
        this.searched = '';
        if (!this.found.length) this.games.follow([]);
      }
    }
    if (!isChanging) this.legs = keepEqual(this.legs, this.games.legsOf(this.found));
    this.notifyListeners();
  }
}
