import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { asMap, type JsonMap } from '@/core/json';
import { ChangeNotifier } from '@/core/notifier';
import { Debounce } from '@/values/debounce';
import { awaitsEnd } from './leg_state';

const TOGETHER_MS = 100;
/** If more bets have changed than this, the whole list is read. */
const MOST_ALONE = 5;
/** The result of a match isn't there the moment it ends. */
const RESULT_MS = 30_000;

interface History {
  readonly bets: readonly BetHistoryModel[];
  betById(id: number): BetHistoryModel | undefined;
  refreshBet(id: number): unknown;
  getBets(): unknown;
}

/** Has bets read anew to which something has happened. */
export class ChangedBets extends ChangeNotifier {
  private readonly changed = new Set<number>();
  private readonly pause = this.own(new Debounce(TOGETHER_MS));
  private readonly ended = new Set<number>();
  private readonly results = this.own(new Debounce(RESULT_MS));

  constructor(private readonly history: History) {
    super();
  }

  /** Whether the player's record tells of bets that were settled or reviewed. */
  hear({ bet_settlement, super_bet }: JsonMap): boolean {
    const ids = [bet_settlement, super_bet].flatMap((news) => Object.keys(asMap(news)).map(Number));
    this.renewSoon(ids);
    return ids.length > 0;
  }

  /** The end of a match changes what its bets can still win, also those that go on. Those paid early get its result. */
  hearEnd(gameId: number): void {
    this.ended.add(gameId);
    this.renewSoon(this.openOn([gameId]));
    this.results.start(() => {
      this.renewSoon(this.openOn([...this.ended]));
      this.ended.clear();
    });
  }

  /** Bets that don't know yet how these games have ended. */
  private openOn(gameIds: readonly number[]): number[] {
    return this.history.bets
      .filter((bet) => bet.events.some((leg) => gameIds.includes(leg.gameId) && awaitsEnd(bet, leg)))
      .map(({ id }) => id);
  }

  private renewSoon(ids: readonly number[]): void {
    for (const id of ids) this.changed.add(id);
    // The end of a match settles many bets at once.
    if (ids.length) this.pause.start(() => this.renew());
  }

  private renew(): void {
    const { history } = this;
    const ids = [...this.changed];
    this.changed.clear();
    if (ids.length > MOST_ALONE || ids.some((id) => !history.betById(id))) history.getBets();
    else for (const id of ids) history.refreshBet(id);
  }
}
