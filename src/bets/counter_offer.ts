import Big from 'big.js';
import { PartnerConfig } from '@/core/config/partner_config';
import { RoundMode } from '@/values/round';

/** The highest odds that a player may ask for in place of `price`. */
export function calculateMaxCounterOfferPrice(price: number): number {
  const { oddsRaisedPercent, priceDecimals } = PartnerConfig;
  const kept = new Big(100).minus(oddsRaisedPercent);
  return kept.lte(0)
    ? price
    : new Big(price).times(100).div(kept).round(priceDecimals, RoundMode.cut).toNumber();
}
