import {
  builderLegsByGame,
  getBetBuilderOdds,
  isReadyForOdds,
  readBetBuilderOdds,
} from '@/bets/bet_builder_odds';
import { tr } from '@/core/language/tr';
import type { Disposer } from '@/core/notifier';
import { onNewSession } from '@/core/orbel/new_session';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { MainNavigator } from '@/navigation/main_navigator';
import { groupBy } from '@/values/group_by';
import { idsOf } from '../domain/bet_event_details';
import type { BuilderVerdict } from '../domain/builder_verdict';
import { conflictText } from '../domain/conflict_text';
import type { Selections } from '../domain/selection_list';
import type { CouponProvider } from '../shared/coupon_provider';

/** Several prices move at a time: the odds are asked for once for all of them. */
const PAUSE_MS = 300;
/** The pause after a lost answer or a refusal; longer each time. */
const FIRST_RETRY_MS = 2_000;
const LONGEST_RETRY_MS = 60_000;
/** How long odds hold once they may be others. Most answers are quicker. */
const OLD_MS = 1_000;

interface Asked {
  legs: Selections;
  /** The legs and their prices, as they were asked for. */
  key: string;
  timer: ReturnType<typeof setTimeout>;
  /**
   * Ends odds that may be old, until there is an answer. It doesn't begin anew with each question: in play, prices
   * can move faster than a slow line answers.
   */
  ageing?: ReturnType<typeof setTimeout> | undefined;
}

const NONE: ReadonlySet<number> = new Set();

/**
 * Legs of one game aren't worth the product of their odds: the back-end prices them together, and names those that
 * don't go with the others. Asks anew whenever a leg or its price is another, and until there is an answer.
 */
