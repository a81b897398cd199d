/*
 * Makes the coupon's pages known to the navigation, once for the type checker and once for
 * running. The interface says what each page is opened with and what it closes with; the entries
 * below say where its code is. Each entry is a function around a dynamic import, so a page's
 * module is not loaded with this one. A new page needs both halves under the same name.
 */
import type { BonusItemModel } from '@/bets/bonus_items';
import { ofProduct, type PageEntries, reopened } from '@/navigation/pages';
import type { BetBonusSelectorProps } from './bonuses/bet_bonus_selector_page';
import type { LoadedBooking } from './booking/booking_provider';
import type { BetItemModel } from './domain/bet_item';
import type { PredefinedMultiplesProps } from './multiples/predefined_multiples_page';

/**
 * TypeScript merges this into the Pages interface of that module, so the path must remain the one
 * that module is imported by.
 */
declare module '@/navigation/pages' {
  interface Pages {
    ExpandedSingleWidget: () => void;
    ExpandedCouponPage: () => void;
    ExpandedCouponWithTabsPage: (args: { atFirstTab: boolean }) => void;
    QuickBetSheetLoadingView: () => void;
    QuickBetEditWidget: () => void;
    ChangeCouponTypePage: () => void;
    ChangeSystemSizePage: () => void;
    /**
     * The return type is the result of the page: here the bonus that was chosen, while void pages
     * close without one.
     */
    BetBonusSelectorPage: (args: BetBonusSelectorProps) => BonusItemModel;
    AccumulatorBonusInformationPage: () => void;
    FreeBetInfoPage: () => void;
    CouponSettingsPage: () => void;
    PredefinedMultiplesPage: (args: PredefinedMultiplesProps) => void;
    BookingIdDialog: (args: { bookingId: string; bets: readonly BetItemModel[] }) => void;
    /** Closes with true once the booking is on the slip. */
    BookingConfirmationDialog: (args: LoadedBooking & { id: string }) => true;
  }
}

/**
 * The import paths are plain literals, which a bundler needs to find the modules.
 */
export const pages: PageEntries = ofProduct('sport', {
  ExpandedCouponPage: () => import('./slip/expanded_coupon_page'),
  ExpandedCouponWithTabsPage: () => import('./slip/expanded_coupon_with_tabs_page'),
  ExpandedSingleWidget: () => import('./slip/expanded_single_widget'),
  QuickBetEditWidget: () => import('./quick_bet/quick_bet_edit_widget'),
  QuickBetSheetLoadingView: () => import('./quick_bet/quick_bet_sheet_loading_view'),
  BookingIdDialog: () => import('./booking/booking_id_dialog'),
  BookingConfirmationDialog: () => import('./booking/booking_confirmation_dialog'),
  ChangeCouponTypePage: () => import('./slip/change_coupon_type_page'),
  ChangeSystemSizePage: () => import('./stakes/change_system_size_page'),
  BetBonusSelectorPage: () => import('./bonuses/bet_bonus_selector_page'),
  AccumulatorBonusInformationPage: reopened(() => import('./bonuses/accumulator_bonus_information_page')),
  PredefinedMultiplesPage: reopened(() => import('./multiples/predefined_multiples_page')),
  FreeBetInfoPage: reopened(() => import('./bonuses/free_bet_info_page')),
  CouponSettingsPage: reopened(() => import('./slip/coupon_settings_page')),
});
