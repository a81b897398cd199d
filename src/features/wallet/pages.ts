/*
 * Gives the wallet's pages their types and their code. The declaration merges into the
 * navigation's own `Pages`, where a function's parameter is what a page is opened with and its
 * return type is what it answers; the map below then ties names to imports.
 */
import type { ProductType } from '@/account/wallets';
import { type PageEntries, reopened } from '@/navigation/pages';
import type { DepositBonusChoice } from './deposit/available_bonus';
import type { BalanceHistoryFilterModel } from './history/balance_history_filter';
import type { CallbackUrlStatus } from './payments/status_urls';
import type { PaymentType } from './shared/payment_system';

declare module '@/navigation/pages' {
  interface Pages {
    /** `product`: the balance that the deposit is for. Without it, the first that the payment system serves. */
    DepositMakeMethod: (args: { paymentId: number; product?: ProductType }) => void;
    DepositAvailableBonusDialog: (args: {
      hasSportBonus: boolean;
      hasCasinoBonus: boolean;
    }) => DepositBonusChoice;
    PaymentUnlockBottomSheet: (args: { type: PaymentType }) => void;
    WithdrawalMakeMethod: (args: { paymentId: number; product?: ProductType }) => void;
    /** Only the payment's number: a reload must neither show nor repeat its page. */
    PaymentFrame: (args: { id: string }) => CallbackUrlStatus;
    /**
     * Takes the filter in use and answers with the chosen one, which the history page hands to its
     * provider.
     */
    BalanceHistoryFilter: (args: { filter: BalanceHistoryFilterModel }) => BalanceHistoryFilterModel;
    /** The amounts that make up one movement of money. */
    BetHistoryInfo: (args: { documentId: number; title: string }) => void;
    /**
     * The argument may be left out altogether, unlike those of the payment pages.
     */
    StakeAndEarnPage: (args?: { page?: string }) => void;
    StakeAndEarnFaq: () => void;
  }
}

/**
 * Each import stands inside a function, so a page's code is loaded only once that function is
 * called. The strings after some imports are names of that page's arguments and must match them.
 */
export const pages: PageEntries = {
  WalletsPage: reopened(() => import('./shell/wallets_page')),
  DepositTransferWrapper: reopened(() => import('./shell/deposit_transfer_wrapper')),
  DepositMakeMethod: reopened(() => import('./deposit/deposit_make_method'), 'paymentId'),
  // Answers its caller with a choice and, like the other pages here that return a value, isn't
  // wrapped in `reopened`.
  DepositAvailableBonusDialog: () => import('./deposit/deposit_available_bonus_dialog'),
  PaymentUnlockBottomSheet: () => import('./unlock/payment_unlock_bottom_sheet'),
  WithdrawalMakeMethod: reopened(() => import('./withdrawal/withdrawal_make_method'), 'paymentId'),
  PaymentFrame: () => import('./payments/payment_frame'),
  BalancePanel: () => import('./balance/balance_panel'),
  BalanceHistoryFilter: () => import('./history/balance_history_filter_page'),
  StakeAndEarnPage: reopened(() => import('./staking/stake_and_earn_page')),
  StakeAndEarnFaq: reopened(() => import('./staking/stake_and_earn_faq')),
  BetHistoryInfo: reopened(() => import('./history/balance_details_page'), 'documentId', 'title'),
};
