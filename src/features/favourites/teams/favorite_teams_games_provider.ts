import { locator } from '@/core/locator';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { GamesProvider } from '@/features/sportsbook/shared/games_provider';
import { PREMATCH_GAMES } from '@/line/coming_games';
import type { GameHeadModel } from '@/line/game_card_model';
import type { SliversGameCardModel } from '@/line/game_sections';
import { forLatest } from '@/line/keep_equal';
import { lineQuery, MAIN_MARKETS } from '@/line/line_query';
import { sortListForSliversByFavoriteId } from '@/line/more_game_sections';
import { getLiveSportsTab, type SportsTabModel } from '@/line/sport_tabs';
import { FavoritesProvider } from '../shared/favorites_provider';
import type { SportFavoriteTeamItem } from '../shared/user_personalization';

/** The types of games: coming, in play, or both. */
const TYPES = [0, 1, 2];

const teamGamesQuery = (ids: readonly number[]): OrbelRequest =>
  lineQuery('FAVORITE_TEAMS_PAGE_GAMES', PREMATCH_GAMES, () => ({
    game: {
      type: { '@in': TYPES },
      '@or': [{ team1_id: { '@in': ids } }, { team2_id: { '@in': ids } }],
    },
    market: MAIN_MARKETS,
  }));

/** The matches of one of the player's teams, or of all of them. */
export class FavoriteTeamsGamesPageProvider extends GamesProvider {
  /** Null: all teams. */
  private chosen: number | null;
  private readonly readIds: () => void;
  private readonly toTabs = forLatest((games: readonly GameHeadModel[]) =>
    getLiveSportsTab(games, { showPin: false }),
  );

  constructor(
    orbel: Orbel,
    private readonly favorites: FavoritesProvider,
    teamId?: number,
  ) {
    super(orbel);
    this.chosen = teamId ?? null;
    this.readIds = this.feed.changeWith(
      favorites,
      () => (this.selectedTeam ? [this.selectedTeam] : this.teams).map(({ teamId }) => teamId),
      teamGamesQuery,
    );
    this.own(favorites.addListener(() => this.notifyListeners()));
  }

  get teams(): readonly SportFavoriteTeamItem[] {
    return this.favorites.teams;
  }

  /** Undefined also for a team that the player has given up meanwhile: then all others are shown. */
  get selectedTeam(): SportFavoriteTeamItem | undefined {
    return this.teams.find(({ teamId }) => teamId === this.chosen);
  }

  get tabs(): readonly SportsTabModel[] {
    return this.toTabs(this.games);
  }

  /** Null for all teams. */
  readonly selectTeam = (teamId: number | null): void => {
    this.chosen = teamId;
    this.readIds();
    this.notifyListeners();
  };

  override notifyListeners(): void {
    const [first] = this.games;
    if (first) this.headMarket.toggleMarketForSport(first.sportId);
    super.notifyListeners();
  }

  /** Sorts by time alone: a competition comes up again when others play in between. */
  protected override divide(games: readonly GameHeadModel[]): SliversGameCardModel[] {
    return sortListForSliversByFavoriteId(games);
  }
}

export const newFavoriteTeamsGames = (teamId?: number): FavoriteTeamsGamesPageProvider =>
  new FavoriteTeamsGamesPageProvider(OrbelSocket, locator.get(FavoritesProvider), teamId);
