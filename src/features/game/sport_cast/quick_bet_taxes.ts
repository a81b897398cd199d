import Big from 'big.js';
import { PartnerConfig } from '@/core/config/partner_config';
import { RangeTaxTypeEnum, TaxTypeEnum } from '@/core/config/partner_enums';
import { toPercent } from '@/values/money';

/** A line below the price: the key of its name, what a tax takes of a hundred, and the sum. */
export interface TaxFigure {
  key: string;
  percent?: string;
  amount: number;
}

/** What the partner's taxes make of a stake at a price. Nothing where there are none. */
export function quickBetTaxes(stake: number, price: number): TaxFigure[] {
  if (!PartnerConfig.isTaxIntegrationEnabled) return [];
  const { taxType, taxPercent, taxAmountRanges } = PartnerConfig;
  const percentOf = (amount: Big, percent: number) => amount.times(percent).div(100);
  const stakeTax = percentOf(new Big(stake), taxType === TaxTypeEnum.stake ? taxPercent : 0);
  const netStake = new Big(stake).minus(stakeTax);
  const win = netStake.times(price);
  const figures = [
    { key: 'GAMING_TAX_NAME', percent: toPercent(taxPercent), amount: stakeTax.toNumber() },
    { key: 'COUPON.NET_BET_AMOUNT', amount: netStake.toNumber() },
    { key: 'POTENTIAL_WINNINGS', amount: win.toNumber() },
  ];
  const band = taxAmountRanges.find(({ from, to }) => win.gte(from) && (to <= 0 || win.lte(to)));
  if (!band) return figures;
  const taxed = win
    .minus(band.type === RangeTaxTypeEnum.profit ? stake : 0)
    .minus(band.entireAmount ? 0 : band.from);
  // A win below the stake costs no tax.
  const winTax = taxed.gt(0) ? percentOf(taxed, band.percent) : new Big(0);
  return [
    ...figures,
    { key: 'TAX_ON_WINNINGS_NAME', percent: toPercent(band.percent), amount: winTax.toNumber() },
    { key: 'TAXED_FINAL_PAYOUT', amount: win.minus(winTax).toNumber() },
  ];
}
