import type { ComponentType } from 'react';
import { MenuHelper } from '@/account/menu_helper';
import { Deposit } from '../deposit/deposit';
import { BalanceHistoryPage } from '../history/balance_history_page';
import { Transfer } from '../transfer/transfer';
import { MyWalletsPage } from '../wallets/my_wallets_page';
import { Withdrawal } from '../withdrawal/withdrawal';

interface WalletTab {
  title: string;
  /** Fills the height it is given, and scrolls by itself. */
  View: ComponentType;
}

/** What a wallet can have, by its word in the content configuration. */
const TABS = {
  deposit: { title: 'WALLET.DEPOSIT.TITLE', View: Deposit },
  history: { title: 'WALLET.BALANCE_HISTORY.TITLE', View: BalanceHistoryPage },
  withdraw: { title: 'WALLET.WITHDRAWAL.TITLE', View: Withdrawal },
  transfer: { title: 'WALLET.TRANSFER.TITLE', View: Transfer },
  wallets: { title: 'WALLET.MY_WALLETS.TITLE', View: MyWalletsPage },
} satisfies Record<string, WalletTab>;

export type WalletTabId = keyof typeof TABS;

const isTab = (id: string): id is WalletTabId => Object.hasOwn(TABS, id);

/**
 * Those of this partner, in their order. Where it has no tab for deposits, what leads to one still finds it, by itself.
 */
export function walletTabs(page?: WalletTabId) {
  const tabs: readonly WalletTabId[] = MenuHelper.wallet().filter(isTab);
  const isAlone = page === 'deposit' && !tabs.includes(page);
  return (isAlone ? [page] : tabs).map((id) => ({ id, ...TABS[id] }));
}
