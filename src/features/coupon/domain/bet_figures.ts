import { BetTypeEnum } from '@/bets/bet_types';
import type { WinResult } from '@/bets/figures/tax';
import { PartnerConfig } from '@/core/config/partner_config';
import { toPercent } from '@/values/money';
import type { BetItemModel } from './bet_item';
import type { BettingParametersModel } from './betting_parameters';
import { containsBonuses } from './switchers';

/** A line under a bet: the key of its name, and its amount. Null: the amount can't be told yet. */
export interface BetFigure {
  key: string;
  percent?: string;
  amount?: number | null;
  /** Leads to the page that explains the accumulator bonus. */
  isBonusInfo?: boolean;
}

const isPositive = (amount: number | null | undefined): amount is number => (amount ?? 0) > 0;

function taxFigures({ betType }: BetItemModel, result: WinResult | null): BetFigure[] {
  if (!result || result.fictiveTax) return [];
  const { taxAmount, finalPayout } = result;
  const figures: BetFigure[] = isPositive(taxAmount) ? [{ key: 'COUPON.TAX', amount: taxAmount }] : [];
  const isShown =
    betType === BetTypeEnum.chain ? finalPayout !== null : isPositive(taxAmount) && isPositive(finalPayout);
  return isShown ? [...figures, { key: 'TAXED_FINAL_PAYOUT', amount: finalPayout }] : figures;
}

/** A tax that is only shown: the bookmaker gives it back as a bonus. */
function fictiveFigures(result: WinResult | null): BetFigure[] {
  if (!result?.fictiveTax) return [];
  return [
    { key: 'COUPON.TAX', amount: result.taxAmount },
    { key: 'COUPON.WINNING_BONUS', amount: result.fictiveTax },
  ];
}

function bonusFigures(bet: BetItemModel, { sportBonusRules }: BettingParametersModel): BetFigure[] {
  const { betType, odds, on, predefined, calculation } = bet;
  const isExplained =
    sportBonusRules.some((rule) => rule.betType === betType.type) &&
    odds.linesCount === 1 &&
    !predefined &&
    !containsBonuses(on);
  const { accumulatorBonus, bonusPercent } = calculation;
  return [
    ...(isExplained ? [{ key: 'COUPON.BONUS_INFORMATION', isBonusInfo: true }] : []),
    ...(accumulatorBonus > 0
      ? [
          {
            key: predefined ? 'PREDEFINED_MULTIPLE.TOTAL_BONUS' : 'ACCUMULATOR_BONUS',
            percent: toPercent(bonusPercent),
            amount: accumulatorBonus,
          },
        ]
      : []),
  ];
}

/** What a bet costs and wins, in the order in which the slip shows it. The last figure matters most. */
export function getBetParameters(bet: BetItemModel, parameters: BettingParametersModel): BetFigure[] {
  const { odds, on, editBet, selections, calculation } = bet;
  const { stake, taxedStake, potentialWin, winResult } = calculation;
  const hasTotal = isPositive(editBet?.oldBetAmount) || odds.linesCount > 1 || on.has('eachWaySwitcher');
  const isUnknown =
    odds.odds === null ||
    bet.isBonusOpen ||
    selections.some(
      ({ isLoading, isPriceOpen, eventTypeEnum: type }) => isLoading || isPriceOpen || type === 'favourite',
    );
  const ofStake: BetFigure[] = [
    ...(hasTotal ? [{ key: 'COUPON.SYSTEM.TOTAL_STAKE_VALUE_TITLE', amount: stake }] : []),
    ...(isPositive(winResult?.taxOnStake)
      ? [
          {
            key: 'GAMING_TAX_NAME',
            percent: toPercent(PartnerConfig.taxPercent),
            amount: winResult.taxOnStake,
          },
          { key: 'COUPON.NET_BET_AMOUNT', amount: taxedStake },
        ]
      : []),
  ];
  const ofWin: BetFigure[] = [
    ...bonusFigures(bet, parameters),
    ...(isPositive(winResult?.boostedAmount)
      ? [{ key: 'BET_PARAMETER.PROFIT_BOOSTER.TOTAL_AMOUNT', amount: winResult?.boostedAmount }]
      : []),
    ...fictiveFigures(winResult),
    { key: 'POTENTIAL_WINNINGS', amount: potentialWin },
    ...taxFigures(bet, winResult),
  ];
  // Bonuses, taxes and what is left after them would promise the odds that aren't known yet.
  return [...ofStake, ...(isUnknown ? ofWin.map((figure) => ({ ...figure, amount: null })) : ofWin)];
}
