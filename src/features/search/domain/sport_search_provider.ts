import type { JsonMap } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { GamesBySportProvider } from '@/features/sportsbook/shared/games_by_sport_provider';
import { PREMATCH_GAMES } from '@/line/coming_games';
import type { GameHeadModel } from '@/line/game_card_model';
import { type SliversGameCardModel, sortByStart, sortListForSlivers } from '@/line/game_sections';
import { forLatest } from '@/line/keep_equal';
import { lineQuery, MAIN_MARKETS } from '@/line/line_query';
import type { SportsTabModel } from '@/line/sport_tabs';
import { isSearchable, searchedName } from '@/values/searched_name';

const MOST = 25;
const LIMIT = { '@limit': MOST };
/** Leaves out virtual games, and what is no sport at all. */
const SPORT = { id: { '@nin': [181] }, type: { '@ne': 1 } };

/** A match as people write it: "Lions - Tigers", "Lions x Tigers". The second name may still be to come. */
const BOTH_SIDES = /^(.+?)\s+(?:[-–—x@]|vs?\.?)(?:\s+(.+))?$/i;

const like = (text: string): JsonMap => ({
  '@like': { eng: text, [LanguageSystem.getLangCode('long')]: text },
});

const sidesLike = (home = '', away = ''): JsonMap => ({
  ...(home && { team1_name: like(home) }),
  ...(away && { team2_name: like(away) }),
});

function searchQuery(text: string): OrbelRequest {
  const [, one, other] = BOTH_SIDES.exec(text) ?? [];
  return lineQuery('SEARCH_GAMES', PREMATCH_GAMES, () => {
    const sides = [sidesLike(text), sidesLike('', text)];
    if (one) sides.push(sidesLike(one, other), sidesLike(other, one));
    return {
      '@or': [
        { game: { ...LIMIT, '@or': sides }, sport: SPORT, market: MAIN_MARKETS },
        { competition: { name: like(text) }, game: LIMIT, sport: SPORT, market: MAIN_MARKETS },
      ],
    };
  });
}

const competitionQuery = (id: number): OrbelRequest =>
  lineQuery('SEARCH_GAMES', PREMATCH_GAMES, () => ({ competition: { id }, market: MAIN_MARKETS }));

/** The games whose sides or competition are called like what the player types. */
export class SportSearchProvider extends GamesBySportProvider {
  text = '';
  /** The text that the games in sight were searched with. */
  searchedText = '';
  private isByName = true;
  private readonly withoutCounts = forLatest((tabs: readonly SportsTabModel[]) =>
    tabs.map((tab) => ({ ...tab, gamesCount: 0 })),
  );

  /** There may be more games than were asked for. */
  get isCut(): boolean {
    return this.isByName && this.allGames.length >= MOST;
  }

  get isSearching(): boolean {
    return this.status === 'loading' || this.feed.isChanging;
  }

  override get tabs(): readonly SportsTabModel[] {
    return this.isCut ? this.withoutCounts(super.tabs) : super.tabs;
  }

  /** Hears every letter. While there are too few, what was found before stays. */
  readonly type = (text: string): void => {
    this.text = text;
    const name = searchedName(text);
    if (!name) {
      this.searchedText = '';
      this.feed.close();
    } else if (isSearchable(name) && name !== this.searchedText) {
      this.searchedText = name;
      this.isByName = true;
      this.feed.change(searchQuery(name));
    }
    this.notifyListeners();
  };

  /** All games of one competition, with its name in the field. */
  readonly competitionSelected = (id: number, name: string): void => {
    this.text = this.searchedText = name;
    this.isByName = false;
    this.feed.change(competitionQuery(id));
    this.notifyListeners();
  };

  protected override divide(games: readonly GameHeadModel[]): SliversGameCardModel[] {
    return sortListForSlivers(sortByStart(games));
  }
}

export const newSportSearch = (orbel: Orbel = OrbelSocket): SportSearchProvider =>
  new SportSearchProvider(orbel);
