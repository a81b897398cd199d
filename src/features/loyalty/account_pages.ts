/*
 * Lists what loyalty adds to the account pages: points and the exchange shop under bonuses, and
 * the bonus journey as an entry of its own. Pages with a `view` are imported when it is called,
 * while the journey is pushed as a route.
 */
import { PartnerConfig } from '@/core/config/partner_config';
import type { AccountPages } from '@/features/profile/shared/account_pages';
import { MainNavigator } from '@/navigation/main_navigator';
import { LoyaltyRules } from './settings';

const openJourneys = () => MainNavigator.push('BonusJourneyPage');

export const accountPages: AccountPages = {
  bonuses: {
    pages: {
      'loyalty-points': {
        title: 'LEFT_DRAWER.LOYALTY_PROGRAM',
        // The rules are read at each call, and only the screen for the version in force is
        // imported.
        view: async () =>
          LoyaltyRules.isLoyaltyV2
            ? (await import('./levels/loyalty_level_screen')).LoyaltyLevelScreen
            : (await import('./status/loyalty_page')).LoyaltyPage,
        isOffered: () => PartnerConfig.isUsingLoyaltyProgram,
      },
      'exchange-shop': {
        title: 'LEFT_DRAWER.EXCHANGE_SHOP',
        view: () => import('./shop/exchange_shop_page').then(({ ExchangeShopPage }) => ExchangeShopPage),
      },
    },
  },
  'bonus-journey': {
    icon: 'journey',
    title: 'ACCOUNT_NAVIGATION.BONUS_JOURNEY',
    open: openJourneys,
    pages: { 'bonus-journey': { title: 'ACCOUNT_NAVIGATION.BONUS_JOURNEY', open: openJourneys } },
  },
};
