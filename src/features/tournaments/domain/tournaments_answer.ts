import { UserProvider } from '@/account/user_provider';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import type { JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { demandSome, readEach } from '@/core/map_parsing';
import type { ChangeNotifier } from '@/core/notifier';
import { onChangeOf } from '@/core/on_change_of';
import { EndingAnswer } from '@/core/orbel/ending_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import type { OrbelRequest } from '@/core/orbel/queries';
import { TournamentJoins } from './tournament_joins';
import { type ProductTypeId, readTournament, type TournamentModel } from './tournament_model';

const PERIOD_MS = 30_000;

/** Asked for anew every half minute while somebody looks at it, or less often where `isDue` says so. */
export class PolledAnswer<T> extends EndingAnswer<T> {
  constructor(
    orbel: Orbel,
    request: OrbelRequest | (() => OrbelRequest | null),
    read: (data: JsonMap) => T | null,
    isDue = () => true,
    endsOf: (data: T) => readonly number[] = () => [],
  ) {
    super(orbel, request, read, endsOf);
    let isLate = false;
    const refresh = () => {
      isLate = document.hidden;
      if (!isLate && this.isHeard && isDue()) this.poll();
    };
    this.every(PERIOD_MS, refresh);
    this.own(AppLifecycle.onResume(() => isLate && refresh()));
  }

  /** Has it asked for anew after a login, and after joining a tournament. */
  follow({ user, joins }: TournamentsOf): void {
    const renew = () => this.growOld();
    this.own(onChangeOf(user, () => user.isLoggedIn, renew));
    this.own(onChangeOf(joins, () => joins.count, renew));
  }
}

/** What tournaments depend on beside the back-end. */
export interface TournamentsOf {
  user: ChangeNotifier & { isLoggedIn: boolean };
  joins: Pick<TournamentJoins, 'addListener' | 'count' | 'compare'>;
}

export const ofPlayer = (): TournamentsOf => ({
  user: locator.get(UserProvider),
  joins: locator.get(TournamentJoins),
});

/** The moments at which the button to join comes or goes. */
const momentsOf = (all: readonly TournamentModel[]): readonly number[] =>
  all.flatMap((one) => [one.registrationStartDate, one.registrationEndDate, one.startDate, one.endDate]);

/** Tournaments as the back-end lists them to this player. */
export class TournamentsAnswer extends PolledAnswer<readonly TournamentModel[]> {
  constructor(
    orbel: Orbel,
    request: OrbelRequest | (() => OrbelRequest | null),
    product: ProductTypeId,
    of: TournamentsOf = ofPlayer(),
    choose: (all: readonly TournamentModel[]) => readonly TournamentModel[] | null = (all) => all,
  ) {
    const read = ({ result }: JsonMap) => {
      const all = demandSome(result, readEach('tournaments', result, readTournament(product)));
      of.joins.compare(all);
      return choose(all);
    };
    super(orbel, request, read, undefined, momentsOf);
    this.follow(of);
  }
}
