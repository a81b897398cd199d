import { asInt, asList, asMap, asNumber, asText, isMap, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { onNewSession } from '@/core/orbel/new_session';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askForChange } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { accountId } from '@/core/player';
import { OF_PLAYER_OPEN } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';
import { earliestNow } from '@/core/time/now';
import { type BetDto, createBetsOrbelQuery, isForReview, toOrbelQuery } from './bet_dto';
import { type Bet, readCreateBetsResponse } from './create_bets_response';
import { LeftBehind } from './left_behind';
import { LookUp, type LookUpTimes, lateFor } from './look_up';
import { type FoundBets, findLostBets, lostBetsQuery, type SentBets } from './lost_bets';
import { mayHaveMoved, purse } from './purse';
import { reportPlacement } from './report_placement';
import { reviewedBets } from './reviewed_bets';

/** Bets on their way. The request's name tells who sent them: "CREATE_BETS", "DO_QUICK_BET". */
export interface Placement extends SentBets {
  /** "unknown": the answer was lost, and the bets are being looked up. */
  state: 'sent' | 'unknown';
}

export type PlacementOutcome =
  /**
   * `bets`: none where the answer names none; not all where a lost answer hid that some were refused. `isRestUnclear`: the
   * others may have been placed, too.
   */
  | { result: 'placed'; bets: readonly Bet[]; isReviewed: boolean; isRestUnclear?: boolean }
  | { result: 'refused'; answer: CustomOrbelAnswer }
  /** There is no connection, and nothing has left. */
  | { result: 'notSent' }
  /** The answer was lost, and the back-end doesn't have the bets. */
  | { result: 'notPlaced' }
  /**
   * The answer was lost, and nobody can say: the back-end has bets that may be these, or others like them, or money has moved
   * that no bet accounts for. The player has to look.
   */
  | { result: 'unclear' }
  /** Other bets are still on their way. */
  | { result: 'busy' };

const KNOWN_KEY = `${OF_PLAYER_OPEN}placed_bets`;
const UNNAMED_KEY = `${OF_PLAYER_OPEN}unnamed_bets`;
/** More bets than anybody places in the time that a look-up reaches back. */
const MOST_KNOWN = 1000;
const DAY_S = 86_400;

export interface UnderWay {
  placement: Placement;
  outcome: Promise<PlacementOutcome>;
}

/**
 * The one road on which bets go out, for all who place them. Each goes out once. When the answer is lost, the bets
 * are looked up in the player's history, also after a reload; until then no others leave from the same account.
 */
export class BetPlacement extends ChangeNotifier {
  /** Bets that no page waits for after a reload or the end of the browser: the slip tells how they end. */
  lost: readonly UnderWay[];
  /** When the latest order ended, by `performance.now()`. Some histories don't tell of it yet. */
  endedAt = Number.NEGATIVE_INFINITY;

  /** The orders on their way, by the account that they have left from. */
  private readonly underWay = new Map<string, UnderWay>();
  private readonly answers: LookUp;
  private readonly leftBehind = this.own(new LeftBehind('placement', readSentBets));
  /** When the bets that the player has been shown were placed. */
  private readonly seen = new Map<number, number>();

  constructor(
    private readonly orbel: Orbel,
    times?: LookUpTimes,
    private readonly purse: () => number | null = () => null,
  ) {
    super();
    this.answers = this.own(new LookUp(orbel, times));
    this.own(onNewSession(orbel, () => this.lookUpNow()));
    this.own(accountId.addListener(() => this.notifyListeners()));
    for (const left of this.leftBehind.ofTab())
      void this.follow({ ...left, state: 'unknown' }, this.lookUp(left));
    this.lost = [...this.underWay.values()];
    this.leftBehind.takeUp((left) => void this.takeUp(left));
  }

  /** Notes the bets in the player's list. A bet that leaves later, and is lost, is none of them. */
  noteSeen(bets: readonly { id: number; dateTime: number }[]): void {
    for (const { id, dateTime } of bets) this.seen.set(id, dateTime);
  }

  /** The bets on their way from the account in use. */
  get placement(): Placement | null {
    return this.underWay.get(accountId.value)?.placement ?? null;
  }

  /** How `placement` ends. */
  get outcome(): Promise<PlacementOutcome> | null {
    return this.underWay.get(accountId.value)?.outcome ?? null;
  }

  /** Whether bets have left from another of the player's accounts. How they end is known once that is in use again. */
  get isElsewhere(): boolean {
    return this.underWay.size > Number(this.placement !== null);
  }

  /** `rid` names the sender. */
  place(bets: readonly BetDto[], rid = 'CREATE_BETS'): Promise<PlacementOutcome> {
    const isPaid = ({ bonus, amount }: BetDto) => amount > 0 && bonus?.switcherType !== 'freeBetSwitcher';
    const placing = this.placeBy(createBetsOrbelQuery(bets.map(toOrbelQuery), rid), bets.every(isPaid));
    void placing.then((outcome) => reportPlacement(bets, outcome));
    return placing;
  }

  /** For bets that have a command of their own. `isPaid`: each of them costs the player money. */
  placeBy(request: OrbelRequest, isPaid = true): Promise<PlacementOutcome> {
    if (this.placement) return Promise.resolve({ result: 'busy' });
    // A bet that waits for a connection could leave long after the player has given it up.
    if (!this.orbel.inSession) return Promise.resolve({ result: 'notSent' });
    const sentAt = earliestNow();
    const placement: Placement = {
      request,
      sentAt,
      account: accountId.value,
      copy: this.leftBehind.newCopy(),
      purse: isPaid ? this.purse() : null,
      seen: [...this.seen].filter(([, placedAt]) => placedAt > sentAt / 1000 - DAY_S).map(([id]) => id),
      state: 'sent',
    };
    return this.follow(placement, this.send(placement));
  }

