import { roundPriceBy } from '@/values/round';
import { PartnerConfig } from './partner_config';

/** A combined price, by the partner's rule. */
export const roundPrice = (price: number): number =>
  roundPriceBy(PartnerConfig.priceRoundMethod, price, PartnerConfig.priceDecimals);
