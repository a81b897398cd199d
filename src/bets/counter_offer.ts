import Big from 'big.js';
import { PartnerBasics } from '@/core/config/partner_basics';
import { PartnerConfig } from '@/core/config/partner_config';
import { RoundMode } from '@/values/round';

/** The highest odds that a player may ask for in place of `price`. */
export function calculateMaxCounterOfferPrice(price: number): number {
  const kept = new Big(100).minus(PartnerConfig.oddsRaisedPercent);
  return kept.lte(0)
    ? price
    : new Big(price).times(100).div(kept).round(PartnerBasics.priceDecimals, RoundMode.cut).toNumber();
}
