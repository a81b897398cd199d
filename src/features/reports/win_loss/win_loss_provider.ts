import { UserProvider } from '@/account/user_provider';
import { asMap, asNumber } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { clockShift, now, onOwnClock } from '@/core/time/now';
import { TimeSystem } from '@/core/time/time_system';
import { rangeOf } from '@/navigation/history/periods';
import { MainNavigator } from '@/navigation/main_navigator';

export interface UserSportActivityModel {
  totalSportStake: number;
  totalSportWin: number;
  totalSportReturnAmount: number;
  profit: number;
}

const FIRST_DAY = new Date(2000, 0, 1);

function readDay(text: string): Date | null {
  try {
    return onOwnClock(TimeSystem.parseUtc(text).getTime());
  } catch {
    return null;
  }
}

/** What the player has staked and won in sports, from one day to another. */
export class WinLossProvider extends ChangeNotifier {
  startDate = onOwnClock(now());
  endDate = this.startDate;
  readonly activity: KeptAnswer<UserSportActivityModel>;
  private registeredAt = '';

  constructor(
    orbel: Orbel,
    private readonly user: Pick<UserProvider, 'userModel' | 'addListener'>,
  ) {
    super();
    this.activity = this.own(
      new KeptAnswer(
        orbel,
        () => {
          const { start, end } = rangeOf(this.startDate, this.endDate);
          return {
            command: 'get_client_sport_activity',
            params: { from_date: start, to_date: end },
            rid: 'GET_CLIENT_SPORT_ACTIVITY',
          };
        },
        ({ details }) => {
          const map = asMap(details);
          return {
            totalSportStake: asNumber(map.TotalSportStake),
            totalSportWin: asNumber(map.TotalSportWin),
            totalSportReturnAmount: asNumber(map.TotalSportReturnAmount),
            profit: asNumber(map.Profit),
          };
        },
      ),
    );
    this.syncUserRegistrationDate();
    this.own(user.addListener(() => this.syncUserRegistrationDate()));
    // Until the time is known, days are reckoned by the device's clock.
    this.own(
      clockShift.addListener(() => {
        this.registeredAt = '';
        this.syncUserRegistrationDate();
      }),
    );
  }

  pickStartDate = async (): Promise<void> => {
    const day = await MainNavigator.showAppDatePicker(FIRST_DAY, this.startDate, this.endDate);
    if (day) this.show(day, this.endDate);
  };

  pickEndDate = async (): Promise<void> => {
    const today = onOwnClock(now());
    const day = await MainNavigator.showAppDatePicker(this.startDate, this.endDate, today);
    if (day) this.show(this.startDate, day);
  };

  /** Once for each date: the record changes with every bet, and the player may have named another day meanwhile. */
  private syncUserRegistrationDate(): void {
    const { regDate } = this.user.userModel;
    if (regDate === this.registeredAt) return;
    this.registeredAt = regDate;
    const day = readDay(regDate);
    if (day) this.show(day, new Date(Math.max(Number(day), Number(this.endDate))));
  }

  private show(startDate: Date, endDate: Date): void {
    this.startDate = startDate;
    this.endDate = endDate;
    this.notifyListeners();
    void this.activity.renew();
  }
}

locator.register(WinLossProvider, () => new WinLossProvider(OrbelSocket, locator.get(UserProvider)), 'page');
