import { getCalculatedWin } from '@/bets/figures/tax';
import { PartnerConfig } from '@/core/config/partner_config';
import { toPercent } from '@/values/money';

/** A line below the price: the key of its name, what a tax takes of a hundred, and the sum. */
export interface TaxFigure {
  key: string;
  percent?: string;
  amount: number;
}

/** What the partner's taxes make of a stake at a price, as on the slip. Nothing where there are none. */
export function quickBetTaxes(stake: number, price: number, sportId: number): TaxFigure[] {
  if (!PartnerConfig.isTaxIntegrationEnabled) return [];
  const win = getCalculatedWin({
    odd: price,
    stake,
    isBonus: false,
    isChain: false,
    maxPayout: 0,
    boostPercent: 0,
    accumulatorBonus: 0,
    sportIds: [sportId],
  });
  const { possibleWin = 0, taxOnStake, stakeAfterTax, taxAmount, fictiveTax, finalPayout } = win ?? {};
  const percent = toPercent(PartnerConfig.taxPercent);
  const figures: TaxFigure[] = [];
  if (taxOnStake) {
    figures.push({ key: 'GAMING_TAX_NAME', percent, amount: taxOnStake });
    figures.push({ key: 'COUPON.NET_BET_AMOUNT', amount: stakeAfterTax ?? stake });
  }
  figures.push({ key: 'POTENTIAL_WINNINGS', amount: possibleWin });
  if (!taxAmount) return figures;
  figures.push({ key: 'COUPON.TAX', amount: taxAmount });
  // A tax that is only shown comes back as a bonus.
  if (fictiveTax) figures.push({ key: 'COUPON.WINNING_BONUS', amount: fictiveTax });
  else figures.push({ key: 'TAXED_FINAL_PAYOUT', amount: finalPayout ?? possibleWin });
  return figures;
}
