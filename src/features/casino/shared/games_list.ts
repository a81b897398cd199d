import type { ApiResult } from '@/core/http/api_result';
import { ChangeNotifier } from '@/core/notifier';
import type { LoadStatus } from '@/core/orbel/kept_answer';
import { CasinoUrls } from './casino_urls';
import { CasinoCatalogue, type GamesQuery, PAGE_SIZE } from './catalogue';
import { type CasinoGameModel, uniteGames } from './game_model';

type FetchPage = (
  query: GamesQuery,
  page: number,
  signal: AbortSignal,
) => Promise<ApiResult<CasinoGameModel[]>>;

/** Games, page after page. The latest query wins. */
export class GamesList extends ChangeNotifier {
  games: readonly CasinoGameModel[] = [];
  /** Of the first page. */
  status: LoadStatus = 'idle';
  /** Of the page after those that are there. */
  nextStatus: LoadStatus = 'idle';
  isWhole = false;
  private query: GamesQuery = {};
  /** What `games` answer, with the language they are named in. */
  private asked = '';
  private pages = 0;
  /** What was there before the first page. */
  private known: readonly CasinoGameModel[] = [];
  private request: AbortController | undefined;

  /** The games of a jackpot or a tournament come from elsewhere. */
  constructor(private readonly fetchPage: FetchPage = CasinoCatalogue.fetchPage) {
    super();
  }

  /** What is there already, or on its way, isn't asked for again. */
  show(query: GamesQuery): void {
    const asked = `${CasinoUrls.base} ${JSON.stringify(query)}`;
    if (asked === this.asked && this.status !== 'error') return;
    this.query = query;
    this.asked = asked;
    this.load();
  }

  /** Asks for the first page anew. `known` games stand there meanwhile. */
  load(known = this.known): void {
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

  /** Asks again for what has failed. */
  retry(): void {
    if (this.status === 'error') this.load();
    else if (this.nextStatus === 'error') this.more();
  }

  /** Lets go of what is on its way. */
  stop(): void {
    this.request?.abort();
    // Else `show` would take it for something that still comes.
    this.asked = '';
  }

  override dispose(): void {
    this.stop();
    super.dispose();
  }

  private async fetchNext(): Promise<void> {
    this.request?.abort();
    const request = new AbortController();
    this.request = request;
    const { data, error } = await this.fetchPage(this.query, this.pages + 1, request.signal);
    if (request.signal.aborted) return;
    const isFirst = this.pages === 0;
    const before = this.games.length;
    if (!error) {
      // It moves on while it is leafed through.
      this.games = uniteGames(this.games, data);
      this.isWhole = data.length < PAGE_SIZE;
      this.pages++;
    }
    const status = error ? 'error' : 'loaded';
    if (isFirst) this.status = status;
    else this.nextStatus = status;
    this.notifyListeners();
    // Whoever shows them asks for more only once there are more than before. Known games can fill just so many pages.
    const canBeKnown = this.pages * PAGE_SIZE <= this.known.length;
    if (!error && canBeKnown && this.games.length === before) this.more();
  }
}
