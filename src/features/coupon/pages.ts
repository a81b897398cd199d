import type { BonusItemModel } from '@/bets/bonus_items';
import type { PageEntries } from '@/navigation/pages';
import type { BetBonusSelectorProps } from './bonuses/bet_bonus_selector_page';

declare module '@/navigation/pages' {
  interface Pages {
    ChangeCouponTypePage: () => void;
    ChangeSystemSizePage: () => void;
    BetBonusSelectorPage: (args: BetBonusSelectorProps) => BonusItemModel;
    AccumulatorBonusInformationPage: () => void;
    CouponSettingsPage: () => void;
    WalletsPage: (args?: { page?: 'deposit' | 'history' | 'withdraw' | 'transfer' | 'wallets' }) => void;
  }
}

export const pages: PageEntries = {
  ExpandedCouponPage: () => import('./slip/expanded_coupon_page'),
  ExpandedCouponWithTabsPage: () => import('./slip/expanded_coupon_with_tabs_page'),
  ChangeCouponTypePage: () => import('./slip/change_coupon_type_page'),
  ChangeSystemSizePage: () => import('./stakes/change_system_size_page'),
  BetBonusSelectorPage: () => import('./bonuses/bet_bonus_selector_page'),
  AccumulatorBonusInformationPage: () => import('./bonuses/accumulator_bonus_information_page'),
  CouponSettingsPage: () => import('./slip/coupon_settings_page'),
};
