import Big from 'big.js';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { PartnerConfig } from '@/core/config/partner_config';
import { RoundMode, round } from '@/values/round';
import { BetTypeEnum } from '../bet_types';
import { type BonusItemModel, mostBoosted } from '../bonus_items';
import type { BetLeg, BetOdds } from './bet_odds';
import { accumulatorBonus, bonusRuleOf, type SportBonusRuleModel } from './sport_bonus_rules';
import { BetslipMonetaryFormatter, getCalculatedWin, stakeTaxPercent, type WinResult } from './tax';

const { format } = BetslipMonetaryFormatter;

/** What is staked on a bet, and from where. */
export interface BetStake {
  /** The stake as typed, on each line. */
  stake: number;
  /** The stake of the placed bet that this one adds to; 0 for a new bet. */
  oldBetAmount: number;
  /** The free bet or the profit boost that is used. */
  bonus: BonusItemModel | null;
  /** Paid from the bonus balance or with bonus money. */
  isBonusFunds: boolean;
  /** The bonus of a multiple that the bookmaker has put together. */
  predefined: { bonusPercent: number; bonusType: number | null } | null;
}

export interface BetslipCouponCalculation {
  /** What this bet costs now, in money or as a free bet. */
  totalAmount: number;
  /** `totalAmount`, and what the player has staked on the bet before. */
  stake: number;
  taxedStake: number;
  availableBonusRule: SportBonusRuleModel | null;
  accumulatorBonus: number;
  bonusPercent: number;
  /** Before tax. */
  potentialWin: number;
  /** Null while nothing is staked. */
  winResult: WinResult | null;
}

/** The stake of all lines; each way, of the places too. */
export const totalAmount = ({ stakesCount }: BetOdds, { stake, bonus }: BetStake): number =>
  bonus?.switcherType === 'freeBetSwitcher' ? bonus.amount : new Big(stake).times(stakesCount).toNumber();

/** What is added to the win. A bet that is paid with a bonus earns no other. */
function bonusOf(
  bet: BetOdds,
  { predefined, bonus, isBonusFunds }: BetStake,
  rule: SportBonusRuleModel | null,
  stake: number,
): number {
  if (bonus || isBonusFunds) return 0;
  if (!predefined) return rule ? accumulatorBonus(bet, rule, stake) : 0;
  const won = bet.returnRate * stake;
  return ((predefined.bonusType ?? -1) >= 2 ? won - stake : won) * (predefined.bonusPercent / 100);
}

function boostPercentOf(bonus: BonusItemModel | null, stake: number): number {
  if (bonus?.switcherType !== 'profitBoosterSwitcher') return 0;
  return stake <= mostBoosted(bonus) ? bonus.amountPercent : 0;
}

/** The most that a bet with a bonus pays; 0 for no limit. */
function maxPayoutOf({ bonus, isBonusFunds }: BetStake): number {
  const limits = [
    bonus?.switcherType === 'freeBetSwitcher' ? bonus.maxPayout : 0,
    isBonusFunds ? PartnerConfig.maxPayout : 0,
  ].filter((limit) => limit > 0);
  return limits.length ? Math.min(...limits) : 0;
}

const sportsOf = (legs: readonly BetLeg[]): number[] => legs.flatMap(({ sportId }) => sportId ?? []);

/** The stake of which `net` is left after tax, on these outcomes or on any that are taxed. */
export function stakeBeforeTax(net: number, legs?: readonly BetLeg[]): number {
  const sportIds = legs ? sportsOf(legs) : PartnerConfig.taxSportIds;
  const percent = stakeTaxPercent({ isBonus: false, isChain: false, sportIds });
  return round(net / (1 - percent / 100), CurrenciesConfig.paidDecimals(), RoundMode.up);
}

export const BetslipCouponCalculator = {
  /** Everything that a bet costs and wins. Cheap: it can run at every key press. */
  calculate(bet: BetOdds, staked: BetStake, rules: readonly SportBonusRuleModel[]): BetslipCouponCalculation {
    const { bonus, isBonusFunds, predefined, oldBetAmount } = staked;
    const isFreeBet = bonus?.switcherType === 'freeBetSwitcher';
    const total = totalAmount(bet, staked);
    const stake = isFreeBet ? total : new Big(total).plus(oldBetAmount).toNumber();

    const { excludeBoostedSelectionsFromBonuses } = PartnerConfig;
    const taxed = {
      isBonus: isFreeBet || isBonusFunds,
      isChain: bet.betType === BetTypeEnum.chain,
      sportIds: sportsOf(bet.legs),
    };
    const taxPercent = stakeTaxPercent(taxed);
    const previewed = taxPercent ? format(stake - format((stake * taxPercent) / 100)) : stake;
    const canEarn = !bonus && !isBonusFunds && !predefined;
    const rule = canEarn ? bonusRuleOf(bet, rules, excludeBoostedSelectionsFromBonuses) : null;
    const earned = format(bonusOf(bet, staked, rule, previewed));

    const winResult =
      bet.odds === null
        ? null
        : getCalculatedWin({
            ...taxed,
            odd: bet.returnRate,
            stake,
            maxPayout: maxPayoutOf(staked),
            boostPercent: boostPercentOf(bonus, stake),
            accumulatorBonus: earned,
          });
    return {
      totalAmount: total,
      stake,
      taxedStake: winResult?.stakeAfterTax ?? previewed,
      availableBonusRule: rule,
      accumulatorBonus: earned,
      bonusPercent: rule?.amountPercent ?? predefined?.bonusPercent ?? 0,
      potentialWin: winResult?.possibleWin ?? 0,
      winResult,
    };
  },
};
