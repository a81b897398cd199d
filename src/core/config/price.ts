import { roundPriceBy } from '@/values/round';
import { PartnerBasics } from './partner_basics';
import { PartnerConfig } from './partner_config';

/** Rounds a combined price by the partner's rule. */
export const roundPrice = (price: number): number =>
  roundPriceBy(PartnerConfig.priceRoundMethod, price, PartnerBasics.priceDecimals);
