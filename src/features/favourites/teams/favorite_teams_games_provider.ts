import { locator } from '@/core/locator';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { GamesProvider } from '@/features/sportsbook/shared/games_provider';
import type { GameHeadModel } from '@/line/game_card_model';
import { type SliversGameCardModel, sortListForSliversByFavoriteId } from '@/line/game_sections';
import { forLatest } from '@/line/keep_equal';
import type { LineStatus } from '@/line/line_feed';
import { lineQuery, MAIN_MARKETS, PREMATCH_GAMES } from '@/line/line_query';
import { getLiveSportsTab, type SportsTabModel } from '@/line/sport_tabs';
import { readTeams, type SportFavoriteTeamItem } from '../shared/user_personalization';
import { UserPersonalizationProvider } from '../shared/user_personalization_provider';

/** Coming, in play, or both. */
const TYPES = [0, 1, 2];

const teamGamesQuery = (ids: readonly number[]): OrbelRequest =>
  lineQuery('FAVORITE_TEAMS_PAGE_GAMES', PREMATCH_GAMES, () => ({
    game: {
      type: { '@in': TYPES },
      '@or': [{ team1_id: { '@in': ids } }, { team2_id: { '@in': ids } }],
    },
    market: MAIN_MARKETS,
  }));

type Teams = readonly SportFavoriteTeamItem[];
type Kept = Pick<UserPersonalizationProvider, 'state' | 'status' | 'addListener' | 'load'>;

/** The matches of one of the player's teams, or of all of them. */
export class FavoriteTeamsGamesPageProvider extends GamesProvider {
  /** Null: all of them. */
  private chosen: number | null;
  private asked = '';
  private readonly toTeams = forLatest(
    (configs: Parameters<typeof readTeams>[0]): Teams => [...readTeams(configs).values()],
  );
  private readonly toTabs = forLatest((games: readonly GameHeadModel[]) =>
    getLiveSportsTab(games, { showPin: false }),
  );

  constructor(
    orbel: Orbel,
    private readonly kept: Kept,
    teamId?: number,
  ) {
    super(orbel);
    this.chosen = teamId ?? null;
    this.own(kept.addListener(() => this.ask()));
    this.ask();
  }

  get teams(): Teams {
    return this.toTeams(this.kept.state.sportFavoriteTeams?.configs);
  }

  /** One that is the player's no longer makes room for all others. */
  get selectedTeam(): SportFavoriteTeamItem | undefined {
    return this.teams.find(({ teamId }) => teamId === this.chosen);
  }

  get tabs(): readonly SportsTabModel[] {
    return this.toTabs(this.games);
  }

  /** Without teams the list of them says why there are no games. */
  override get status(): LineStatus {
    return this.asked ? super.status : this.kept.status;
  }

  override readonly retry = (): void => (this.asked ? this.feed.retry() : void this.kept.load());

  /** Null for all. */
  readonly selectTeam = (teamId: number | null): void => {
    this.chosen = teamId;
    this.ask();
  };

  override notifyListeners(): void {
    const [first] = this.games;
    if (first) this.headMarket.toggleMarketForSport(first.sportId);
    super.notifyListeners();
  }

  /** By time alone: a competition comes up again when others play in between. */
  protected override divide(games: readonly GameHeadModel[]): SliversGameCardModel[] {
    return sortListForSliversByFavoriteId(games);
  }

  private ask(): void {
    const { selectedTeam, teams } = this;
    const ids = (selectedTeam ? [selectedTeam] : teams).map(({ teamId }) => teamId);
    if (String(ids) === this.asked) return this.notifyListeners();
    this.asked = String(ids);
    if (ids.length) this.feed.change(teamGamesQuery(ids));
    else this.feed.close();
  }
}

export const newFavoriteTeamsGames = (teamId?: number): FavoriteTeamsGamesPageProvider =>
  new FavoriteTeamsGamesPageProvider(OrbelSocket, locator.get(UserPersonalizationProvider), teamId);
