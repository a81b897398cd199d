import { type PageEntries, reopened } from '@/navigation/pages';
import type { BalanceHistoryFilterModel } from './history/balance_history_filter';
import type { CallbackUrlStatus } from './payments/status_urls';

declare module '@/navigation/pages' {
  interface Pages {
    /** The deposit alone, without the other tabs of the wallet. */
    DepositTransferWrapper: () => void;
    DepositMakeMethod: (args: { paymentId: number }) => void;
    WithdrawalMakeMethod: (args: { paymentId: number }) => void;
    /** Only the payment's number: a reload must neither show nor repeat its page. */
    PaymentFrame: (args: { id: string }) => CallbackUrlStatus;
    BalanceHistoryFilter: (args: { filter: BalanceHistoryFilterModel }) => BalanceHistoryFilterModel;
    /** What a movement of money is the sum of. */
    BetHistoryInfo: (args: { documentId: number; title: string }) => void;
  }
}

export const pages: PageEntries = {
  WalletsPage: reopened(() => import('./shell/wallets_page')),
  DepositTransferWrapper: reopened(() => import('./shell/deposit_transfer_wrapper')),
  DepositMakeMethod: reopened(() => import('./deposit/deposit_make_method'), 'paymentId'),
  WithdrawalMakeMethod: reopened(() => import('./withdrawal/withdrawal_make_method'), 'paymentId'),
  PaymentFrame: () => import('./payments/payment_frame'),
  BalanceHistoryFilter: () => import('./history/balance_history_filter_page'),
  BetHistoryInfo: reopened(() => import('./history/balance_details_page'), 'documentId', 'title'),
};
