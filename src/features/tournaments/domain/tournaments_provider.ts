import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { OF_PLAYER } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import { version } from '@/core/version';
import { Debounce } from '@/values/debounce';
import { ProductTypeId, type TournamentModel } from './tournament_model';
import { TournamentsAnswer, type TournamentsOf } from './tournaments_answer';
import {
  checkListWithFilters,
  DEFAULT_FILTER,
  type TournamentsFilterModel,
  wantedStages,
} from './tournaments_filter';
import { fetchTournamentsListQuery } from './tournaments_queries';

/** The back-end is asked only after a pause: players tap several chips in a row. */
const PAUSE_MS = 600;

/** The tournaments of one product, and what the player wants to see of them. */
export abstract class BaseTournamentsProvider extends ChangeNotifier {
  filters: TournamentsFilterModel;
  /** All that the back-end has given for the chosen stages. */
  readonly answer: TournamentsAnswer;
  /** Other tournaments are on their way: those that are shown don't belong to the choice. */
  isChanging = false;
  private change = 0;
  private readonly pause = this.own(new Debounce(PAUSE_MS));
  private shown: readonly TournamentModel[] = [];
  private shownOf: unknown[] = [];

  constructor(
    orbel: Orbel,
    product: ProductTypeId,
    private readonly rid: string,
    of?: TournamentsOf,
  ) {
    super();
    this.filters = TabStore.get(this.key, DEFAULT_FILTER);
    const request = () => fetchTournamentsListQuery({ product, stages: wantedStages(this.filters) }, rid);
    this.answer = this.handOn(this.own(new TournamentsAnswer(orbel, request, product, of)));
  }

  /** The tournaments that pass the filters: one and the same list until something changes. */
  get tournaments(): readonly TournamentModel[] {
    const of = [this.answer.data, this.filters];
    if (of.some((part, i) => part !== this.shownOf[i])) {
      this.shown = checkListWithFilters(this.answer.data ?? [], this.filters);
      this.shownOf = of;
    }
    return this.shown;
  }

  /** Where a reload finds the filters again. */
  private get key(): string {
    return `${OF_PLAYER}filter.${version}.${this.rid}`;
  }

  applyFilters(filters: TournamentsFilterModel): void {
    const isSame = String(wantedStages(filters)) === String(wantedStages(this.filters));
    this.filters = filters;
    TabStore.set(this.key, filters);
    if (!isSame) {
      this.isChanging = true;
      const change = ++this.change;
      this.pause.start(async () => {
        await this.answer.renew();
        if (change !== this.change) return;
        this.isChanging = false;
        this.notifyListeners();
      });
    }
    this.notifyListeners();
  }
}

export class CasinoTournamentsProvider extends BaseTournamentsProvider {}
export class SportTournamentsProvider extends BaseTournamentsProvider {}

const { casino, sport } = ProductTypeId;
locator.register(
  CasinoTournamentsProvider,
  () => new CasinoTournamentsProvider(OrbelSocket, casino, 'GET_CASINO_TOURNAMENT_LIST'),
  'player',
);
locator.register(
  SportTournamentsProvider,
  () => new SportTournamentsProvider(OrbelSocket, sport, 'GET_SPORT_TOURNAMENT_LIST'),
  'player',
);
