/*
 * Maps two addresses to the pages they open, each behind `featureUnloginBlocked`; the journey
 * passes `openForBonuses` as well, and the pushes are callbacks, so nothing opens before those
 * checks call them.
 */
import { openForBonuses } from '@/features/bonuses/shared/are_bonuses_refused';
import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import type { AddressOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';

export const addresses: AddressOpeners = {
  achievements: () => featureUnloginBlocked(() => MainNavigator.push('AchievementsGridPage')),
  'bonuses/journey': () =>
    featureUnloginBlocked(() => openForBonuses(() => MainNavigator.push('BonusJourneyPage'))),
};
