import { aList, asMap, asText, parseJson } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { ChangeNotifier, type Disposer } from '@/core/notifier';
import { connectWebSocket, type MobileWebSocket } from '@/core/orbel/mobile_web_socket';
import { onNewSession } from '@/core/orbel/new_session';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { Debounce } from '@/values/debounce';
import { GrowingPause } from '@/values/growing_pause';
import { type BetInsightModel, readInsights } from './bet_insight';
import type { ClueService } from './clue_services';

const RETRY_MS = 3_000;
const LONGEST_RETRY_MS = 60_000;
/** After this time without an answer there are no clues: some services stay silent where they have none. */
const PATIENCE_MS = 3_000;

/** What an outside service has to say about one match: once before it starts, then as it goes. */
export class CluesProvider extends ChangeNotifier {
  /** Null until there is an answer. */
  insights: readonly BetInsightModel[] | null = null;
  /**
   * The language of `insights`: the client's own changes earlier. It is known before the first answer, since a change
   * has the advice shown at once, and that moves prices.
   */
  language = LanguageSystem.getLangCode('short');
  private isLive = false;
  private stop: Disposer = () => {};
  private readonly patience = this.own(new Debounce(PATIENCE_MS));

  constructor(
    private readonly orbel: Orbel,
    private readonly gameId: number,
    private readonly service: ClueService,
  ) {
    super();
    this.own(() => this.stop());
  }

  /** Asks anew. What is shown stays until there is an answer, but what was said before the start ends with it. */
  follow(isLive: boolean, language: string): void {
    this.stop();
    if (isLive && !this.isLive && this.insights) {
      this.insights = null;
      this.notifyListeners();
    }
    this.isLive = isLive;
    this.stop = isLive ? this.listen(language) : this.fetch(language);
    this.patience.start(() => this.insights ?? this.show([], language));
  }

  private fetch(language: string): Disposer {
    const request = new AbortController();
    void this.service.fetch(this.gameId, language, request.signal).then((insights) => {
      if (!request.signal.aborted) this.show(insights, language);
    });
    return () => request.abort();
  }

  private listen(lang: string): Disposer {
    const url = this.service.socket();
    if (!url) return () => {};
    let timer: ReturnType<typeof setTimeout> | undefined;
    let connection: MobileWebSocket | undefined;
    const pauses = new GrowingPause(RETRY_MS, LONGEST_RETRY_MS);
    const end = () => {
      clearTimeout(timer);
      const last = connection;
      connection = undefined;
      last?.close();
    };
    const connect = () => {
      end();
      const socket = connectWebSocket(url, {
        onData: (message) => {
          pauses.reset();
          this.hear(message, lang);
        },
        onDone: () => {
          if (connection === socket) timer = setTimeout(connect, pauses.next());
        },
      });
      connection = socket;
      const match = { subscription_type: 'event', match_id: String(this.gameId), lang, action: 'subscribe' };
      socket.send(JSON.stringify({ ...match, ...this.service.greeting() }));
    };
    connect();
    // A line can outlive its network by minutes without hearing anything.
    const stop = onNewSession(this.orbel, connect);
    return () => {
      stop();
      end();
    };
  }

  private hear(message: unknown, language: string): void {
    try {
      const { match_id, data } = asMap(parseJson(asText(message)));
      const { clues } = asMap(data);
      if (asText(match_id) === String(this.gameId) && aList(clues)) {
        this.show(readInsights(clues, language), language);
      }
    } catch {
      // No JSON: nothing for us.
    }
  }

  private show(insights: readonly BetInsightModel[], language: string): void {
    this.insights = insights;
    this.language = language;
    this.notifyListeners();
  }
}
