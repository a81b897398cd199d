import { BetPlacement } from '@/bets/placing/bet_placement';
import { STARTING_PRICE } from '@/components/odds/odd_text';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { getOddFormatCode } from '@/core/preferences/get_odds_format_code';
import { followBets, sayOutcome } from '@/features/coupon/shared/say_outcome';
import type { EventModel } from '@/line/event_model';
import { MainNavigator } from '@/navigation/main_navigator';
import {
  type ForecastPicks,
  type ForecastType,
  getForecastBetType,
  NO_PICKS,
  pickedIds,
  pickRunner,
  type RacingForecastBetType,
  withoutNonRunners,
} from './forecast_picks';

/** The runners picked for a forecast of one race, and the bet on them. */
export class RacingForecastProvider extends ChangeNotifier {
  isPlacing = false;
  /** The picks of a bet that may have been placed: nobody knows yet what became of it. */
  sent: ForecastPicks | null = null;
  /** Also of runners that have left the line. */
  private readonly names = new Map<number, string>();

  constructor(
    readonly type: ForecastType,
    public picks: ForecastPicks = NO_PICKS,
  ) {
    super();
  }

  eventSelected(id: number, column: RacingForecastBetType): void {
    if (this.isPlacing) return;
    this.picks = pickRunner(this.picks, id, column);
    this.notifyListeners();
  }

  readonly nameOf = (id: number): string => this.names.get(id) ?? '';

  /** To be called with all runners whenever one of them changes. */
  dropNonRunners(runners: readonly EventModel[]): void {
    for (const { id, name } of runners) this.names.set(id, name);
    const picks = withoutNonRunners(this.picks, runners);
    if (picks === this.picks) return;
    const left = pickedIds(picks);
    const gone = pickedIds(this.picks).filter((id) => !left.includes(id));
    this.picks = picks;
    this.notifyListeners();
    const name = gone.map(this.nameOf).filter(Boolean).join(', ');
    // A runner that left the line while the page was reloaded has no name any more.
    if (!name) return;
    MainNavigator.showToast(tr('GAME_VIEW.RUNNER_WITHDRAWN', { name }), { type: 'warning' });
  }

  /** `amount`: the stake of all combinations together. */
  async placeBet(amount: number): Promise<void> {
    if (this.isPlacing) return;
    const setPlacing = (isPlacing: boolean) => {
      this.isPlacing = isPlacing;
      this.notifyListeners();
    };
    const { picks } = this;
    const placement = locator.get(BetPlacement);
    // While another bet is on its way, this one doesn't leave.
    if (!placement.placement) this.sent = picks;
    setPlacing(true);
    const request = {
      command: 'do_bet',
      params: {
        amount,
        bets: pickedIds(picks).map((event_id) => ({ event_id, price: STARTING_PRICE })),
        each_way: false,
        mode: 2,
        odd_type: getOddFormatCode(),
        source: 'betting',
        type: getForecastBetType(this.type, picks).type,
      },
      rid: 'RACING_FORECAST_DO_BET',
    };
    // While the bet is being looked up, perhaps until another wallet is left again, the player isn't held.
    const outcome = await followBets(placement.placeBy(request), () => setPlacing(false));
    if (outcome.result === 'placed' && this.picks === picks) this.picks = NO_PICKS;
    if (outcome.result !== 'busy') this.sent = null;
    setPlacing(false);
    sayOutcome(outcome, tr('COUPON.BET_ACCEPTED'));
  }
}
