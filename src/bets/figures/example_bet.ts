import type { BetLeg } from './bet_odds';
import type { BetStake } from './betslip_coupon_calculator';

/** For tests: an outcome with nothing special about it, but for what the test says. */
export const exampleLeg = (odds: number | null, fields: Partial<BetLeg> = {}): BetLeg => ({
  gameId: 1,
  sportId: 1,
  odds,
  eachWayK: null,
  isBuilderLeg: false,
  builderOdds: null,
  isFake: false,
  isBoosted: false,
  ...fields,
});

/** For tests: a new bet with the player's own money. */
export const exampleStake = (stake: number, fields: Partial<BetStake> = {}): BetStake => ({
  stake,
  oldBetAmount: 0,
  bonus: null,
  isBonusFunds: false,
  predefined: null,
  ...fields,
});
