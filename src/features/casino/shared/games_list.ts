import type { ApiResult } from '@/core/http/api_result';
import { ChangeNotifier } from '@/core/notifier';
import type { LoadStatus } from '@/core/orbel/kept_answer';
import { now } from '@/core/time/now';
import { CasinoUrls } from './casino_urls';
import { CasinoCatalogue, type FoundGames, type GamesQuery, isLastPage, PAGE_SIZE } from './catalogue';
import { type CasinoGameModel, uniteGames } from './game_model';

type FetchPage = (query: GamesQuery, page: number, signal: AbortSignal) => Promise<ApiResult<FoundGames>>;

/**
 * All games of a page may be ones that can't be had in the player's country. So many empty pages are passed at once, to
 * find the next games.
 */
const EMPTY_PAGES = 8;

/** After so long, a client that stays open asks for its games again: partners add some every day. */
const OLD_MS = 4 * 3_600_000;

/** Games, page after page. The latest query wins. */
export class GamesList extends ChangeNotifier {
  games: readonly CasinoGameModel[] = [];
  /** Of the first page. */
  status: LoadStatus = 'idle';
  /** Of the page after those that are here. */
  nextStatus: LoadStatus = 'idle';
  isWhole = false;
  private query: GamesQuery = {};
  /** The query that `games` answer. */
  private asked = '';
  /** The catalogue's address when the games were asked for. It names their language. */
  private base = '';
  private askedAt = 0;
  private pages = 0;
  /** The games that were known before the first page came. */
  private known: readonly CasinoGameModel[] = [];
  private request: AbortController | undefined;

  /** `fetchPage`: the games of a jackpot or a tournament come from elsewhere. */
  constructor(private readonly fetchPage: FetchPage = CasinoCatalogue.fetchPage) {
    super();
  }

  private get isOld(): boolean {
    return this.base !== CasinoUrls.base || now() > this.askedAt + OLD_MS;
  }

  /** Whether the games are those of a query, as far as they are here. */
  answers = (query: GamesQuery): boolean => JSON.stringify(query) === this.asked;

  /** Shows the games of a query. What is here already, or on its way, isn't asked for again. */
  show(query: GamesQuery): void {
    if (this.answers(query) && !this.isOld && this.status !== 'error') return;
    this.query = query;
    this.asked = JSON.stringify(query);
    this.load();
  }

  /** Asks for the first page anew. `known` games stand there meanwhile. */
  load(known = this.known): void {
    this.base = CasinoUrls.base;
    this.askedAt = now();
    this.known = known;
    this.games = known;
    this.isWhole = false;
    this.pages = 0;
    this.status = 'loading';
    this.nextStatus = 'idle';
    this.notifyListeners();
    void this.fetchNext();
  }

  /** Does nothing while a page is on its way, or when there is none left. */
  more(): void {
    if (this.status !== 'loaded' || this.isWhole || this.nextStatus === 'loading') return;
    this.nextStatus = 'loading';
    this.notifyListeners();
    void this.fetchNext();
  }

  /** Asks again for what has failed, and for games that are old or named in another language. */
  retry(): void {
    if (this.status !== 'idle' && this.isOld) this.load([]);
    else if (this.status === 'error') this.load();
    else if (this.nextStatus === 'error') this.more();
  }

  /** Gives up the page that is on its way. */
  stop(): void {
    this.request?.abort();
    // `show` asks again for what has been given up.
    this.asked = '';
  }

  override dispose(): void {
    this.stop();
    super.dispose();
  }

  private async fetchNext(emptyPages = 0): Promise<void> {
    this.request?.abort();
    const request = new AbortController();
    this.request = request;
    const { data, error } = await this.fetchPage(this.query, this.pages + 1, request.signal);
    if (request.signal.aborted) return;
    const isFirst = this.status === 'loading';
    const before = this.games.length;
    if (!error) {
      // The catalogue may have changed between two pages: a game can come twice.
      this.games = uniteGames(this.games, data.games);
      this.pages++;
      this.isWhole = isLastPage(data, this.pages);
      const isEmpty = !data.games.length && !this.isWhole;
      if (isEmpty && emptyPages < EMPTY_PAGES) return this.fetchNext(emptyPages + 1);
    }
    const status = error ? 'error' : 'loaded';
    if (isFirst) this.status = status;
    else this.nextStatus = status;
    this.notifyListeners();
    // Views ask for the next page only once there are more games than before. So a page of games that were all known
    // is followed by the next one at once, as long as known games can fill the pages.
    const canBeKnown = this.pages * PAGE_SIZE <= this.known.length;
    if (!error && canBeKnown && this.games.length === before) this.more();
  }
}
