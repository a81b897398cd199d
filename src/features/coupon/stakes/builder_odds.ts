import { builderLegsByGame } from '@/bets/bet_builder_odds';
import { tr } from '@/core/language/tr';
import type { Disposer } from '@/core/notifier';
import { onNewSession } from '@/core/orbel/new_session';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { MainNavigator } from '@/navigation/main_navigator';
import { groupBy } from '@/values/group_by';
import { conflictText } from '../domain/conflict_text';
import type { Selections } from '../domain/selection_list';
import type { CouponProvider } from '../shared/coupon_provider';
import { GameOdds } from './game_odds';

/**
 * Legs of one game aren't worth the product of their odds: the back-end prices them together, and names those that
 * don't go with the others. Asks anew whenever a leg or its price is another.
 */
export function followBuilderOdds(orbel: Orbel, coupon: CouponProvider): Disposer {
  const games = new Map<number, GameOdds>();
  /** All legs on the slip, by game, the rejected ones too. */
  let known: ReadonlyMap<number, Selections> = new Map();
  /** A bet was on its way when the slip was last looked at. */
  let wasLocked = false;
  /** Legs whose rejection the player has been told of, and those from before a reload. */
  const told = new Set(coupon.selectedEvents.map(({ eventId }) => eventId));

  const hand = () => {
    const verdicts = [...games].flatMap(([id, { verdict }]) => (verdict ? [[id, verdict] as const] : []));
    coupon.setBuilderVerdicts(new Map(verdicts));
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

  const renew = () => {
    const before = known;
    const onSlip = new Set(coupon.selectedEvents.map(({ eventId }) => eventId));
    for (const id of told) if (!onSlip.has(id)) told.delete(id);
    known = groupBy(
      coupon.selectedEvents.filter(({ isBetBuilderEvent }) => isBetBuilderEvent),
      ({ gameId }) => gameId,
    );
    for (const [gameId, legs] of before) {
      const game = games.get(gameId);
      const ids = known.get(gameId)?.map(({ eventId }) => eventId);
      if (!game?.verdict || legs.every(({ eventId }) => ids?.includes(eventId))) continue;
      // A leg has gone: one that was rejected beside it may go with the others now.
      game.stop();
      games.delete(gameId);
      hand();
    }
    // A bet that was refused may have been refused for odds that no leg's own price tells of.
    const isFreed = wasLocked && !coupon.locked.size;
    wasLocked = coupon.locked.size > 0;
    const together = builderLegsByGame(coupon.selectedEvents);
    for (const [gameId, game] of games) if (!together.has(gameId)) game.stop();
    for (const [gameId, legs] of together) {
      const game = games.get(gameId) ?? new GameOdds(orbel, gameId, hand, tell);
      games.set(gameId, game);
      game.follow(legs, isFreed);
    }
  };

  const askAgain = () => {
    for (const game of games.values()) game.askAgain();
  };
  const ends = [coupon.addListener(renew), onNewSession(orbel, askAgain)];
  renew();
  return () => {
    for (const end of ends) end();
    for (const game of games.values()) game.stop();
  };
}
