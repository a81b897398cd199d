import { afterFirstPrice } from '@/core/first_price';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { GamesProvider } from '@/features/sportsbook/shared/games_provider';
import type { GameCardModel, GameHeadModel } from '@/line/game_card_model';
import { type SliversGameCardModel, sortByStart } from '@/line/game_sections';
import { forLatest } from '@/line/keep_equal';
import { LineFeed, type LineStatus } from '@/line/line_feed';
import { sortListForSliversByFavoriteId } from '@/line/more_game_sections';
import { openRacesOf } from '@/line/open_races';
import { fetchGameInfo, NO_RACE_CARD, type UpcomingRaceModel } from '../race_card';
import { HorseRacingQuery, type RacingTypeEnum } from './racing_query';

type Races = readonly GameHeadModel[];

const NEXT_COUNT = 5;

/** The races that start next, with the prices of their best runners. */
class NextRacesProvider extends GamesProvider {
  private ids = '';
  /** The cards by race. Each is fetched once, and after the first prices. */
  private readonly cards = new Map<number, UpcomingRaceModel>();
  private readonly withDistance = new WeakMap<GameCardModel, GameCardModel>();

  constructor(
    orbel: Orbel,
    private readonly type: RacingTypeEnum,
  ) {
    super(orbel);
  }

  /** A race that starts doesn't empty the list: it stays until the next few races are here. */
  follow(ids: readonly number[]): void {
    if (String(ids) === this.ids) return;
    this.ids = String(ids);
    if (ids.length > 0) this.feed.change(HorseRacingQuery.upcomingRaces(this.type, ids));
    else this.feed.close();
    void this.fetchCards(ids);
  }

  /** The race with its distance beside the course, "Fenncombe · 2m 2f": nothing moves when the distance comes. */
  override readonly game = (id: number): GameCardModel | undefined => {
    const known = this.feed.game(id);
    const game = known && this.headMarket.narrow(known);
    const distance = this.cards.get(id)?.distanceText;
    if (!game || !distance) return game;
    const before = this.withDistance.get(game);
    if (before) return before;
    const named = { ...game, team1Name: `${game.team1Name} · ${distance}` };
    this.withDistance.set(game, named);
    return named;
  };

  private async fetchCards(ids: readonly number[]): Promise<void> {
    await afterFirstPrice();
    for (const id of ids) {
      if (this.isDisposed) return;
      if (this.cards.has(id)) continue;
      this.cards.set(id, NO_RACE_CARD);
      const card = await fetchGameInfo(id);
      // A card that didn't come is asked for again with the next news of the races.
      if (card) this.cards.set(id, card);
      else this.cards.delete(id);
      this.notifyListeners();
    }
  }

  /** Divides races by time alone: a meeting comes up again when others race in between. */
  protected override divide(races: Races): SliversGameCardModel[] {
    return sortListForSliversByFavoriteId(races);
  }
}

/** Bets on whole meetings. */
class SpecialsProvider extends GamesProvider {
  constructor(orbel: Orbel, type: RacingTypeEnum) {
    super(orbel);
    this.feed.open(HorseRacingQuery.specials(type));
  }
}

/** The coming races of horses or greyhounds. */
export class HorseRacingProvider extends ChangeNotifier {
  readonly next: NextRacesProvider;
  readonly specials: SpecialsProvider;
  private readonly feed: LineFeed;
  private readonly openRaces: () => Races;
  private readonly sort = forLatest((races: Races) =>
    forLatest((specials: Races) => {
      const ids = new Set(specials.map(({ id }) => id));
      return sortByStart(races.filter(({ id }) => !ids.has(id)));
    }),
  );

  constructor(
    orbel: Orbel,
    readonly type: RacingTypeEnum,
  ) {
    super();
    this.next = this.own(new NextRacesProvider(orbel, type));
    this.specials = this.own(new SpecialsProvider(orbel, type));
    // Only while somebody looks: a listener of its own would keep the specials live for ever.
    this.whileHeard(() => this.specials.addListener(() => this.onRaces()));
    this.feed = this.own(new LineFeed(orbel));
    this.openRaces = openRacesOf(this.feed);
    this.whileHeard(this.feed.use);
    this.own(this.feed.addListener(() => this.onRaces()));
    this.feed.open(HorseRacingQuery.racingGames(type));
  }

  get status(): LineStatus {
    return this.feed.status;
  }

  /** The coming races, the next one first. */
  get races(): Races {
    return this.sort(this.openRaces())(this.specials.games);
  }

  readonly retry = (): void => this.feed.retry();

  private onRaces(): void {
    this.next.follow(this.races.slice(0, NEXT_COUNT).map(({ id }) => id));
    this.notifyListeners();
  }
}

export const newHorseRacing = (type: RacingTypeEnum): HorseRacingProvider =>
  new HorseRacingProvider(OrbelSocket, type);
