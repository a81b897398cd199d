import { type ApiResult, Failure, Success } from '@/core/http/api_result';
import { ChangeNotifier } from '@/core/notifier';
import { pause } from '@/values/pause';
import { isSearchable, searchedName } from '@/values/searched_name';
import { fold } from '@/values/typed_text';
import { CasinoCatalogue, type FoundGames, type GamesQuery, isLastPage } from './catalogue';
import { type CasinoGameModel, uniteGames } from './game_model';
import { GamesList } from './games_list';

/** How long the search waits for the next letter, so that the catalogue isn't asked for every one. */
const PAUSE_MS = 1_000;

const plain = (text: string): string => fold(text).replace(/[^\p{L}\p{N} ]/gu, '');

/** Games by their names. Those that are known already show at once, and the catalogue's join them. */
export class GamesSearch extends ChangeNotifier {
  /** Empty while there is no search. */
  text = '';
  readonly found = this.own(new GamesList((_, page, signal) => this.fetchPage(page, signal)));
  /** On all pages together, as the catalogue tells with the first. */
  private total = 0;
  /** The lists of the catalogue that are searched, and those of them that have more pages. */
  private queries: readonly GamesQuery[] = [];
  private rest: readonly GamesQuery[] = [];
  private asked = '';
  private pauseMs = 0;

  get count(): number {
    const { games, isWhole } = this.found;
    // A game can be in several lists.
    return isWhole ? games.length : Math.max(this.total, games.length);
  }

  /**
   * Too few letters leave the last text in force, and none ends the search. `queries`: what of the catalogue is searched.
   */
  search(typed: string, queries: readonly GamesQuery[], known: readonly CasinoGameModel[] = []): void {
    const name = searchedName(typed);
    const text = name && !isSearchable(name) ? this.text : name;
    const asked = JSON.stringify([text, queries]);
    if (asked === this.asked) return;
    this.stop();
    this.asked = asked;
    this.text = text;
    this.queries = queries;
    this.total = 0;
    this.notifyListeners();
    if (!text) return;
    const words = plain(text).split(' ');
    this.pauseMs = PAUSE_MS;
    this.found.load(known.filter(({ name }) => words.every((word) => plain(name).includes(word))));
  }

  /** Searches at once, and waits for no further letter. */
  readonly ask = (): void => {
    this.pauseMs = 0;
    if (this.text) this.found.load();
  };

  /** Gives up the answer that is on its way. */
  stop(): void {
    this.asked = '';
    this.found.stop();
  }

  private async fetchPage(page: number, signal: AbortSignal): Promise<ApiResult<FoundGames>> {
    if (page === 1) {
      this.rest = this.queries;
      const { pauseMs } = this;
      this.pauseMs = 0;
      if (pauseMs) await pause(pauseMs);
      if (signal.aborted) return new Failure(new Error('nobody waits for it any more'));
    }
    const { text: name, rest } = this;
    const answers = await Promise.all(
      rest.map((query) => CasinoCatalogue.search({ ...query, name }, page, signal)),
    );
    const found = answers.flatMap(({ data }) => data ?? []);
    const failed = answers.find(({ error }) => error);
    if (failed?.error) {
      // The games of the other lists are shown all the same, above the word that something is missing.
      const games = found.flatMap((answer) => answer.games);
      if (page === 1 && !signal.aborted) this.found.games = uniteGames(this.found.games, games);
      return failed;
    }
    const count = found.reduce((sum, one) => sum + one.count, 0);
    if (!signal.aborted) {
      this.rest = rest.filter((_, i) => found[i] && !isLastPage(found[i], page));
      if (page === 1) this.total = count;
    }
    return new Success({ games: found.flatMap(({ games }) => games), count });
  }
}
