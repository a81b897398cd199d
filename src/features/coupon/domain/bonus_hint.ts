import { legOf } from '@/bets/bet_selection';
import { getAvailableSportBonusRule, type SportBonusRuleModel } from '@/bets/figures/sport_bonus_rules';
import { PartnerConfig } from '@/core/config/partner_config';
import type { BetEventDetailsModel } from './bet_event_details';
import type { Selections } from './selection_list';

/** What keeps the slip from the next accumulator bonus. */
export interface BonusHint {
  rule: SportBonusRuleModel;
  /** How many more selections it takes. Null: some on the slip have odds that are too low. */
  missing: number | null;
}

export function findBonusHint(
  selections: Selections,
  rules: readonly SportBonusRuleModel[],
  isBoosted: (selection: BetEventDetailsModel) => boolean,
): BonusHint | null {
  const excludeBoosted = PartnerConfig.excludeBoostedSelectionsFromBonuses;
  const legs = selections.map((selection) => legOf(selection, null, isBoosted(selection)));
  const counted = excludeBoosted ? legs.filter((leg) => !leg.isBoosted) : legs;
  const goodFor = ({ minOdds }: SportBonusRuleModel) =>
    counted.filter(({ odds }) => (odds ?? 1) >= minOdds).length;

  const reached = getAvailableSportBonusRule(legs, rules, excludeBoosted);
  const rule = reached
    ? rules.find(({ minimumSelections }) => minimumSelections > reached.maximumSelections)
    : rules[0];
  if (!rule || rule.maximumSelections < goodFor(rule)) return null;
  const isFine = rule.ignoreLowOddSelection || goodFor(rule) === counted.length;
  // Odds that are made at the start aren't known yet.
  if (!isFine && counted.some(({ odds }) => odds === null)) return null;
  return { rule, missing: isFine ? rule.minimumSelections - goodFor(rule) : null };
}
