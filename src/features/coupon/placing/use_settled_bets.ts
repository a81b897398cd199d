import { currentPrice } from '@/bets/bet_selection';
import { useSettled } from '@/components/use_settled';
import { tr } from '@/core/language/tr';
import { takeOrAsk } from '@/navigation/take_or_ask';
import type { Bets } from '../domain/bets_list';

/** The changes that a tap agrees to, for each bet that has any. */
const changesOf = (bets: Bets) =>
  bets
    .filter(({ isValid, needsConsent }) => isValid && needsConsent)
    .map(({ odds, takenAway, worseTerms, predefined, selections }) => [
      ...[odds.odds, takenAway, worseTerms, predefined?.bonusPercent],
      ...selections.map(currentPrice),
    ]);

/** What the edited bet is worth: it counts towards the new one, and may be gone with a goal. */
const worthOf = (bets: Bets) => bets.flatMap(({ editBet }) => editBet?.oldBetAmount ?? []);

/** The bets that the bonus balance pays without the player's choice, since the main one has too little. */
const fromBonus = (bets: Bets) =>
  bets
    .filter(({ on, draft }) => on.has('bonusBalanceSwitcher') && !draft.switchers.has('bonusBalanceSwitcher'))
    .map(({ slot }) => slot);

/** The stakes that an answer has put in: the player may have read the ones before. */
const fillInsOf = (bets: Bets) =>
  bets.flatMap(({ slot, draft: { fillIns } }) => (fillIns ? `${slot} ${fillIns}` : []));

/**
 * Runs `action`, which gives a promise, only once the button's text, and what has changed about these bets, have stood
 * for a moment. Live odds change every other moment: who heard nothing would wait for a bet that was never sent.
 * `lostCount`: see `CouponProvider`. A treble becomes a double at the same stake.
 */
export function useSettledBets(
  text: string,
  bets: Bets,
  action: () => Promise<unknown>,
  lostCount = 0,
): () => unknown {
  const set = JSON.stringify(bets.map(({ draft }) => [draft.stake, ...draft.switchers]));
  // A player who has just set a stake or a switch sees by it what pays.
  const isOwnDoing = (before: string) => JSON.parse(before)[0] !== set;
  const paid = useSettled(JSON.stringify([set, fromBonus(bets)]), action, isOwnDoing);
  const worth = worthOf(bets);
  const changes = changesOf(bets);
  const place = useSettled(JSON.stringify([text, worth, lostCount, fillInsOf(bets), changes]), paid);
  const message = changes.length
    ? 'ORBEL_ERRORS.PRICE_WAS_CHANGED'
    : worth.length
      ? 'ORBEL_ERRORS.AMOUNT_CHANGED'
      : 'COUPON.PLACING.CHANGED';
  return () => takeOrAsk(place, tr(message));
}
