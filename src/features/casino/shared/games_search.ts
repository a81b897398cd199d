import { ChangeNotifier } from '@/core/notifier';
import type { LoadStatus } from '@/core/orbel/kept_answer';
import { CasinoCatalogue, type GamesQuery } from './catalogue';
import { type CasinoGameModel, uniteGames } from './game_model';

const SHORTEST = 3;
/** So that the catalogue isn't asked for every letter. */
const PAUSE_MS = 1_000;

const plain = (text: string): string =>
  text
    .normalize('NFD')
    .toLowerCase()
    .replace(/[^\p{L}\p{N} ]/gu, '');

/** Games by their names. Those that are known already show at once, and the catalogue's join them. */
export class GamesSearch extends ChangeNotifier {
  text = '';
  status: LoadStatus = 'idle';
  games: readonly CasinoGameModel[] = [];
  private queries: readonly GamesQuery[] = [];
  private timer: ReturnType<typeof setTimeout> | undefined;
  private request: AbortController | undefined;

  /** One or two letters change nothing, and none ends the search. `queries`: what of the catalogue is searched. */
  search(text: string, queries: readonly GamesQuery[], known: readonly CasinoGameModel[] = []): void {
    if (text && text.length < SHORTEST) return;
    this.stop();
    this.text = text;
    this.queries = queries;
    const words = plain(text).split(' ');
    this.games = text ? known.filter(({ name }) => words.every((word) => plain(name).includes(word))) : [];
    this.status = text ? 'loading' : 'idle';
    if (text) this.timer = setTimeout(() => this.ask(), PAUSE_MS);
    this.notifyListeners();
  }

  /** Waits for no further letter. */
  readonly ask = async (): Promise<void> => {
    if (!this.text) return;
    this.stop();
    const request = new AbortController();
    this.request = request;
    this.status = 'loading';
    this.notifyListeners();
    const { text: name } = this;
    const answers = await Promise.all(
      this.queries.map((query) => CasinoCatalogue.fetchPage({ ...query, name }, 1, request.signal)),
    );
    if (request.signal.aborted) return;
    this.games = uniteGames(this.games, ...answers.map(({ data }) => data ?? []));
    this.status = answers.some(({ error }) => error) ? 'error' : 'loaded';
    this.notifyListeners();
  };

  retry(): void {
    if (this.status === 'error') void this.ask();
  }

  override dispose(): void {
    this.stop();
    super.dispose();
  }

  /** Lets go of what is on its way. */
  stop(): void {
    clearTimeout(this.timer);
    this.request?.abort();
  }
}
