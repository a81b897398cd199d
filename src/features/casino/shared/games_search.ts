import { ChangeNotifier } from '@/core/notifier';
import type { LoadStatus } from '@/core/orbel/kept_answer';
import { CasinoCatalogue, type GamesQuery, PAGE_SIZE } from './catalogue';
import { type CasinoGameModel, uniteGames } from './game_model';

const SHORTEST = 3;
/** So that the catalogue isn't asked for every letter. */
const PAUSE_MS = 1_000;

const plain = (text: string): string =>
  text
    .normalize('NFD')
    .toLowerCase()
    .replace(/[^\p{L}\p{N} ]/gu, '');

/** Games by their names, page after page. Those that are known already show at once, and the catalogue's join them. */
export class GamesSearch extends ChangeNotifier {
  text = '';
  /** Of the first page. */
  status: LoadStatus = 'idle';
  /** Of the page after those that are there. */
  nextStatus: LoadStatus = 'idle';
  games: readonly CasinoGameModel[] = [];
  /** Also of those that are on later pages. */
  count = 0;
  private queries: readonly GamesQuery[] = [];
  private asked = '';
  /** Those of them that have more. */
  private rest: readonly GamesQuery[] = [];
  private pages = 0;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private request: AbortController | undefined;

  /** One or two letters change nothing, and none ends the search. `queries`: what of the catalogue is searched. */
  search(typed: string, queries: readonly GamesQuery[], known: readonly CasinoGameModel[] = []): void {
    // Keyboards put a space behind each word that they complete.
    const text = typed.trim();
    const asked = JSON.stringify([text, queries]);
    if ((text && text.length < SHORTEST) || asked === this.asked) return;
    this.stop();
    this.asked = asked;
    this.text = text;
    this.queries = queries;
    this.rest = [];
    const words = plain(text).split(' ');
    this.games = text ? known.filter(({ name }) => words.every((word) => plain(name).includes(word))) : [];
    this.count = this.games.length;
    this.status = text ? 'loading' : 'idle';
    if (text) this.timer = setTimeout(() => this.ask(), PAUSE_MS);
    this.notifyListeners();
  }

  /** Waits for no further letter. */
  readonly ask = async (): Promise<void> => {
    if (!this.text) return;
    this.pages = 0;
    this.count = 0;
    this.rest = this.queries;
    this.nextStatus = 'idle';
    await this.fetchNext('status');
  };

  /** Does nothing while a page is on its way, or when there is none left. */
  readonly more = (): void => {
    if (this.status !== 'loaded' || !this.rest.length || this.nextStatus === 'loading') return;
    void this.fetchNext('nextStatus');
  };

  retry(): void {
    if (this.status === 'error') void this.ask();
    else if (this.nextStatus === 'error') this.more();
  }

  override dispose(): void {
    this.stop();
    super.dispose();
  }

  /** Lets go of what is on its way. */
  stop(): void {
    this.asked = '';
    clearTimeout(this.timer);
    this.request?.abort();
  }

  private async fetchNext(state: 'status' | 'nextStatus'): Promise<void> {
    clearTimeout(this.timer);
    this.request?.abort();
    const request = new AbortController();
    this.request = request;
    this[state] = 'loading';
    this.notifyListeners();
    const { text: name, rest } = this;
    const page = this.pages + 1;
    const answers = await Promise.all(
      rest.map((query) => CasinoCatalogue.search({ ...query, name }, page, request.signal)),
    );
    if (request.signal.aborted) return;
    const found = answers.flatMap(({ data }) => data ?? []);
    this.games = uniteGames(this.games, ...found.map(({ games }) => games));
    const hasFailed = found.length < answers.length;
    if (!hasFailed) {
      this.pages = page;
      this.rest = rest.filter((_, i) => found[i]?.games.length === PAGE_SIZE);
    }
    if (page === 1) this.count = found.reduce((sum, { count }) => sum + count, 0);
    this.count = Math.max(this.count, this.games.length);
    this[state] = hasFailed ? 'error' : 'loaded';
    this.notifyListeners();
  }
}
