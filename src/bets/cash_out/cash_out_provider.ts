import { MainAnalytic } from '@/core/analytic/main_analytic';
import { asInt, asList, asMap, asNumber, asText, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { onNewSession } from '@/core/orbel/new_session';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askForChange, askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { accountId } from '@/core/player';
import { Subject } from '@/core/subject';
import { now } from '@/core/time/now';
import { round } from '@/values/round';
import { LeftBehind } from '../placing/left_behind';
import { LookUp, type LookUpTimes, lateFor, type Traceable } from '../placing/look_up';
import { lostBetsQuery } from '../placing/lost_bets';
import { mayHaveMoved, purse } from '../placing/purse';
import { betByIdQuery } from '../record/bet_by_id_query';
import type { BetHistoryModel } from '../record/bet_history_model';
import { isOpen } from '../record/bet_outcomes';
import { readHistory } from '../record/read_bet';

/** A cash-out on its way. */
interface Sent extends Traceable {
  betId: number;
  /** What had been cashed out of the bet before. Null for a cash-out of all that is left: the bet is over then. */
  before: number | null;
  /** The part that was ordered; null for all of the bet. */
  part: number | null;
  /** What the player had; null where nobody knew. */
  purse: number | null;
  state: 'sent' | 'unknown';
}

export type CashOutOutcome =
  /** `amount`: null where nobody knows it. */
  | { result: 'done'; amount: number | null }
  /** All of the bet had been cashed out before: by a rule of the player's, or by themselves elsewhere. */
  | { result: 'soldBefore'; amount: number | null }
  /** The player has edited the bet elsewhere: what it was worth has gone into a new bet. */
  | { result: 'replaced' }
  | { result: 'refused'; answer: CustomOrbelAnswer }
  /** There is no connection, and nothing has left. */
  | { result: 'notSent' }
  /** The answer was lost, and nothing was cashed out. `isSettled`: the bet is over, else it is as it was. */
  | { result: 'notDone'; isSettled: boolean }
  /** The answer was lost, and nobody can say: the bet is as it was, but the player's money isn't. */
  | { result: 'unclear' }
  /** Another cash-out of the same bet is still on its way. */
  | { result: 'busy' };

interface CashOutOrder {
  /** The offer that the player saw. */
  price: number;
  /** Null for all of the bet. */
  partialAmount: number | null;
  /** Which changes of the offer the player accepts. */
  mode: number;
}

const cashOutQuery = (betId: number, { price, partialAmount, mode }: CashOutOrder): OrbelRequest => ({
  command: 'cashout',
  params: { bet_id: betId, price, mode, ...(partialAmount !== null && { partial_price: partialAmount }) },
  rid: 'CASH_OUT',
});

/** Reading the bet before and after an order must not hold up the order for longer. */
const READ_MS = 3_000;

/** Cashes out bets, each order once. A lost answer is looked up in the bet itself. */
export class CashOutProvider extends ChangeNotifier {
  /** Bets that the player has just changed, by a cash-out or a rule for one. */
  readonly changes = new Subject<number>();
  /** How cash-outs end that no page waits for any more, after a reload or the end of the browser. */
  lost: readonly Promise<CashOutOutcome>[] = [];
  private underWay: readonly Sent[] = [];
  /** What is known to have been cashed out of each bet. A late history would have one part taken for the next. */
  private readonly sold = new Map<number, number>();
  /** The bets that were cashed out whole. */
  private readonly gone = new Set<number>();
  /** How much the player is told to have cashed out of each bet, until somebody takes account of it. */
  private readonly told = new Map<number, number>();
  private readonly answers: LookUp;
  private readonly leftBehind = this.own(new LeftBehind('cash_out', readSent));

  constructor(
    private readonly orbel: Orbel,
    times?: LookUpTimes,
    private readonly purse: () => number | null = () => null,
  ) {
    super();
    this.answers = this.own(new LookUp(orbel, times));
    this.own(onNewSession(orbel, () => this.answers.lookNow()));
    const takeUp = (left: Sent) => {
      this.lost = [...this.lost, this.follow(left, this.lookUp(left))];
      this.notifyListeners();
    };
    this.leftBehind.ofTab().forEach(takeUp);
    this.leftBehind.takeUp(takeUp);
  }

  /** Null while nothing is on its way for this bet. */
  stateOf = (betId: number): Sent['state'] | null =>
    this.underWay.find((sent) => sent.betId === betId)?.state ?? null;

  /** How much of the bet is known here to have been cashed out: a late history may tell of less. */
  soldOf = (betId: number): number => this.sold.get(betId) ?? 0;

  /** Whether nothing is left of the bet. A late history may still call it open. */
  isGone = (betId: number): boolean => this.gone.has(betId);

  /** What the player has cashed out of the bet here since this was last asked, and is told of. */
  takeTold(betId: number): number {
    const amount = this.told.get(betId) ?? 0;
    this.told.delete(betId);
    return amount;
  }

  cashOut({ id, cashedOutAmount }: BetHistoryModel, order: CashOutOrder): Promise<CashOutOutcome> {
    if (this.stateOf(id)) return Promise.resolve({ result: 'busy' });
    if (!this.orbel.inSession) return Promise.resolve({ result: 'notSent' });
    const soldBefore = Math.max(cashedOutAmount, this.soldOf(id));
    const before = order.partialAmount === null ? null : soldBefore;
    const { value: account } = accountId;
    const copy = this.leftBehind.newCopy();
    const purse = this.purse();
    const part = order.partialAmount;
    const sent: Sent = { betId: id, sentAt: now(), account, copy, before, part, purse, state: 'sent' };
    return this.follow(sent, this.send(sent, order));
  }

  private async follow(sent: Sent, ending: Promise<CashOutOutcome>): Promise<CashOutOutcome> {
    this.keep(sent.betId, sent);
    const outcome = await ending;
    // The player has left: nobody else is to be told.
    if (this.isDisposed) return new Promise(() => {});
    this.leftBehind.end(sent);
    if (outcome.result === 'done') {
      // Without an amount the player is told of all that there was.
      const amount = outcome.amount ?? Number.MAX_SAFE_INTEGER;
      this.told.set(sent.betId, (this.told.get(sent.betId) ?? 0) + amount);
    }
    this.keep(sent.betId, null);
    this.changes.next(sent.betId);
    if (outcome.result === 'done') MainAnalytic.cashoutSuccess();
    else if (outcome.result === 'refused')
      MainAnalytic.cashoutError(outcome.answer.errorCode, outcome.answer.errorText);
    return outcome;
  }

  private keep(betId: number, sent: Sent | null): void {
    const others = this.underWay.filter((other) => other.betId !== betId);
    this.underWay = sent ? [...others, sent] : others;
    this.leftBehind.keep(this.underWay);
    this.notifyListeners();
  }

  private async send(known: Sent, order: CashOutOrder): Promise<CashOutOutcome> {
    // The order is kept before it leaves: a reload in between must find it.
    await null;
    const sent = known.before === null ? known : await this.readBefore(known);
    const isThere = this.orbel.inSession && sent.account === accountId.value && !this.isDisposed;
    if (!isThere) return { result: 'notSent' };
    const answer = await askForChange(this.orbel, cashOutQuery(sent.betId, order));
    if (!answer.error) {
      if (order.partialAmount === null) this.gone.add(sent.betId);
      this.sold.set(sent.betId, (sent.before ?? 0) + (order.partialAmount ?? 0));
      return { result: 'done', amount: await this.readAmount(sent, order) };
    }
    if (!answer.madeUp) return (await this.readEnd(sent)) ?? { result: 'refused', answer };
    if (answer.madeUp === 'notSent') return { result: 'notSent' };
    if (!this.isDisposed) this.keep(sent.betId, { ...sent, state: 'unknown' });
    return this.lookUp(sent);
  }

  /** The bet as the history has it, which may be late. None where that doesn't answer in time. */
  private async readBet(betId: number): Promise<{ bet: BetHistoryModel | undefined; data: JsonMap }> {
    const { error, data } = await askOrbel(this.orbel, betByIdQuery(betId), { timeoutMs: READ_MS });
    return { bet: error ? undefined : readHistory(data.bets)[0], data };
  }

  /** What was paid. If the player accepts other offers than the one they saw, only the bet tells. */
  private async readAmount(
    { betId }: Sent,
    { price, partialAmount, mode }: CashOutOrder,
  ): Promise<number | null> {
    if (partialAmount !== null || mode === 0) return partialAmount ?? price;
    const { bet, data } = await this.readBet(betId);
    // A history that is late has earlier parts only.
    return bet?.outcome === 'cashedOut' ? latestPart(data) : null;
  }

  /** Why there was nothing left to cash out; null where that isn't why the order was refused. */
  private async readEnd({ betId }: Sent): Promise<CashOutOutcome | null> {
    const { bet, data } = await this.readBet(betId);
    if (bet?.outcome !== 'cashedOut') return null;
    if (await this.isReplaced(betId)) return { result: 'replaced' };
    return { result: 'soldBefore', amount: latestPart(data) };
  }

  /** Whether the bet was edited. The back-end calls it cashed out, and only the new bet names the old one. */
  private async isReplaced(betId: number): Promise<boolean> {
    const { data } = await askOrbel(this.orbel, lostBetsQuery(now()), { timeoutMs: READ_MS });
    return asList(data.bets).some((bet) => asInt(asMap(bet).old_bet_id, null) === betId);
  }

  /**
   * Reads what has been cashed out so far. The client's record may be old: a part that a rule or another device has
   * sold since would be taken for this one.
   */
  private async readBefore(sent: Sent): Promise<Sent> {
    const { bet } = await this.readBet(sent.betId);
    if (!bet || this.isDisposed) return sent;
    const read = { ...sent, before: Math.max(bet.cashedOutAmount, sent.before ?? 0) };
    this.keep(sent.betId, read);
    return read;
  }

  /** `moreMs`: how much longer to look, where money has moved and the history may be late. */
  private async lookUp(sent: Sent, moreMs?: number): Promise<CashOutOutcome> {
    const isSecondLook = moreMs !== undefined;
    // The balance is asked for now as well as in the end: a stake in between hides what has come.
    const hadMoved = isSecondLook || mayHaveMoved(this.answers, sent);
    const outcome = await this.find(sent, moreMs);
    if (outcome.result !== 'notDone' || outcome.isSettled) return outcome;
    if (!(await hadMoved) && !(await mayHaveMoved(this.answers, sent))) return outcome;
    const leftMs = isSecondLook ? 0 : lateFor(sent);
    // A player who is told that nothing was cashed out sells a second part.
    return leftMs > 0 ? this.lookUp(sent, leftMs) : { result: 'unclear' };
  }

  private async find(sent: Sent, forMs?: number): Promise<CashOutOutcome> {
    const { betId, before, part: ordered } = sent;
    let isPartDone = false;
    const read = (data: JsonMap): { found: CashOutOutcome; isSure: boolean } => {
      const [bet] = readHistory(data.bets);
      const part = before === null ? 0 : round((bet?.cashedOutAmount ?? 0) - before, 8);
      isPartDone = part > 0;
      if (isPartDone) this.sold.set(betId, bet?.cashedOutAmount ?? 0);
      const isSold = bet?.outcome === 'cashedOut';
      if (isSold || isPartDone) {
        // A rule can have sold another part meanwhile, which is told by itself.
        const own = isSold ? part : Math.min(part, ordered ?? part);
        return { found: { result: 'done', amount: own || latestPart(data) }, isSure: true };
      }
      const isSettled = bet !== undefined && bet.outcome !== 'unknown' && !isOpen(bet.outcome);
      return { found: { result: 'notDone', isSettled }, isSure: isSettled };
    };
    const outcome = await this.answers.find(sent, betByIdQuery(betId), read, forMs);
    if (outcome.result !== 'done' || isPartDone) return outcome;
    return (await this.isReplaced(betId)) ? { result: 'replaced' } : outcome;
  }
}

/** Null where nobody can tell which part is the latest: a rule can sell one in the same second. */
function latestPart(data: JsonMap): number | null {
  const parts = asList(asMap(asList(data.bets)[0]).cashouts_history).map(asMap);
  const [latest, next] = parts.sort((a, b) => asInt(b.date) - asInt(a.date));
  return next && asInt(next.date) === asInt(latest?.date) ? null : asNumber(latest?.cashout_amount, null);
}

function readSent(value: unknown): Sent | null {
  const { betId, sentAt, account, copy, before, part, purse } = asMap(value);
  const id = asInt(betId, null);
  if (id === null) return null;
  return {
    betId: id,
    sentAt: asInt(sentAt),
    account: asText(account, accountId.value),
    copy: asText(copy, null),
    before: asNumber(before, null),
    part: asNumber(part, null),
    purse: asNumber(purse, null),
    state: 'unknown',
  };
}

locator.register(CashOutProvider, () => new CashOutProvider(OrbelSocket, undefined, purse), 'player');
