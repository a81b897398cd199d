/*
 * Turns the end of an order into analytics events. A refused order gives one error event, a placed
 * one gives an event for each bet in the outcome, and other results give none. The first bet of
 * the order supplies the accept type for either kind.
 */
import { MainAnalytic } from '@/core/analytic/main_analytic';
import type { BetDto } from './bet_dto';
import type { PlacementOutcome } from './bet_placement';

/** Reports to the statistics how bets have ended. */
export function reportPlacement(bets: readonly BetDto[], outcome: PlacementOutcome): void {
  const [first] = bets;
  if (!first) return;
  if (outcome.result === 'refused') {
    const { errorCode, errorText } = outcome.answer;
    MainAnalytic.betError({
      acceptTypeId: first.acceptTypeId,
      betId: 0,
      betTypeId: first.betType.type,
      code: Number(errorCode) || 0,
      text: errorText,
    });
  }
  if (outcome.result !== 'placed') return;
  const marks = bets.flatMap(({ selections }) =>
    selections.map(({ selection }) => selection.eventMarketingDataModel),
  );
  // Counted over the selections of all bets together: two bets with 1 and 3 selections report 4
  // with each placed bet.
  const common = {
    acceptTypeId: first.acceptTypeId,
    countOfAll: marks.length,
    countOfRecommended: marks.filter((mark) => mark?.isRecommended === 1).length,
    countOfRocketBets: marks.filter((mark) => mark?.rocketBetPlace === 1).length,
  };
  for (const { betId, type, amount, k } of outcome.bets)
    MainAnalytic.bet({ ...common, betId, betTypeId: type, amount, odds: k });
}
