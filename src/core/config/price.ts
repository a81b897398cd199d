import { roundPriceBy, roundWinBy } from '@/values/round';
import { PartnerConfig } from './partner_config';

/** A combined price, by the partner's rule. */
export const roundPrice = (price: number): number =>
  roundPriceBy(PartnerConfig.priceRoundMethod, price, PartnerConfig.priceDecimals);

/** A possible win, by the partner's rule for multiple bets. */
export const roundWin = (win: number): number =>
  roundWinBy(PartnerConfig.multiplePossiblewinRoundMethod, win, PartnerConfig.multiplePriceDecimals);
