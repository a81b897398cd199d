import { asInt, asMap, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { Store } from '@/core/storage/store';
import { now } from '@/core/time/now';

const RateAppConfig = {
  /** `map`: the edition's wishes, by platform. */
  fromMap(map: JsonMap) {
    const own = asMap(map.android);
    return {
      minDays: asInt(own.min_days, 7),
      remindDays: asInt(own.remind_days, 7),
      minLaunches: asInt(own.min_launches),
      remindLaunches: asInt(own.remind_launches),
    };
  },
};

const KEY = 'rate_app';
const VERSION_KEY = 'RATE_APP_VERSION';
const DAY_MS = 86_400_000;

/**
 * Whether a player may be asked what they think of the client. No page asks yet: this counts for the one that will.
 */
export class RateAppProvider extends ChangeNotifier {
  private readonly config;
  private state: { since: number; launches: number; isPostponed: boolean; isAnswered: boolean };

  constructor(map: JsonMap = {}, version: string = import.meta.env.APP_VERSION) {
    super();
    this.config = RateAppConfig.fromMap(map);
    const kept = Store.get(KEY, { since: now(), launches: 0, isPostponed: false, isAnswered: false });
    // After an update the player may be asked again.
    const isNew = Store.get(VERSION_KEY, version) !== version;
    this.state = { ...kept, launches: kept.launches + 1, isAnswered: kept.isAnswered && !isNew };
    Store.set(KEY, this.state);
    Store.set(VERSION_KEY, version);
  }

  get shouldOpen(): boolean {
    const { minDays, minLaunches, remindDays, remindLaunches } = this.config;
    const { since, launches, isPostponed, isAnswered } = this.state;
    const days = minDays + (isPostponed ? remindDays : 0);
    const least = minLaunches + (isPostponed ? remindLaunches : 0);
    return !isAnswered && now() - since >= days * DAY_MS && launches >= least;
  }

  /** Called when the player has rated the client, doesn't want to, or wants to be asked another time. */
  answer(isPostponed: boolean): void {
    this.state = { ...this.state, isPostponed, isAnswered: !isPostponed };
    Store.set(KEY, this.state);
    this.notifyListeners();
  }
}

locator.register(RateAppProvider, () => new RateAppProvider(), 'client', { eager: true });
