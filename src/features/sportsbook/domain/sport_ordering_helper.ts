import { UserProvider } from '@/account/user_provider';
import { afterFirstPrice } from '@/core/first_price';
import { locator } from '@/core/locator';
import { log } from '@/core/log';
import { ChangeNotifier } from '@/core/notifier';
import type { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { OF_PLAYER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';
import type { SportModel } from '@/line/sport_model';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import type { SportPlaces } from '../data/sport_order';

/** The order as it was the last time: a start knows at once which sport is the player's first. */
const KEPT = `${OF_PLAYER}sport_order`;
/** The bars in which the first sport opens by itself. */
const BARS = ['liveIndex', 'livePageIndex', 'prematchIndex'] as const;

/** The player's own order of sports. */
export class SportOrderingHelper extends ChangeNotifier {
  /** Empty: the back-end's order holds. */
  private places: SportPlaces = Store.get<SportPlaces>(KEPT, {});
  private answer?: KeptAnswer<SportPlaces>;
  private asked = 0;

  constructor(
    private readonly orbel: Orbel,
    private readonly user: Pick<UserProvider, 'isLoggedIn' | 'events'>,
  ) {
    super();
    const ask = () => void this.ask().catch((error) => log('sport order', 'it stays as it was', error));
    this.own(user.events.subscribe(({ type }) => type === 'loggedIn' && ask()));
    ask();
  }

  private async ask(): Promise<void> {
    if (!this.user.isLoggedIn) return;
    const number = ++this.asked;
    await afterFirstPrice();
    const { newSportOrder } = await import('../data/sport_order');
    // A login that is restored at the start is told while this waits.
    if (this.isDisposed || number !== this.asked) return;
    if (!this.answer) {
      const answer = this.own(newSportOrder(this.orbel));
      this.own(answer.addListener(() => answer.data && this.follow(answer.data)));
      this.answer = answer;
    }
    await this.answer.load();
  }

  private follow(places: SportPlaces): void {
    if (JSON.stringify(places) === JSON.stringify(this.places)) return;
    this.places = places;
    Store.set(KEPT, places);
    // A sport that was open only because it stood first gives way to the one that does so now.
    for (const bar of BARS) {
      if (NavigationValueNotifier[bar].value.isUsual) NavigationValueNotifier.setValue(bar);
    }
    this.notifyListeners();
  }

  /** The sports in the player's order, numbered by it; those that the player never ordered come last. */
  applyOrdering<T extends SportModel>(sports: readonly T[]): readonly T[] {
    if (Object.keys(this.places).length === 0) return sports;
    const placeOf = ({ id }: T) => this.places[id] ?? Number.POSITIVE_INFINITY;
    return [...sports]
      .sort((a, b) => {
        // Two infinities differ by NaN, which counts as no difference.
        const byPlayer = placeOf(a) - placeOf(b);
        return byPlayer || a.order - b.order || Number(a.alias > b.alias) - Number(a.alias < b.alias);
      })
      .map((sport, index) => ({ ...sport, order: index + 1 }));
  }
}

locator.register(
  SportOrderingHelper,
  () => new SportOrderingHelper(OrbelSocket, locator.get(UserProvider)),
  'player',
);
