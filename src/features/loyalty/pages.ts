/*
 * Declares the loyalty pages to the navigator, once as types and once as loaders. Each import sits
 * inside a function, so a page's code is fetched when its loader is called.
 */
import { type PageEntries, reopened } from '@/navigation/pages';
import type { LoyaltyFilterModel } from './shop/shop_orders';

declare module '@/navigation/pages' {
  interface Pages {
    ShopOrdersPage: () => void;
    ShopOrdersFilterPage: (args: { filter: LoyaltyFilterModel }) => LoyaltyFilterModel;
    BonusJourneyPage: () => void;
    AchievementsGridPage: () => void;
    AchievementsInfoPage: () => void;
  }
}

export const pages: PageEntries = {
  ShopOrdersPage: reopened(() => import('./shop/shop_orders_page')),
  // Unlike its neighbours, this one isn't wrapped in `reopened`. It takes a filter and hands one
  // back.
  ShopOrdersFilterPage: () => import('./shop/shop_orders_filter_page'),
  BonusJourneyPage: reopened(() => import('./journeys/bonus_journey_page')),
  AchievementsGridPage: reopened(() => import('./achievements/achievements_grid_page')),
  AchievementsInfoPage: reopened(() => import('./achievements/achievements_info_page')),
};
