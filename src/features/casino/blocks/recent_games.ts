/*
 * Turns the back-end's list of recently played game numbers into full games, in two requests
 * behind one kept answer. The overridden fetch gets the numbers, has the catalogue look them up
 * and leaves the result in a field, from which the parser given to the base class reads it.
 */
import { asMap } from '@/core/json';
import { locator } from '@/core/locator';
import { readEach } from '@/core/map_parsing';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import { type CustomOrbelAnswer, madeUpError } from '@/core/orbel/orbel_answer';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { CasinoCatalogue } from '../shared/catalogue';
import type { CasinoGameModel } from '../shared/game_model';
import { RecentGamesPlace } from './recent_games_place';

const request = {
  command: 'get_recent_played_casino_games',
  // Slots.
  params: { category_id: 1 },
  rid: 'GET_RECENT_CASINO_GAME_IDS',
};

/** The back-end knows the numbers only; the catalogue has the games. */
export class RecentPlayedCasinoGamesProvider extends KeptAnswer<readonly CasinoGameModel[]> {
  private games: readonly CasinoGameModel[] = [];

  constructor() {
    // The parser ignores the answer passed to it and reads the field when it runs, so fetch has to
    // fill the field before it returns.
    super(OrbelSocket, request, () => this.games);
  }

  /** To be called when another game has been played. */
  notePlayed(): void {
    this.growOld();
  }

  protected override async fetch(question: OrbelRequest): Promise<CustomOrbelAnswer> {
    const answer = await super.fetch(question);
    if (answer.error) return answer;
    const ids = readEach('recent games', asMap(answer.data.details).game_ids, ({ _id }) => String(_id));
    // Without numbers the catalogue isn't asked, and the empty list counts as a success.
    const { data, error } = ids.length
      ? await CasinoCatalogue.fetchByIds(ids)
      : { data: [], error: undefined };
    // A failed lookup fails the whole answer, and leaves both the earlier games and the remembered
    // place as they were.
    if (error) return madeUpError(answer.rid, 'noAnswer');
    this.games = data;
    RecentGamesPlace.keep(data.length > 0);
    return answer;
  }
}

locator.register(RecentPlayedCasinoGamesProvider, () => new RecentPlayedCasinoGamesProvider(), 'player');
