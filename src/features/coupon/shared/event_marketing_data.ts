/** Where a selection was taken from, for the statistics. */
export interface EventMarketingDataModel {
  isRecommended: 0 | 1;
  isRocketBet: 0 | 1;
  rocketBetPlace: number;
}

const empty: EventMarketingDataModel = { isRecommended: 0, isRocketBet: 0, rocketBetPlace: 0 };

/**
 * Shares its name with the type, so one import brings both.
 */
export const EventMarketingDataModel = {
  empty,
  recommended: { ...empty, isRecommended: 1 } satisfies EventMarketingDataModel,
  // `rocketBet(2)` gives isRecommended 0, isRocketBet 1 and rocketBetPlace 2.
  rocketBet: (place: number): EventMarketingDataModel => ({
    ...empty,
    isRocketBet: 1,
    rocketBetPlace: place,
  }),
};
