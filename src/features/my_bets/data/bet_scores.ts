import type { BetHistoryEventModel } from '@/bets/record/bet_history_model';
import { asMap, asText, type JsonMap } from '@/core/json';
import { turnedScore } from '@/core/language/sides';
import { ChangeNotifier } from '@/core/notifier';
import { deepMergeMap } from '@/core/orbel/merge';
import type { Orbel } from '@/core/orbel/orbel_hub';
import type { OrbelRequest } from '@/core/orbel/queries';
import { Subscription } from '@/core/orbel/subscription';
import { now } from '@/core/time/now';
import { asWords } from '@/core/words';
import { isNotStarted } from '@/line/game_facts';
import { isScore, readMinute, readScores, readStats, type TeamsValueStringModel } from '@/line/live_game';
import { getSets } from '@/line/live_panels';
import { fetchResults } from '@/line/match_results';
import { gameStateBySport } from '@/line/tables/game_state';

const subscribeOpenBetsScore = (gameIds: readonly number[]): OrbelRequest => ({
  command: 'get',
  params: {
    weight: true,
    source: 'betting',
    what: { game: ['text_info', 'info', 'stats', 'team1_name', 'team2_name'] },
    where: { game: { id: { '@in': gameIds } } },
    subscribe: true,
  },
  rid: 'SUBS_OPEN_BETS_SCORE',
});

/** "2:0, 2nd half 61'", "1:0 (5:4)"; empty before the start, and for races. */
function scoreText({ text_info, ...game }: JsonMap, sportId: number): string {
  const [info, stats] = [asMap(game.info), readStats(game.stats)];
  const state = asText(info.current_game_state);
  if (isNotStarted({ info: { currentGameState: state } })) return '';
  if (isScore(asWords(text_info))) return asWords(text_info);
  const scores = readScores(sportId, info, stats);
  if (!scores.every(Boolean)) return '';
  const score = scores.join(':');
  const sets = getSets(stats);
  const sum = (side: keyof TeamsValueStringModel) => sets.reduce((all, set) => all + Number(set[side]), 0);
  // Where sets are what counts, the current one says more than the time.
  const current = sets.at(-1);
  if (current && score !== `${sum('team1Value')}:${sum('team2Value')}`)
    return `${score} (${current.team1Value}:${current.team2Value})`;
  const minute = readMinute(info.current_game_time);
  const time = [gameStateBySport(sportId, state), minute && `${minute}'`].filter(Boolean).join(' ');
  return [score, time].filter(Boolean).join(', ');
}

const WEEK_S = 7 * 86_400;

/** Not every bet says when its match has ended, and no match goes on for a week. */
const hasEnded = ({ gameEndedAt, gameStartDate }: BetHistoryEventModel): boolean =>
  gameEndedAt !== null || (gameStartDate + WEEK_S) * 1000 < now();

/** How the games of the player's bets stand: running ones live, ended ones by their result. */
export class BetScores extends ChangeNotifier {
  private readonly games = new Map<number, JsonMap>();
  /** The followed games that the line still has. */
  private readonly onLine = new Set<number>();
  private readonly results = new Map<number, string>();
  /** Outcomes whose game has its last result, or one on its way. One that is settled anew has it asked for again. */
  private readonly settled = new Set<string>();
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

  /** The score, the text and the result of a leg's game are empty while nothing is known. */
  scoreOf = (leg: BetHistoryEventModel): string =>
    this.fromHomeOf(leg, scoreText(this.games.get(leg.gameId) ?? {}, leg.sportId ?? 0));
  textOf = (leg: BetHistoryEventModel): string => {
    const text = asWords(this.games.get(leg.gameId)?.text_info);
    // Else it is a note, like "On neutral ground".
    return isScore(text) ? this.fromHomeOf(leg, text) : '';
  };
  resultOf = (leg: BetHistoryEventModel): string => this.fromHomeOf(leg, this.results.get(leg.gameId) ?? '');
  /** Whether the game is known to go on. */
  isRunning = (leg: BetHistoryEventModel): boolean => this.onLine.has(leg.gameId) && this.scoreOf(leg) !== '';

  /** Home and away may have changed places on the line since the bet was placed. */
  private fromHomeOf({ gameId, team1, team2 }: BetHistoryEventModel, score: string): string {
    const { team1_name, team2_name } = this.games.get(gameId) ?? {};
    const isTurned = team1 !== team2 && asWords(team1_name) === team2 && asWords(team2_name) === team1;
    return isTurned ? turnedScore(score) : score;
  }

  follow(gameIds: readonly number[]): void {
    const ids = [...new Set(gameIds)].sort((a, b) => a - b);
    if (ids.join() === this.liveIds) return;
    this.liveIds = ids.join();
    this.live?.dispose();
    this.live = null;
    if (!ids.length) return this.onLine.clear();
    const takeAll = (data: JsonMap) => {
      this.onLine.clear();
      this.take(data);
    };
    this.live = new Subscription(this.orbel, subscribeOpenBetsScore(ids), {
      onData: takeAll,
      onUpdate: (changes) => this.take(changes),
      // Without an error, the answer says that the line has none of them.
      onError: ({ error }) => error || takeAll({}),
    });
  }

  private take({ game }: JsonMap): void {
    for (const [key, change] of Object.entries(asMap(game))) {
      const id = Number(key);
      if (change === null) {
        this.onLine.delete(id);
        this.onEnd(id);
      } else {
        this.onLine.add(id);
        // An update names only what has changed.
        this.games.set(id, deepMergeMap(this.games.get(id) ?? {}, asMap(change)));
      }
    }
    this.notifyListeners();
  }

  /**
   * Called whenever bets have been read. A bet on the first set is settled while the match goes on: the score at
   * that time isn't the result yet.
   */
  async loadResults(legs: readonly BetHistoryEventModel[]): Promise<void> {
    const keyOf = ({ gameId, outcome }: BetHistoryEventModel) => `${gameId} ${outcome}`;
    const keys = new Set(legs.map(keyOf));
    // A result can be withdrawn, and the next one settle the outcome as before.
    for (const key of this.settled) if (!keys.has(key)) this.settled.delete(key);
    const over = legs.filter((leg) => !this.settled.has(keyOf(leg)));
    if (!over.length) return;
    for (const leg of over) this.settled.add(keyOf(leg));
    const scores = await fetchResults(this.orbel, [...new Set(over.map(({ gameId }) => gameId))]);
    const ended = new Set(over.filter(hasEnded).map(({ gameId }) => gameId));
    for (const leg of over) {
      const score = scores.get(leg.gameId);
      if (score) this.results.set(leg.gameId, score);
      if (!score || !ended.has(leg.gameId)) this.settled.delete(keyOf(leg));
    }
    if (scores.size) this.notifyListeners();
  }
}
