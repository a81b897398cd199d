/*
 * Loads the games of a league page and divides them into sections. A page calls open with its
 * league, which sets how to divide and which list to read, and then opens the feed.
 */
import { locator } from '@/core/locator';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { GameHeadModel } from '@/line/game_card_model';
import { type SliversGameCardModel, sortByStart, sortListForSlivers } from '@/line/game_sections';
import { sortListForSliversByDate } from '@/line/more_game_sections';
import { openRacesOf } from '@/line/open_races';
import { PrematchGamesQuery } from '../data/prematch_games_query';
import type { LeagueProps } from '../domain/league_props';
import { keepToday } from '../domain/prematch_filter_time';
import { GamesProvider } from '../shared/games_provider';

/** The games of one league page. */
export class PrematchGamesProvider extends GamesProvider {
  private groupsByDate = false;
  /** Pages of a whole competition also have the games that have begun. */
  private isComing = false;
  /**
   * Relies on the feed that the base class has made: its constructor runs before the fields here
   * are set.
   */
  private readonly openRaces = openRacesOf(this.feed);

  override get games(): readonly GameHeadModel[] {
    return this.isComing ? this.openRaces() : super.games;
  }

  /** A single competition is divided by days, a region by its competitions. */
  open(league: LeagueProps): void {
    // Both flags are set before the feed opens, so that its first games are already read and
    // divided the right way. An id of 0 means a whole region.
    this.groupsByDate = league.id !== 0;
    this.isComing = league.subGames === 'prematch';
    this.feed.open(PrematchGamesQuery.games(league));
    // Only the word 'today' needs this, as its end depends on the current day. A number of seconds
    // doesn't.
    if (league.seconds === 'today') this.whileHeard(keepToday(this.feed.retry));
  }

  protected override divide(games: readonly GameHeadModel[]): SliversGameCardModel[] {
    return this.groupsByDate ? sortListForSliversByDate(games) : sortListForSlivers(sortByStart(games));
  }
}

locator.register(PrematchGamesProvider, () => new PrematchGamesProvider(OrbelSocket), 'page');
