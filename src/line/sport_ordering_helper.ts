import { asInt, asList, isMap } from '@/core/json';
import { locator } from '@/core/locator';
import { log } from '@/core/log';
import { ChangeNotifier } from '@/core/notifier';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { SportModel } from './sport_model';

export interface UserSportOrderingModel {
  sportId: number;
  order: number;
}

const isOrdering = (value: unknown) => isMap(value) && Number.isInteger(value.SportId);

function readOrdering({ data }: CustomOrbelAnswer): UserSportOrderingModel[] {
  const details = asList(data.details).filter(isMap);
  const usable = details.filter(isOrdering);
  if (usable.length < details.length) log('SportOrderingHelper', 'skipped entries without a sport');
  return usable.map((entry) => ({
    sportId: asInt(entry.SportId),
    order: asInt(entry.Order ?? entry.order),
  }));
}

/** The player's own order of sports. Whoever logs in asks for it; here it is heard and applied. */
export class SportOrderingHelper extends ChangeNotifier {
  /** Empty: the back-end's order holds. */
  userOrdering: readonly UserSportOrderingModel[] = [];

  constructor(orbel: Orbel) {
    super();
    this.own(orbel.channelStream.subscribe((answer) => this.receive(answer)));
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

  private receive(answer: CustomOrbelAnswer): void {
    if (answer.rid !== 'get_user_sport_order' || answer.error) return;
    this.userOrdering = readOrdering(answer);
    this.notifyListeners();
  }
}

// It hears the player's order whenever that comes.
locator.register(SportOrderingHelper, () => new SportOrderingHelper(OrbelSocket), {
  eager: true,
  ofPlayer: true,
});
