/*
 * Holds the latest insights for one match and tells its listeners at each answer. `follow` picks
 * the source: one HTTP request before the start, a web socket once the match is live. Either
 * source gives back a disposer that is kept in `stop`, so the next `follow`, or the end of the
 * provider, closes it. Both end in `show`, the one place that changes the list.
 */
import { Config } from '@/core/config/config';
import { RequestSystem } from '@/core/http/request_system';
import { asMap, asText, parseJson } from '@/core/json';
import { ChangeNotifier, type Disposer } from '@/core/notifier';
import { connectWebSocket } from '@/core/orbel/mobile_web_socket';
import { type BetInsightModel, readInsights } from './bet_insight';

const PATH = '/prematch/v2';
const RETRY_MS = 3_000;

/**
 * The base may or may not have the path in it already. A base of `/x/` loses its slash and gets
 * the path, so game 7 gives `/x/prematch/v2/7/` and then the partner's id.
 */
const addressOf = (gameId: number): string => {
  const base = Config.BET_INSIGHTS_CURRENT_URL.replace(/\/$/, '');
  return `${base}${base.includes(PATH) ? '' : PATH}/${gameId}/${Config.PARTNER_ID}`;
};

/** What an outside service has to say about one match: once before it starts, then as it goes. */
export class BetInsightsProvider extends ChangeNotifier {
  /** Null until there is an answer. */
  insights: readonly BetInsightModel[] | null = null;
  private stop: Disposer = () => {};

  constructor(private readonly gameId: number) {
    super();
    // Wrapped in a function, as `follow` puts a new disposer into `stop` each time; `this.stop`
    // passed as it is now would stay the empty one.
    this.own(() => this.stop());
  }

  /** Asks anew. What is shown stays until there is an answer. */
  follow(isLive: boolean, language: string): void {
    this.stop();
    this.stop = isLive ? this.listen(language) : this.fetch(language);
  }

  private fetch(lang: string): Disposer {
    const request = new AbortController();
    const options = {
      queryParameters: { lang },
      decoder: (body: unknown) => readInsights(asMap(body).clues),
      signal: request.signal,
    };
    void RequestSystem.get(addressOf(this.gameId), options).then(({ data }) => {
      // An answer may already be on its way through when the request is aborted, so an outdated
      // one is dropped here. No data counts as an empty list, not null: the waiting is over.
      if (!request.signal.aborted) this.show(data ?? []);
    });
    return () => request.abort();
  }

  private listen(lang: string): Disposer {
    const url = Config.BET_INSIGHTS_CURRENT_LIVE_SOCKET;
    // Without an address there is no live source, and the insights stay as they were.
    if (!url) return () => {};
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isOver = false;
    const connect = () => {
      const socket = connectWebSocket(url, {
        onData: (message) => this.hear(message),
        onDone: () => {
          // The new socket subscribes again by itself, and takes the place of the old one in
          // `connection` so that the disposer closes the one in use.
          if (!isOver) timer = setTimeout(() => (connection = connect()), RETRY_MS);
        },
      });
      socket.send(
        JSON.stringify({
          subscription_type: 'event',
          match_id: String(this.gameId),
          partner_id: Config.PARTNER_ID,
          lang,
          action: 'subscribe',
          replace_all: true,
        }),
      );
      return socket;
    };
    let connection = connect();
    return () => {
      // Comes before `close`, which may itself lead to `onDone` and would then plan another
      // connection.
      isOver = true;
      clearTimeout(timer);
      connection.close();
    };
  }

  private hear(message: unknown): void {
    try {
      const { match_id, data } = asMap(parseJson(asText(message)));
      const { clues } = asMap(data);
      // The id is compared as text, as it was sent: a number 7 would not pass. A message without a
      // list of clues changes nothing, while an empty list clears what is shown.
      if (match_id === String(this.gameId) && Array.isArray(clues)) this.show(readInsights(clues));
    } catch {
      // No JSON: nothing for us.
    }
  }

  private show(insights: readonly BetInsightModel[]): void {
    this.insights = insights;
    this.notifyListeners();
  }
}
