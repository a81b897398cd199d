import { asList, asMap } from '@/core/json';
import { readEach } from '@/core/map_parsing';
import { ChangeNotifier } from '@/core/notifier';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import type { OrbelRequest } from '@/core/orbel/queries';
import { CasinoUrls } from '@/features/casino/shared/casino_urls';
import { fetchListedGames } from '@/features/casino/shared/catalogue';
import { GamesList } from '@/features/casino/shared/games_list';
import { type Board, prepareUsersList } from './board';
import {
  type Player,
  type PrizeStructure,
  type ProductTypeId,
  readPlayer,
  readPrize,
  type TournamentModel,
} from './tournament_model';
import { ofPlayer, PolledAnswer, TournamentsAnswer, type TournamentsOf } from './tournaments_answer';
import {
  fetchTournamentQuery,
  fetchTournamentStatsQuery,
  fetchTournamentsListQuery,
} from './tournaments_queries';

const MOST_EACH_TIME = 1_000;
/** How long the leaderboard may take: ten thousand places are two megabytes. */
const BOARD_MS = 60_000;

/** The leaderboard is long on its way when the line is slow. Asked for twice, it would take twice as long. */
class BoardAnswer extends PolledAnswer<Board> {
  override async load(): Promise<void> {
    if (!this.isAwaited) await super.load();
  }

  protected override fetch(request: OrbelRequest): Promise<CustomOrbelAnswer> {
    return askOrbel(this.orbel, request, { timeoutMs: BOARD_MS });
  }
}

/** All about one tournament, for its page. */
export class TournamentDetailsProvider extends ChangeNotifier {
  /** The tournament itself, in a list of one. An empty list means that it is gone. */
  readonly record: TournamentsAnswer;
  readonly prizes: KeptAnswer<readonly PrizeStructure[]>;
  readonly board: BoardAnswer;
  /** The games that count, in a tournament of the casino. */
  readonly games: GamesList;
  private boardTicks = 0;

  constructor(
    orbel: Orbel,
    id: number,
    product: ProductTypeId,
    known?: TournamentModel,
    of: TournamentsOf = ofPlayer(),
  ) {
    super();
    const request = fetchTournamentsListQuery({ product, id }, 'GET_TOURNAMENT');
    const isOwn = (one: TournamentModel) => one.id === id;
    // Some back-ends list other tournaments as well. Where this one isn't among them, nobody has said that it is
    // gone.
    const choose = (all: readonly TournamentModel[]) =>
      all.length === 0 || all.some(isOwn) ? all.filter(isOwn) : this.record.data;
    this.record = this.own(new TournamentsAnswer(orbel, request, product, of, choose));
    if (known) this.record.data = [known];
    this.prizes = this.own(
      new KeptAnswer(orbel, fetchTournamentQuery(id), ({ result }) =>
        readEach('prizes', asMap(result).PrizeStructure, readPrize),
      ),
    );
    this.board = this.own(
      new BoardAnswer(
        orbel,
        fetchTournamentStatsQuery(id, product),
        ({ result }) => {
          const { TopPlayerList, CurrentPlayer } = asMap(asMap(asList(result)[0]).TopPlayerList);
          const players: readonly Player[] = readEach('players', TopPlayerList, readPlayer);
          return prepareUsersList(players, readPlayer(asMap(CurrentPlayer)));
        },
        () => this.isBoardDue(),
        // The last points decide who wins.
        () => this.record.data?.map(({ endDate }) => endDate) ?? [],
      ),
    );
    this.board.follow(of);
    this.games = this.own(
      new GamesList((_, page, signal) =>
        fetchListedGames(`${CasinoUrls.base}/tournaments/${id}`, page, signal),
      ),
    );
  }

  /** The longer the leaderboard, the more rarely it is asked for. */
  private isBoardDue(): boolean {
    this.boardTicks++;
    return this.boardTicks % Math.ceil((this.board.data?.users.length || 1) / MOST_EACH_TIME) === 0;
  }
}
