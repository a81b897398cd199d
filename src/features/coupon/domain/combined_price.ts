/*
 * Multiplies the odds of the selections into the price of one bet, with a game's bet-builder legs
 * counted once at their common odds where these are known. The product is then capped for a
 * multiple, or rounded.
 */
import Big from 'big.js';
import { BetTypeEnum } from '@/bets/bet_types';
import { PartnerConfig } from '@/core/config/partner_config';
import { roundPrice } from '@/core/config/price';
import { type BetEventDetailsModel, getCounterOffer, getPrice } from './bet_event_details';
import type { Selections } from './selection_list';

const isLeg = ({ isBetBuilderEvent, betBuilderRejected }: BetEventDetailsModel): boolean =>
  isBetBuilderEvent && !betBuilderRejected;

/** The odds of all selections together. The legs of a game may have a price of their own as a whole. */
export function getPriceForSingleCombinationBet(
  betType: BetTypeEnum,
  useCounterOffers: boolean,
  selections: Selections,
): number {
  const real = selections.filter(({ eventTypeEnum }) => eventTypeEnum !== 'fake');
  const priceOf = (selection: BetEventDetailsModel): number => {
    const first = isLeg(selection) && real.find((leg) => isLeg(leg) && leg.gameId === selection.gameId);
    const combined = first ? first.betBuilderCombinedCoefficient : null;
    // The first leg of a game carries the common odds and the others count as 1. Legs at 2 and 3
    // with common odds of 4.5, beside another game at 2, give 4.5 × 1 × 2 = 9, not 12.
    if (combined !== null) return selection === first ? combined : 1;
    return useCounterOffers ? getCounterOffer(selection) : getPrice(selection);
  };
  const price = real.reduce((product, selection) => product.times(priceOf(selection)), new Big(1)).toNumber();
  const { maxOddForMultipleBet: most } = PartnerConfig;
  // A cap of 0 or less means no cap.
  return betType === BetTypeEnum.multiple && most > 0 && price > most ? most : roundPrice(price);
}
