import { currentPrice } from '@/bets/bet_selection';
import { useSettled } from '@/components/use_settled';
import type { Bets } from '../domain/bets_list';

/** What a tap agrees to, of the bets that are others than before. */
const changesOf = (bets: Bets) =>
  bets
    .filter(({ isValid, hasPriceMoved }) => isValid && hasPriceMoved)
    .map(({ odds, takenAway, predefined, selections }) => [
      ...[odds.odds, takenAway, predefined?.bonusPercent],
      ...selections.map(currentPrice),
    ]);

/** What the edited bet is worth: it counts towards the new one, and may be gone with a goal. */
const worthOf = (bets: Bets) => bets.flatMap(({ editBet }) => editBet?.oldBetAmount ?? []);

/** Runs `action` only once the button's text, and what has changed about these bets, have stood for a moment. */
export const useSettledBets = (text: string, bets: Bets, action: () => unknown): (() => unknown) =>
  useSettled(JSON.stringify([text, worthOf(bets), changesOf(bets)]), action);
