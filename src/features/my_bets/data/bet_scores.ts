import { asInt, asList, asMap, asText, type JsonMap } from '@/core/json';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import type { OrbelRequest } from '@/core/orbel/queries';
import { Subscription } from '@/core/orbel/subscription';

const subscribeOpenBetsScore = (gameIds: readonly number[]): OrbelRequest => ({
  command: 'get',
  params: {
    weight: true,
    source: 'betting',
    what: { game: ['text_info', 'info'] },
    where: { game: { id: { '@in': gameIds } } },
    subscribe: true,
  },
  rid: 'SUBS_OPEN_BETS_SCORE',
});

const matchResultsQuery = (gameIds: readonly number[]): OrbelRequest => ({
  command: 'get_match_scores',
  params: { match_id_list: gameIds },
  rid: 'MATCH_RESULTS',
});

/** "2:0, 61’"; empty before the start. */
function scoreText({ score1, score2, current_game_state, current_game_time }: JsonMap): string {
  if (score1 == null || score2 == null || current_game_state === 'notstarted') return '';
  const minute = Number.parseInt(asText(current_game_time), 10);
  return `${score1}:${score2}${minute ? `, ${minute}’` : ''}`;
}

/** How the games stand that bets are on: what runs, live; what is over, by its result. */
export class BetScores extends ChangeNotifier {
  private readonly infos = new Map<number, JsonMap>();
  private readonly texts = new Map<number, string>();
  private readonly results = new Map<number, string>();
  /** Whose results were asked for since the bets were read. */
  private readonly asked = new Set<number>();
  private live: Subscription | null = null;
  private liveIds = '';

  constructor(
    private readonly orbel: Orbel,
    /** Called with a followed game that has left the line: its bets may be worth something else now. */
    private readonly onEnd: (gameId: number) => void = () => {},
  ) {
    super();
    this.own(() => this.live?.dispose());
  }

  /** Each is empty while nothing is known. */
  scoreOf = (gameId: number): string => scoreText(this.infos.get(gameId) ?? {});
  textOf = (gameId: number): string => this.texts.get(gameId) ?? '';
  resultOf = (gameId: number): string => this.results.get(gameId) ?? '';

  follow(gameIds: readonly number[]): void {
    const ids = [...new Set(gameIds)].sort((a, b) => a - b);
    if (ids.join() === this.liveIds) return;
    this.liveIds = ids.join();
    this.live?.dispose();
    const take = ({ game }: { game?: unknown }) => {
      for (const [id, change] of Object.entries(asMap(game))) {
        if (change === null) this.onEnd(Number(id));
        // An update names only what has changed.
        const { info, text_info } = asMap(change);
        const known = { ...this.infos.get(Number(id)), ...asMap(info) };
        this.infos.set(Number(id), known);
        if (asText(text_info)) this.texts.set(Number(id), asText(text_info));
      }
      this.notifyListeners();
    };
    // Without scores the bets are still there.
    const listener = { onData: take, onUpdate: take, onError: () => {} };
    this.live = ids.length ? new Subscription(this.orbel, subscribeOpenBetsScore(ids), listener) : null;
  }

  /** `isRenewed`: the bets have been read anew, so what had no result before may have one now. */
  async loadResults(gameIds: readonly number[], isRenewed: boolean): Promise<void> {
    if (isRenewed) this.asked.clear();
    const missing = [...new Set(gameIds)].filter((id) => !this.results.has(id) && !this.asked.has(id));
    if (!missing.length) return;
    for (const id of missing) this.asked.add(id);
    const { error, data } = await askOrbel(this.orbel, matchResultsQuery(missing));
    if (error) return;
    for (const { match_id, score } of asList(data.details).map(asMap)) {
      if (asText(score)) this.results.set(asInt(match_id), asText(score));
    }
    this.notifyListeners();
  }
}
