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
export class NextRacesProvider extends GamesProvider {
  constructor(
    orbel: Orbel,
    type: RacingTypeEnum,
    readonly ids: readonly number[],
  ) {
    super(orbel);
    if (ids.length > 0) this.feed.open(HorseRacingQuery.upcomingRaces(type, ids));
  }

  /** By time alone: a meeting comes up again when others race in between. */
  protected override divide(races: Races): SliversGameCardModel[] {
    return sortListForSliversByFavoriteId(races);
  }
}

/** The coming races of horses or greyhounds. */
export class HorseRacingProvider extends ChangeNotifier {
  /** Shown until the next few are here, so that no race that starts empties the list. */
  next: NextRacesProvider;
  private incoming: NextRacesProvider | undefined;
  private readonly feed: LineFeed;
  private readonly sort = forLatest(sortByStart);

  constructor(
    private readonly orbel: Orbel,
    private readonly type: RacingTypeEnum,
  ) {
    super();
    this.next = new NextRacesProvider(orbel, type, []);
    this.feed = this.own(new LineFeed(orbel));
    this.own(this.feed.addListener(() => this.onRaces()));
    this.own(() => {
      this.next.dispose();
      this.incoming?.dispose();
    });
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
    const ids = this.races.slice(0, NEXT_COUNT).map(({ id }) => id);
    if (String(ids) !== String((this.incoming ?? this.next).ids)) this.follow(ids);
    this.notifyListeners();
  }

  private follow(ids: readonly number[]): void {
    this.incoming?.dispose();
    const incoming = new NextRacesProvider(this.orbel, this.type, ids);
    this.incoming = incoming;
    const take = () => {
      if (this.incoming !== incoming || incoming.status === 'loading') return;
      this.incoming = undefined;
      this.next.dispose();
      this.next = incoming;
      this.notifyListeners();
    };
    incoming.addListener(take);
  }
}

export const newHorseRacing = (type: RacingTypeEnum): HorseRacingProvider =>
  new HorseRacingProvider(OrbelSocket, type);
