import { legOf } from '@/bets/bet_selection';
import {
  addsMoney,
  countedLegs,
  getAvailableSportBonusRule,
  haveBetOdds,
  type SportBonusRuleModel,
} from '@/bets/figures/sport_bonus_rules';
import { PartnerConfig } from '@/core/config/partner_config';
import type { BetEventDetailsModel } from './bet_event_details';
import type { Selections } from './selection_list';

/** What keeps the slip from the next accumulator bonus. */
export interface BonusHint {
  rule: SportBonusRuleModel;
  /** How many more selections it takes. Null: some on the slip have odds that are too low. */
  missing: number | null;
  /** Also with that many more, the odds of the whole bet can be too low. */
  lacksBetOdds: boolean;
}

export function findBonusHint(
  selections: Selections,
  allRules: readonly SportBonusRuleModel[],
  isBoosted: (selection: BetEventDetailsModel) => boolean,
): BonusHint | null {
  const excludeBoosted = PartnerConfig.excludeBoostedSelectionsFromBonuses;
  const legs = selections.map((selection) => legOf(selection, null, isBoosted(selection)));
  const counted = countedLegs(legs, excludeBoosted);
  const goodFor = ({ minOdds }: SportBonusRuleModel) =>
    counted.filter(({ odds }) => (odds ?? 1) >= minOdds).length;

  const rules = allRules.filter(addsMoney);
  const worthIt = rules.filter((rule) => haveBetOdds(counted, rule));
  const reached = getAvailableSportBonusRule(legs, worthIt, excludeBoosted);
  const rule = rules.find((own) =>
    reached ? own.minimumSelections > reached.maximumSelections : own.maximumSelections >= goodFor(own),
  );
  if (!rule) return null;
  const isFine = rule.ignoreLowOddSelection || goodFor(rule) === counted.length;
  // With a bonus reached, the odds are too low only for the next one. Those that are made at the start
  // aren't known yet.
  if (!isFine && (reached || counted.some(({ odds }) => odds === null))) return null;
  if (!isFine) return { rule, missing: null, lacksBetOdds: false };
  const missing = Math.max(0, rule.minimumSelections - goodFor(rule));
  return { rule, missing, lacksBetOdds: !haveBetOdds(counted, rule, rule.minOdds ** missing) };
}
