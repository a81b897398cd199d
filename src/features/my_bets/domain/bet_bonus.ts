/*
 * Decides whether a bonus that the back-end names is shown to the player. `isBonusShown` takes
 * that bonus as it is, unless the partner excludes boosted selections; then `hasEarnedBonus`
 * rebuilds the bet as legs, marks the boosted ones and looks for a rule that still fits.
 */
import { bonusRuleOf, type SportBonusRuleModel } from '@/bets/figures/sport_bonus_rules';
import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { SportBonusRulesAnswer } from '@/bets/sport_bonus_rules_answer';
import { PartnerConfig } from '@/core/config/partner_config';
import { locator } from '@/core/locator';
import { BoostedSelectionsProvider } from '@/line/boosted_selections_provider';

/** Whether the bet meets a rule without the outcomes at raised odds, for partners who leave those out. */
export function hasEarnedBonus(
  { typeId, events }: Pick<BetHistoryModel, 'typeId' | 'events'>,
  boosted: Pick<BoostedSelectionsProvider, 'checkIfMarketIsBoosted'>,
  rules: readonly SportBonusRuleModel[],
): boolean {
  const legs = events.map(({ gameId, sportId, selectionId, isLive, odds }) => ({
    gameId,
    sportId,
    odds,
    eachWayK: null,
    isBuilderLeg: false,
    builderOdds: null,
    isFake: false,
    isBoosted: boosted.checkIfMarketIsBoosted({
      eventId: String(gameId),
      marketId: -1,
      isLive,
      selectionEventId: selectionId,
    }),
  }));
  // The matching rule itself doesn't matter here, just that there is one.
  return bonusRuleOf({ betType: { type: typeId }, legs, linesCount: 1 }, rules, true) !== null;
}

/** Whether players are told of the bonus that the back-end names. */
export function isBonusShown(bet: BetHistoryModel): boolean {
  if (!bet.bonus || !PartnerConfig.excludeBoostedSelectionsFromBonuses) return Boolean(bet.bonus);
  const boosted = locator.get(BoostedSelectionsProvider);
  // Until the boosted selections are loaded the bonus stays hidden, since a raised outcome
  // couldn't be told from a usual one.
  return boosted.isLoaded && hasEarnedBonus(bet, boosted, locator.get(SportBonusRulesAnswer).data ?? []);
}
