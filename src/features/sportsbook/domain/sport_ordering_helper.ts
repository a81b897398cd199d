import { getUserSportOrder } from '@/account/account_queries';
import { UserProvider } from '@/account/user_provider';
import { anInt, asInt, asList, isMap, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { log } from '@/core/log';
import { ChangeNotifier } from '@/core/notifier';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { SportModel } from '@/line/sport_model';

export interface UserSportOrderingModel {
  sportId: number;
  order: number;
}

const isOrdering = (value: unknown) => isMap(value) && anInt(value.SportId) !== undefined;

function readOrdering(data: JsonMap): UserSportOrderingModel[] {
  const details = asList(data.details).filter(isMap);
  const usable = details.filter(isOrdering);
  if (usable.length < details.length) log('SportOrderingHelper', 'skipped entries without a sport');
  return usable.map((entry) => ({
    sportId: asInt(entry.SportId),
    order: asInt(entry.Order ?? entry.order),
  }));
}

/** The player's own order of sports. */
export class SportOrderingHelper extends ChangeNotifier {
  private readonly answer: KeptAnswer<readonly UserSportOrderingModel[]>;

  constructor(orbel: Orbel, user: Pick<UserProvider, 'isLoggedIn' | 'events'>) {
    super();
    const request = () => (user.isLoggedIn ? getUserSportOrder() : null);
    this.answer = this.own(new KeptAnswer(orbel, request, readOrdering));
    this.handOn(this.answer);
    this.own(user.events.subscribe(({ type }) => type === 'loggedIn' && void this.answer.load()));
    void this.answer.load();
  }

  /** Empty: the back-end's order holds. */
  get userOrdering(): readonly UserSportOrderingModel[] {
    return this.answer.data ?? [];
  }

  /** The sports in the player's order, numbered by it; those that the player never ordered come last. */
  applyOrdering<T extends SportModel>(sports: readonly T[]): readonly T[] {
    if (this.userOrdering.length === 0) return sports;
    const places = new Map(this.userOrdering.map(({ sportId, order }) => [sportId, order]));
    const placeOf = ({ id }: T) => places.get(id) ?? Number.POSITIVE_INFINITY;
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
