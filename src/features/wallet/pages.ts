import { type PageEntries, reopened } from '@/navigation/pages';

declare module '@/navigation/pages' {
  interface Pages {
    /** The deposit alone, without the other tabs of the wallet. */
    DepositTransferWrapper: () => void;
  }
}

export const pages: PageEntries = {
  WalletsPage: reopened(() => import('./shell/wallets_page')),
  DepositTransferWrapper: reopened(() => import('./shell/deposit_transfer_wrapper')),
};
