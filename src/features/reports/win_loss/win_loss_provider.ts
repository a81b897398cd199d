/*
 * Asks for a player's sports totals over a period and keeps that period. The filter of `activity`
 * is the one place where the days live: the getters read it, and both the pickers and the
 * registration date write it through `setSelectedFilter`. The period starts as today, grows to
 * reach back to the registration as soon as that date can be read, and follows changes of the user
 * and of the clock. Once the player has picked a day, `isChosen` stops these automatic changes.
 */
import { UserProvider } from '@/account/user_provider';
import { asMap, asNumber, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { FilteredAnswer } from '@/core/orbel/filtered_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { clockShift, now, onOwnClock } from '@/core/time/now';
import { readMoment } from '@/core/time/time_system';
import { rangeOf } from '@/navigation/history/periods';
import { MainNavigator } from '@/navigation/main_navigator';

export interface UserSportActivityModel {
  totalSportStake: number;
  totalSportWin: number;
  totalSportReturnAmount: number;
  profit: number;
}

/**
 * The earliest day that the picker of the start offers. Months count from 0, so this is the first
 * of January.
 */
const FIRST_DAY = new Date(2000, 0, 1);

interface Days {
  startDate: Date;
  endDate: Date;
  /** The player has named these days. */
  isChosen?: true;
}

/**
 * `rangeOf` turns the two days into the bounds that are sent. It is handed to `FilteredAnswer` as
 * a function, so the request is made from a filter and never from fields of the provider.
 */
function request({ startDate, endDate }: Days): OrbelRequest {
  const { start, end } = rangeOf(startDate, endDate);
  return {
    command: 'get_client_sport_activity',
    params: { from_date: start, to_date: end },
    rid: 'GET_CLIENT_SPORT_ACTIVITY',
  };
}

function readActivity({ details }: JsonMap): UserSportActivityModel {
  const map = asMap(details);
  return {
    totalSportStake: asNumber(map.TotalSportStake),
    totalSportWin: asNumber(map.TotalSportWin),
    totalSportReturnAmount: asNumber(map.TotalSportReturnAmount),
    profit: asNumber(map.Profit),
  };
}

/** What the player has staked and won in sports, from one day to another. */
export class WinLossProvider extends ChangeNotifier {
  readonly activity: FilteredAnswer<Days, UserSportActivityModel>;
  /**
   * The registration date that was last put into the filter, as the text it came in. It keeps
   * other changes of the user from setting the same period again.
   */
  private registeredAt = '';

  constructor(
    orbel: Orbel,
    private readonly user: Pick<UserProvider, 'userModel' | 'addListener'>,
  ) {
    super();
    // Stands in for both days until the date of registration can be read.
    const today = onOwnClock(now());
    this.activity = this.handOn(
      this.own(
        new FilteredAnswer<Days, UserSportActivityModel>(
          orbel,
          { startDate: today, endDate: today },
          request,
          readActivity,
          'activity',
          true,
        ),
      ),
    );
    // Has to come after `activity` is set, since it reads and writes its filter. The user may be
    // known already, and the listener below would tell only of later changes.
    this.syncUserRegistrationDate();
    this.own(user.addListener(() => this.syncUserRegistrationDate()));
    // By the corrected clock, the player may have registered on another day, and a new day is in the period, too.
    this.own(
      clockShift.addListener(() => {
        // Without this the unchanged `regDate` would look as if it had been dealt with, and the
        // period would stay that of the old clock.
        this.registeredAt = '';
        this.syncUserRegistrationDate();
      }),
    );
  }

  get startDate(): Date {
    return this.activity.selectedFilter.startDate;
  }

  get endDate(): Date {
    return this.activity.selectedFilter.endDate;
  }

  pickStartDate = async (): Promise<void> => {
    // The current end is the last day on offer, as the current start is the first one in
    // `pickEndDate`. So the two days can't change places.
    const day = await MainNavigator.showAppDatePicker(FIRST_DAY, this.startDate, this.endDate);
    if (day) this.choose(day, this.endDate);
  };

  pickEndDate = async (): Promise<void> => {
    const today = onOwnClock(now());
    const day = await MainNavigator.showAppDatePicker(this.startDate, this.endDate, today);
    if (day) this.choose(this.startDate, day);
  };

  /** From the day of the registration to today, as long as the player has named no other days. */
  private syncUserRegistrationDate(): void {
    const { regDate } = this.user.userModel;
    // The check for `isChosen` also holds after `registeredAt` was emptied, so a corrected clock
    // leaves the player's own days alone.
    if (regDate === this.registeredAt || this.activity.selectedFilter.isChosen) return;
    this.registeredAt = regDate;
    const joined = readMoment(regDate);
    if (joined === null) return;
    const startDate = onOwnClock(joined);
    // The end is never before the start. If the clock is behind and the registration seems to lie
    // in the future, the period is that one moment.
    const endDate = new Date(Math.max(Number(startDate), Number(onOwnClock(now()))));
    void this.activity.setSelectedFilter({ startDate, endDate });
  }

  /**
   * Picking one day marks both as chosen, the untouched one with the value it has at that time.
   */
  private choose(startDate: Date, endDate: Date): void {
    void this.activity.setSelectedFilter({ startDate, endDate, isChosen: true });
  }
}

locator.register(WinLossProvider, () => new WinLossProvider(OrbelSocket, locator.get(UserProvider)), 'page');