  /** Looks at once, for a player who can't wait. */
  lookUpNow(): void {
    this.answers.lookNow();
  }

  private follow(placement: Placement, ending: Promise<PlacementOutcome>): Promise<PlacementOutcome> {
    const { account } = placement;
    const outcome = ending.then((result) => {
      // The player has left, and with them the page that waited: no other player may be told.
      if (this.isDisposed) return new Promise<never>(() => {});
      if (result.result === 'placed') {
        remember(placement, result.bets);
        if (result.isReviewed || isForReview(placement.request))
          reviewedBets.add(
            result.bets.map(({ betId }) => betId),
            account,
          );
      }
      this.underWay.delete(account);
      this.endedAt = performance.now();
      this.leftBehind.end(placement);
      this.keep();
      return result;
    });
    this.underWay.set(account, { placement, outcome });
    this.keep();
    return outcome;
  }

  private async takeUp(left: SentBets): Promise<void> {
    const { account } = left;
    // The player may have bet again before the browser said that no tab waits for these bets.
    while (this.underWay.has(account)) await this.underWay.get(account)?.outcome;
    if (this.isDisposed) return;
    const placement: Placement = { ...left, state: 'unknown' };
    const outcome = this.follow(placement, this.lookUp(left));
    this.lost = [...this.lost, { placement, outcome }];
    this.notifyListeners();
  }

  private keep(): void {
    this.leftBehind.keep([...this.underWay.values()].map(({ placement }) => placement));
    this.notifyListeners();
  }

  private async send(placement: Placement): Promise<PlacementOutcome> {
    // The order is kept before it leaves: a reload in between must find it.
    await null;
    const answer = await askForChange(this.orbel, placement.request);
    if (answer.madeUp === 'notSent') return { result: 'notSent' };
    if (answer.error && !answer.madeUp) return { result: 'refused', answer };
    // Only the answer to `create_bets` names the bets.
    if (!answer.error && placement.request.command !== 'create_bets') {
      return { result: 'placed', bets: [], isReviewed: false };
    }
    const taken = answer.error ? null : readCreateBetsResponse(answer.data);
    if (taken) return { result: 'placed', bets: taken.data, isReviewed: taken.isReviewed };
    const own = this.underWay.get(placement.account);
    if (own && !this.isDisposed) {
      this.underWay.set(placement.account, { ...own, placement: { ...placement, state: 'unknown' } });
      this.keep();
    }
    return this.lookUp(placement);
  }

  /** `moreMs`: how much longer to look, where money has moved and the history may be late. */
  private async lookUp(lost: SentBets, moreMs?: number): Promise<PlacementOutcome> {
    const isSecondLook = moreMs !== undefined;
    const mayHaveCost = (accountedFor?: number) => mayHaveMoved(this.answers, lost, accountedFor);
    // The balance is asked for now as well as in the end: a win in between hides that a stake has gone.
    const hadMoved = isSecondLook || mayHaveCost();
    const { bets, cost, ...found } = await this.find(lost, moreMs);
    const mayBePaid = async () => (!bets.length && (await hadMoved)) || (await mayHaveCost(cost));
    const isUnclear = found.isMissing && (found.isUnclear || (await mayBePaid()));
    const leftMs = isSecondLook || this.leftBehind.hasEndedElsewhere(lost) ? 0 : lateFor(lost);
    if (isUnclear && leftMs > 0) return this.lookUp(lost, leftMs);
    if (!bets.length) return { result: isUnclear ? 'unclear' : 'notPlaced' };
    return { result: 'placed', bets, isReviewed: isForReview(lost.request), isRestUnclear: isUnclear };
  }

  private find(lost: SentBets, forMs?: number): Promise<FoundBets> {
    // The other tab has made the bets known: here they would be taken for those of another order.
    const toldElsewhere = { bets: [], cost: 0, isMissing: true, isUnclear: true };
    const read = (history: JsonMap) =>
      this.leftBehind.hasEndedElsewhere(lost)
        ? { found: toldElsewhere, isSure: true }
        : findLostBets(lost, history, knownBets(), unnamedBets());
    return this.answers.find(lost, lostBetsQuery(lost.sentAt), read, forMs);
  }
}

/** The ids of all bets that have been accounted for, in any tab. */
const knownBets = (): string[] => Store.get(KNOWN_KEY, []);
const unnamedBets = (): SentBets[] =>
  Store.get<string[]>(UNNAMED_KEY, []).flatMap((text) => readSentBets(JSON.parse(text)) ?? []);

/** A bet that has been accounted for can't be the one that is missing. */
function remember({ request, sentAt, account }: SentBets, bets: readonly Bet[]): void {
  const ids = bets.map(({ betId }) => String(betId));
  const [key, texts] = ids.length
    ? [KNOWN_KEY, ids]
    : [UNNAMED_KEY, [JSON.stringify({ request, sentAt, account })]];
  Store.set(key, [...Store.get<string[]>(key, []), ...texts].slice(-MOST_KNOWN));
}

function readSentBets(value: unknown): SentBets | null {
  const { request, sentAt, account, seen, purse, copy } = asMap(value);
  const { command, params, rid } = asMap(request);
  if (typeof command !== 'string' || typeof rid !== 'string' || !isMap(params)) return null;
  return {
    request: { command, params, rid },
    sentAt: asInt(sentAt),
    account: asText(account, accountId.value),
    seen: asList(seen).map((id) => asInt(id)),
    purse: asNumber(purse, null),
    copy: asText(copy, null),
  };
}

locator.register(BetPlacement, () => new BetPlacement(OrbelSocket, undefined, purse), 'player');
