import { tr } from '@/core/language/tr';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { getOddFormatCode } from '@/core/preferences/get_odds_format_code';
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

const STARTING_PRICE = -1;

/** The runners picked for a forecast of one race, and the bet on them. */
export class RacingForecastProvider extends ChangeNotifier {
  picks: ForecastPicks = NO_PICKS;
  isPlacing = false;

  constructor(
    private readonly orbel: Orbel,
    readonly type: ForecastType,
  ) {
    super();
  }

  eventSelected(id: number, column: RacingForecastBetType): void {
    if (this.isPlacing) return;
    this.picks = pickRunner(this.picks, id, column);
    this.notifyListeners();
  }

  dropNonRunners(runners: readonly EventModel[]): void {
    const picks = withoutNonRunners(this.picks, runners);
    if (picks === this.picks) return;
    this.picks = picks;
    this.notifyListeners();
  }

  /** `amount`: of all its combinations together. Sent once: an answer that is lost says nothing of the bet. */
  async placeBet(amount: number): Promise<void> {
    if (this.isPlacing) return;
    this.isPlacing = true;
    this.notifyListeners();
    const answer = await askOrbel(this.orbel, {
      command: 'do_bet',
      params: {
        amount,
        bets: pickedIds(this.picks).map((event_id) => ({ event_id, price: STARTING_PRICE })),
        each_way: false,
        mode: 2,
        odd_type: getOddFormatCode(),
        source: 'betting',
        type: getForecastBetType(this.type, this.picks).type,
      },
      rid: 'RACING_FORECAST_DO_BET',
    });
    this.isPlacing = false;
    const isUnknown = answer.madeUp === 'noAnswer';
    if (!answer.error || isUnknown) this.picks = NO_PICKS;
    this.notifyListeners();
    if (isUnknown) void MainNavigator.showAlert(tr('GAME_VIEW.FORECAST_UNKNOWN'));
    else if (answer.error)
      MainNavigator.showToast(answer.errorText || tr('COUPON.ERROR_TITLE'), { type: 'error' });
    else MainNavigator.showToast(tr('COUPON.BET_ACCEPTED'), { type: 'success' });
  }
}
