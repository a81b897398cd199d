import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { GamesProvider } from '@/features/sportsbook/shared/games_provider';
import type { GameHeadModel } from '@/line/game_card_model';
import { type SliversGameCardModel, sortByStart, sortListForSliversByFavoriteId } from '@/line/game_sections';
import { forLatest } from '@/line/keep_equal';
import { LineFeed, type LineStatus } from '@/line/line_feed';
import { HorseRacingQuery, type RacingTypeEnum } from './racing_query';

type Races = readonly GameHeadModel[];

const NEXT_COUNT = 5;

/** The races that start next, with the prices of their best runners. */
class NextRacesProvider extends GamesProvider {
  private ids = '';

  constructor(
    orbel: Orbel,
    private readonly type: RacingTypeEnum,
  ) {
    super(orbel);
  }

  /** No race that starts empties the list: it stays until the next few are here. */
  follow(ids: readonly number[]): void {
    if (String(ids) === this.ids) return;
    this.ids = String(ids);
    if (ids.length > 0) this.feed.change(HorseRacingQuery.upcomingRaces(this.type, ids));
    else this.feed.close();
  }

  /** By time alone: a meeting comes up again when others race in between. */
  protected override divide(races: Races): SliversGameCardModel[] {
    return sortListForSliversByFavoriteId(races);
  }
}

/** The coming races of horses or greyhounds. */
export class HorseRacingProvider extends ChangeNotifier {
  readonly next: NextRacesProvider;
  private readonly feed: LineFeed;
  private readonly sort = forLatest(sortByStart);

  constructor(orbel: Orbel, type: RacingTypeEnum) {
    super();
    this.next = this.own(new NextRacesProvider(orbel, type));
    this.feed = this.own(new LineFeed(orbel));
    this.own(this.feed.addListener(() => this.onRaces()));
    this.feed.open(HorseRacingQuery.racingGames(type));
  }

  get status(): LineStatus {
    return this.feed.status;
  }

  /** The next one first. */
  get races(): Races {
    return this.sort(this.feed.games);
  }

  readonly retry = (): void => this.feed.retry();

  private onRaces(): void {
    this.next.follow(this.races.slice(0, NEXT_COUNT).map(({ id }) => id));
    this.notifyListeners();
  }
}

export const newHorseRacing = (type: RacingTypeEnum): HorseRacingProvider =>
  new HorseRacingProvider(OrbelSocket, type);
