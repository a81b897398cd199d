import type { BetHistoryEventModel } from '@/bets/record/bet_history_model';
import { asInt, asList, asMap, asText, type JsonMap } from '@/core/json';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import type { OrbelRequest } from '@/core/orbel/queries';
import { Subscription } from '@/core/orbel/subscription';
import { now } from '@/core/time/now';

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

const WEEK_S = 7 * 86_400;

/** Not every bet says when its match has ended, and none goes on for a week. */
const hasEnded = ({ gameEndedAt, gameStartDate }: BetHistoryEventModel): boolean =>
  gameEndedAt !== null || (gameStartDate + WEEK_S) * 1000 < now();

/** How the games stand that bets are on: what runs, live; what is over, by its result. */
export class BetScores extends ChangeNotifier {
  private readonly infos = new Map<number, JsonMap>();
  private readonly texts = new Map<number, string>();
  private readonly results = new Map<number, string>();
  /** Games whose result can't change any more, or is on its way. */
  private readonly settled = new Set<number>();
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

  /**
   * Called whenever bets have been read. A bet on the first set is settled while the match goes on: what there is then
   * isn't its result yet.
   */
  async loadResults(legs: readonly BetHistoryEventModel[]): Promise<void> {
    const over = legs.filter(({ outcome, gameId }) => outcome !== 'notResulted' && !this.settled.has(gameId));
    const ids = new Set(over.map(({ gameId }) => gameId));
    if (!ids.size) return;
    for (const id of ids) this.settled.add(id);
    const { error, data } = await askOrbel(this.orbel, matchResultsQuery([...ids]));
    const isOver = (id: number) => over.some((leg) => leg.gameId === id && hasEnded(leg));
    const scores = new Map<number, string>();
    for (const { match_id, score } of asList(data.details).map(asMap))
      scores.set(asInt(match_id), asText(score));
    for (const id of ids) {
      const score = scores.get(id);
      if (score) this.results.set(id, score);
      if (!score || !isOver(id)) this.settled.delete(id);
    }
    if (!error) this.notifyListeners();
  }
}
