import Big from 'big.js';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { PartnerConfig } from '@/core/config/partner_config';
import { RoundMode, round } from '@/values/round';

/**
 * The least that a bet must cost in all. `least`: a further minimum for this bet, beside the partner's usual rules.
 */
export function leastTotal(stakesCount: number, least = 0): number {
  const { minSubBetStakes, minBetStakes } = PartnerConfig;
  const ofLines = stakesCount > 1 ? new Big(minSubBetStakes).times(stakesCount).toNumber() : 0;
  return Math.max(minBetStakes, least, ofLines);
}

/** The least stake that can be typed: it is paid `stakesCount` times. */
export const leastStake = (stakesCount: number, least = 0): number =>
  round(leastTotal(stakesCount, least) / stakesCount, CurrenciesConfig.paidDecimals(), RoundMode.up);