export function followBuilderOdds(orbel: Orbel, coupon: CouponProvider): Disposer {
  const asked = new Map<number, Asked>();
  let verdicts: ReadonlyMap<number, BuilderVerdict> = new Map();
  /** All legs on the slip, by game, the rejected ones too. */
  let known: ReadonlyMap<number, Selections> = new Map();
  /** Games with a leg that can't be bet on for now. After a goal, the odds from before it are far off. */
  const paused = new Set<number>();
  /** A bet was on its way when the slip was last looked at. */
  let wasLocked = false;
  /** Legs whose rejection the player has been told of, and those from before a reload. */
  const told = new Set(coupon.selectedEvents.map(({ eventId }) => eventId));

  const setVerdict = (gameId: number, verdict: BuilderVerdict | null) => {
    const next = new Map(verdicts);
    if (verdict) next.set(gameId, verdict);
    else next.delete(gameId);
    verdicts = next;
    coupon.setBuilderVerdicts(next);
  };
  const rejectedOf = (gameId: number) => verdicts.get(gameId)?.rejectedIds ?? NONE;
  const leaveOpen = (gameId: number, isRefused = false) =>
    setVerdict(gameId, { totalOdds: null, rejectedIds: rejectedOf(gameId), isOpen: true, isRefused });

  const ageSoon = (gameId: number, own: Asked) => {
    own.ageing ??= setTimeout(() => leaveOpen(gameId), OLD_MS);
  };

  const tell = (rejected: Selections, legs: Selections) => {
    // Outcomes of one market exclude each other: a player who takes two of them wants two bets.
    const isNews = ({ eventId, marketId }: Selections[number]) =>
      !told.has(eventId) && legs.filter((leg) => leg.marketId === marketId).length === 1;
    const hasNews = rejected.some(isNews);
    for (const { eventId } of rejected) told.add(eventId);
    if (!hasNews) return;
    const message = conflictText(
      tr,
      legs.find((leg) => !rejected.includes(leg)),
    );
    MainNavigator.showToast(message, { type: 'warning' });
  };

  const ask = async (gameId: number, { legs, key }: Asked, retryMs = FIRST_RETRY_MS) => {
    const { error, madeUp, data } = await askOrbel(orbel, getBetBuilderOdds(gameId, legs));
    const own = asked.get(gameId);
    if (own?.key !== key) return;
    clearTimeout(own.ageing);
    own.ageing = undefined;
    const { totalOdd, rejectedIds } = readBetBuilderOdds(data);
    const rejected = legs.filter(({ eventId }) => rejectedIds.includes(eventId));
    // The product of their odds promises too much: until the legs are priced together, the bet can't be placed.
    if (error || (totalOdd === null && !rejected.length)) {
      clearTimeout(own.timer);
      own.timer = setTimeout(() => void ask(gameId, own, Math.min(2 * retryMs, LONGEST_RETRY_MS)), retryMs);
      return leaveOpen(gameId, !madeUp);
    }
    tell(rejected, legs);
    // If some legs were rejected, the rest is asked for again, since it has become another combination.
    setVerdict(gameId, {
      totalOdds: rejected.length ? null : totalOdd,
      rejectedIds: new Set([...rejectedOf(gameId), ...rejectedIds]),
      isOpen: false,
      ids: idsOf(legs),
    });
  };

  const askAgain = () => {
    for (const [gameId, own] of asked) {
      clearTimeout(own.timer);
      ageSoon(gameId, own);
      void ask(gameId, own);
    }
  };

  const stopAsking = (gameId: number) => {
    const own = asked.get(gameId);
    clearTimeout(own?.timer);
    clearTimeout(own?.ageing);
    asked.delete(gameId);
  };
  const forget = (gameId: number) => {
    stopAsking(gameId);
    setVerdict(gameId, null);
  };

  const renew = () => {
    const before = known;
    const onSlip = new Set(coupon.selectedEvents.map(({ eventId }) => eventId));
    for (const id of told) if (!onSlip.has(id)) told.delete(id);
    known = groupBy(
      coupon.selectedEvents.filter(({ isBetBuilderEvent }) => isBetBuilderEvent),
      ({ gameId }) => gameId,
    );
    for (const [gameId, legs] of before) {
      const ids = known.get(gameId)?.map(({ eventId }) => eventId);
      // A leg has gone: one that was rejected beside it may go with the others now.
      if (verdicts.has(gameId) && !legs.every(({ eventId }) => ids?.includes(eventId))) forget(gameId);
    }
    // A bet that was refused may have been refused for odds that no leg's own price tells of.
    const isFreed = wasLocked && !coupon.locked.size;
    wasLocked = coupon.locked.size > 0;
    const games = builderLegsByGame(coupon.selectedEvents);
    for (const gameId of asked.keys()) if (!games.has(gameId)) stopAsking(gameId);
    for (const [gameId, legs] of games) {
      if (legs.some(({ broken }) => broken)) paused.add(gameId);
      else if (paused.delete(gameId)) stopAsking(gameId);
      if (!legs.every(isReadyForOdds)) {
        // The product of their odds would promise too much.
        const canNeverAsk = legs.every(({ isLoading }) => !isLoading);
        if (canNeverAsk) stopAsking(gameId);
        if (canNeverAsk && !verdicts.get(gameId)?.isRefused) leaveOpen(gameId, true);
        continue;
      }
      const key = legs.map(({ eventId, newPrice }) => `${eventId}@${newPrice}`).join();
      const old = asked.get(gameId);
      if (old?.key === key && !isFreed) continue;
      clearTimeout(old?.timer);
      const timer = setTimeout(() => void ask(gameId, own), old ? PAUSE_MS : 0);
      const own: Asked = { legs, key, timer, ageing: old?.ageing };
      asked.set(gameId, own);
      // The odds of other legs say nothing about these.
      if (!old || idsOf(old.legs) !== idsOf(legs)) leaveOpen(gameId);
      else ageSoon(gameId, own);
    }
  };

  const ends = [coupon.addListener(renew), onNewSession(orbel, askAgain)];
  renew();
  return () => {
    for (const end of ends) end();
    for (const gameId of [...asked.keys()]) stopAsking(gameId);
  };
}
