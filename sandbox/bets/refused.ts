/*
 * Lets a check turn a request down by throwing, with the protocol's answer on the error as an
 * object and, as JSON, in its message.
 */
import type { Json } from '../core/orbel';

/** Why a bet isn't taken, in the protocol's words. */
export class Refused extends Error {
  constructor(readonly answer: Json) {
    super(JSON.stringify(answer));
  }
}

/**
 * Never returns, so a check can stand as a bare statement; takeStakes also passes on numbers from
 * accounts.stakeFault.
 */
export const refuse = (result: number): never => {
  throw new Refused({ result });
};

export const CODES = {
  typeError: 1125,
  wrongAmount: 1109,
  priceChanged: 1800,
  marketSuspended: 2033,
  matchSuspended: 2036,
  selectionNotFound: 2075,
  selectionSuspended: 2077,
  matchOver: 2094,
  notTogether: 2613,
  tooManyLines: 3042,
  noBalance: 20,
  usedTwice: 2090,
  betNotFound: 1126,
  amountChanged: 2468,
  noCashOut: 2404,
  unknownBonus: 2046,
  noSuperBets: 2529,
  noCounterOffers: 2452,
  counterOfferTooSmall: 2475,
  oddsTooHigh: 2460,
  bonusOnSuperBet: 2437,
  boostTooLarge: 3047,
};
