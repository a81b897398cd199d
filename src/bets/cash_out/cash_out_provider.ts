import { Subject } from 'rxjs';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { asInt, asList, asMap, asNumber, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { onNewSession } from '@/core/orbel/new_session';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askForChange } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { OF_PLAYER_OPEN } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import { now } from '@/core/time/now';
import { LookUp, type LookUpTimes } from '../placing/look_up';
import { betByIdQuery } from '../record/bet_by_id_query';
import type { BetHistoryModel } from '../record/bet_history_model';
import { readHistory } from '../record/read_bet';

/** A cash-out on its way. */
interface Sent {
  betId: number;
  sentAt: number;
  /** What had been cashed out of the bet before. */
  before: number;
  state: 'sent' | 'unknown';
}

export type CashOutOutcome =
  | { result: 'done' }
  | { result: 'refused'; answer: CustomOrbelAnswer }
  /** There is no connection, and nothing has left. */
  | { result: 'notSent' }
  /** The answer was lost, and the bet is as it was. */
  | { result: 'notDone' }
  | { result: 'busy' };

interface CashOutOrder {
  /** The offer that the player saw. */
  price: number;
  /** Null for all of it. */
  partialAmount: number | null;
  /** Which changes of the offer the player accepts. */
  mode: number;
}

const cashOutQuery = (betId: number, { price, partialAmount, mode }: CashOutOrder): OrbelRequest => ({
  command: 'cashout',
  params: { bet_id: betId, price, mode, ...(partialAmount !== null && { partial_price: partialAmount }) },
  rid: 'CASH_OUT',
});

const KEY = `${OF_PLAYER_OPEN}cash_out`;

/** Cashes out one bet at a time, and each order once. A lost answer is looked up in the bet itself. */
export class CashOutProvider extends ChangeNotifier {
  sent: Sent | null = null;
  /** Bets that the player has just changed, by a cash-out or a rule for one. */
  readonly changes = new Subject<number>();
  private readonly answers: LookUp;

  constructor(
    private readonly orbel: Orbel,
    times?: LookUpTimes,
  ) {
    super();
    this.answers = this.own(new LookUp(orbel, times));
    this.own(onNewSession(orbel, () => this.answers.now()));
    const left = readSent(TabStore.get(KEY, null));
    if (left) void this.follow(left, this.lookUp(left));
  }

  cashOut({ id, cashedOutAmount }: BetHistoryModel, order: CashOutOrder): Promise<CashOutOutcome> {
    if (this.sent) return Promise.resolve({ result: 'busy' });
    if (!this.orbel.inSession) return Promise.resolve({ result: 'notSent' });
    const sent: Sent = { betId: id, sentAt: now(), before: cashedOutAmount, state: 'sent' };
    return this.follow(sent, this.send(sent, order));
  }

  private async follow(sent: Sent, ending: Promise<CashOutOutcome>): Promise<CashOutOutcome> {
    this.keep(sent);
    const outcome = await ending;
    // The player has left: nobody else is to be told.
    if (this.isDisposed) return new Promise(() => {});
    this.keep(null);
    this.changes.next(sent.betId);
    if (outcome.result === 'done') MainAnalytic.cashoutSuccess();
    else if (outcome.result === 'refused')
      MainAnalytic.cashoutError(outcome.answer.errorCode, outcome.answer.errorText);
    return outcome;
  }

  private keep(sent: Sent | null): void {
    this.sent = sent;
    if (sent) TabStore.set(KEY, sent);
    else TabStore.delete(KEY);
    this.notifyListeners();
  }

  private async send(sent: Sent, order: CashOutOrder): Promise<CashOutOutcome> {
    // Kept before it leaves: a reload in between must find it.
    await null;
    const answer = await askForChange(this.orbel, cashOutQuery(sent.betId, order));
    if (!answer.error) return { result: 'done' };
    if (!answer.madeUp) return { result: 'refused', answer };
    if (answer.madeUp === 'notSent') return { result: 'notSent' };
    if (!this.isDisposed) this.keep({ ...sent, state: 'unknown' });
    return this.lookUp(sent);
  }

  private async lookUp({ betId, sentAt, before }: Sent): Promise<CashOutOutcome> {
    const isDone = await this.answers.find(sentAt, betByIdQuery(betId), (data: JsonMap) => {
      const [bet] = readHistory(asList(data.bets));
      const found = bet !== undefined && (bet.outcome === 'cashedOut' || bet.cashedOutAmount > before);
      return { found, isSure: found };
    });
    return { result: isDone ? 'done' : 'notDone' };
  }
}

function readSent(value: unknown): Sent | null {
  const { betId, sentAt, before } = asMap(value);
  const id = asInt(betId, null);
  return id === null
    ? null
    : { betId: id, sentAt: asInt(sentAt), before: asNumber(before), state: 'unknown' };
}

locator.register(CashOutProvider, () => new CashOutProvider(OrbelSocket), 'player');
