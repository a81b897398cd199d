/*
 * Presents the player's stored personalization as sets of starred ids and a list of teams, and
 * turns taps into additions or removals. It holds no stars of its own: the getters read the state
 * of UserPersonalizationProvider, whose changes are handed on to the listeners here. The outcome
 * of a change goes to toastOutcome.
 */
import type { JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { ActOutcome } from '@/core/orbel/act';
import type { LoadStatus } from '@/core/orbel/kept_answer';
import { forLatest } from '@/line/keep_equal';
import { toastOutcome } from '@/navigation/tell_outcome';
import { readTeams, type SportFavoriteTeamItem } from './user_personalization';
import { UserPersonalizationProvider } from './user_personalization_provider';

type Ids = ReadonlySet<string>;

/**
 * Called once for each list, so that each has its own converter. The ids are the keys of configs,
 * hence text; missing configs give an empty set.
 */
const newIds = () => forLatest((configs: JsonMap | undefined): Ids => new Set(Object.keys(configs ?? {})));

/** What the player has starred, by ids as text. */
export class FavoritesProvider extends ChangeNotifier {
  private readonly games = newIds();
  private readonly competitions = newIds();
  private readonly casino = newIds();
  private readonly toTeams = forLatest((configs: JsonMap | undefined) => [...readTeams(configs).values()]);

  constructor(private readonly kept: UserPersonalizationProvider) {
    super();
    this.handOn(kept);
  }

  /** The status of the lists. Without a player there is nothing to wait for. */
  get status(): LoadStatus {
    return this.kept.status;
  }

  get sportGameIds(): Ids {
    return this.games(this.kept.state.sportFavoriteGames?.configs);
  }

  get competitionIds(): Ids {
    return this.competitions(this.kept.state.sportFavoriteCompetition?.configs);
  }

  get teams(): readonly SportFavoriteTeamItem[] {
    return this.toTeams(this.kept.state.sportFavoriteTeams?.configs);
  }

  get casinoGameIds(): Ids {
    return this.casino(this.kept.state.casinoFavoriteGames?.configs);
  }

  /**
   * An arrow property because it is passed around on its own, for instance to useEachSight.
   */
  readonly load = (): Promise<void> => this.kept.load();

  readonly removeAllSportGamesFavorites = () => tell(this.kept.deleteResource('sportFavoriteGames'));
  readonly removeAllSportCompetitionsFavorites = () =>
    tell(this.kept.deleteResource('sportFavoriteCompetition'));
  readonly removeAllCasinoFavorites = () => tell(this.kept.deleteResource('casinoFavoriteGames'));

  onSportMatchFavoriteTap(id: string): Promise<void> {
    // Called below without their object, so they must not rely on being called as methods of kept.
    const { addSportFavoriteGame, removeSportFavoriteGame } = this.kept;
    // The set at the moment of the tap decides: with '7' in it the tap removes '7', otherwise it
    // adds it.
    return tell((this.sportGameIds.has(id) ? removeSportFavoriteGame : addSportFavoriteGame)(id));
  }

  onSportCompetitionFavoriteTap(id: string): Promise<void> {
    const { addSportFavoriteCompetition, removeSportFavoriteCompetition } = this.kept;
    return tell(
      (this.competitionIds.has(id) ? removeSportFavoriteCompetition : addSportFavoriteCompetition)(id),
    );
  }

  onCasinoFavoriteTap(id: string): Promise<void> {
    const { addCasinoFavorite, removeCasinoFavorite } = this.kept;
    return tell((this.casinoGameIds.has(id) ? removeCasinoFavorite : addCasinoFavorite)(id));
  }
}

/**
 * A constant below the class that uses it works because it is read only when a change is made,
 * after the module has run.
 */
const tell = async (ending: Promise<ActOutcome>) => toastOutcome(await ending);

locator.register(
  FavoritesProvider,
  () => new FavoritesProvider(locator.get(UserPersonalizationProvider)),
  'player',
);
