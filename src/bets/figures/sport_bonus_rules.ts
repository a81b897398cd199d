import { AccBonusCalculationTypeEnum } from '@/core/config/partner_enums';
import { roundPrice } from '@/core/config/price';
import { aboveZero, asFlag, asInt, asList, asMap, asNumber, type JsonMap } from '@/core/json';
import { SessionUserData } from '@/core/session/session_user_data';
import type { BetLeg, BetOdds } from './bet_odds';

/** What the partner adds to the win of a bet with enough good outcomes. */
export interface SportBonusRuleModel {
  /** The back-end's number of the bets that it is for. */
  betType: number;
  /** Of `AccBonusCalculationTypeEnum`: what the percent is taken of. */
  basis: number;
  amountPercent: number;
  exactLosing: number;
  minOdds: number;
  minimumSelections: number;
  maximumSelections: number;
  minBetOdds: number;
  /** Outcomes below `minOdds` are left out, and don't spoil the rest. */
  ignoreLowOddSelection: boolean;
  minBetStake: number | null;
  /** The rule gives this free bet, and no money. */
  freeBetId: number | null;
  excludedSportsbookProfiles: readonly string[];
}

export function readSportBonusRule(map: JsonMap): SportBonusRuleModel {
  const stakes = asList(asMap(map.MinBetStakes).MinStakes).map(asMap);
  const least = stakes.find(({ Currency }) => Currency === SessionUserData.currency);
  return {
    betType: asInt(map.BetType),
    basis: asInt(map.Basis),
    amountPercent: asNumber(map.AmountPercent),
    exactLosing: asInt(map.ExactLosing),
    minOdds: asNumber(map.MinOdds),
    minimumSelections: asInt(map.MinimumSelections),
    maximumSelections: aboveZero(map.MaximumSelections) ?? Number.POSITIVE_INFINITY,
    minBetOdds: asNumber(map.MinBetOdds),
    ignoreLowOddSelection: asFlag(map.IgnoreLowOddSelection),
    minBetStake: aboveZero(least?.Amount) ?? null,
    freeBetId: asInt(map.FreeBetId, null),
    // A single profile can come as a number.
    excludedSportsbookProfiles: String(map.ExcludedSportsbookProfiles ?? '')
      .split(',')
      .map((profile) => profile.trim())
      .filter(Boolean),
  };
}

/** The rules that hold for this player. */
export const allowedBonusRules = (
  rules: readonly SportBonusRuleModel[],
  sportsbookProfileId: string,
): SportBonusRuleModel[] =>
  rules.filter(({ excludedSportsbookProfiles: excluded }) => !excluded.includes(sportsbookProfileId));

/** The legs that count for bonuses. */
export const countedLegs = (legs: readonly BetLeg[], excludeBoosted: boolean): readonly BetLeg[] =>
  legs.filter(({ isFake, isBoosted }) => !isFake && !(excludeBoosted && isBoosted));

const hasOdds = (least: number) => (leg: BetLeg) => (leg.odds ?? 1) >= least;

/** Some rules give a free bet in place of money. */
export const addsMoney = ({ freeBetId }: SportBonusRuleModel): boolean => (freeBetId ?? 0) < 1;

/** Whether these outcomes, with more of such odds, are worth enough together for the rule. */
export function haveBetOdds(counted: readonly BetLeg[], rule: SportBonusRuleModel, more = 1): boolean {
  const multiplied = rule.ignoreLowOddSelection ? counted.filter(hasOdds(rule.minOdds)) : counted;
  return multiplied.reduce((product, { odds }) => product * (odds ?? 1), more) >= rule.minBetOdds;
}

/** The first rule that these outcomes meet, whatever bet they are in. */
export const getAvailableSportBonusRule = (
  legs: readonly BetLeg[],
  rules: readonly SportBonusRuleModel[],
  excludeBoosted: boolean,
): SportBonusRuleModel | null =>
  rules.find((rule) => {
    const counted = countedLegs(legs, excludeBoosted);
    const good = counted.filter(hasOdds(rule.minOdds)).length;
    const isCountRight = good >= rule.minimumSelections && good <= rule.maximumSelections;
    return isCountRight && (rule.ignoreLowOddSelection || good === counted.length);
  }) ?? null;

/** The rule by which this bet wins more; null when it misses all of them. */
export function bonusRuleOf(
  bet: Pick<BetOdds, 'legs' | 'linesCount'> & { betType: Pick<BetOdds['betType'], 'type'> },
  rules: readonly SportBonusRuleModel[],
  excludeBoosted: boolean,
): SportBonusRuleModel | null {
  if (bet.linesCount !== 1) return null;
  const counted = countedLegs(bet.legs, excludeBoosted);
  const fitting = rules.filter(
    (rule) => addsMoney(rule) && rule.betType === bet.betType.type && haveBetOdds(counted, rule),
  );
  return getAvailableSportBonusRule(bet.legs, fitting, excludeBoosted);
}

/** What the rule adds, before rounding. Outcomes with low odds don't raise it. */
export function accumulatorBonus(bet: BetOdds, rule: SportBonusRuleModel, stake: number): number {
  if (stake < (rule.minBetStake ?? 0) || rule.amountPercent <= 0) return 0;
  const low = bet.legs.reduce(
    (product, { odds, isFake }) =>
      odds !== null && odds > 0 && odds < rule.minOdds && !isFake ? product * odds : product,
    1,
  );
  const odds = low === 1 ? bet.returnRate : roundPrice(bet.returnRate / low);
  if (odds <= 0) return 0;
  const { stake: ofStake, returnAmount } = AccBonusCalculationTypeEnum;
  const base = { [ofStake]: stake, [returnAmount]: odds * stake }[rule.basis] ?? odds * stake - stake;
  return (base * rule.amountPercent) / 100;
}
