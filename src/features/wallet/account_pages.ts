/*
 * Describes two sections of the player's account, the wallet and staking, as data: icon, title
 * key, how to open the section at a given page, and the pages in it. Each view is a function that
 * imports its component when called, so this list can be loaded without the code of the pages. The
 * staking pages also carry a condition, which is asked of the current user.
 */
import { UserProvider } from '@/account/user_provider';
import { hasTokens } from '@/account/wallets';
import { locator } from '@/core/locator';
import type { AccountPages } from '@/features/profile/shared/account_pages';
import { MainNavigator } from '@/navigation/main_navigator';

/** Only tokens can be staked. */
const hasOwnTokens = () => {
  // This is read at the moment of the call and subscribes to nothing. The pages below get the
  // function itself and not its result, since an answer taken while this module loads would stay
  // the same after a login or a change of wallet.
  const { userModel, parentCurrency } = locator.get(UserProvider);
  return hasTokens(userModel, parentCurrency);
};

export const accountPages: AccountPages = {
  balance: {
    icon: 'wallet',
    title: 'ACCOUNT_NAVIGATION.WALLET',
    open: (page) => MainNavigator.push('WalletsPage', { page }),
    pages: {
      deposit: {
        title: 'WALLET.DEPOSIT.TITLE',
        view: () => import('./deposit/deposit').then(({ Deposit }) => Deposit),
        isAlwaysFound: true,
      },
      history: {
        title: 'WALLET.BALANCE_HISTORY.TITLE',
        view: () =>
          import('./history/balance_history_page').then(({ BalanceHistoryPage }) => BalanceHistoryPage),
      },
      withdraw: {
        title: 'WALLET.WITHDRAWAL.TITLE',
        view: () => import('./withdrawal/withdrawal').then(({ Withdrawal }) => Withdrawal),
        isAlwaysFound: true,
      },
      transfer: {
        title: 'WALLET.TRANSFER.TITLE',
        view: () => import('./transfer/transfer').then(({ Transfer }) => Transfer),
      },
      wallets: {
        title: 'WALLET.MY_WALLETS.TITLE',
        view: () => import('./wallets/my_wallets_page').then(({ MyWalletsPage }) => MyWalletsPage),
      },
    },
  },
  'stake-and-earn': {
    icon: 'stakeAndEarn',
    title: 'ACCOUNT_NAVIGATION.STAKE_AND_EARN',
    open: (page) => MainNavigator.push('StakeAndEarnPage', { page }),
    pages: {
      stake: {
        title: 'STAKE_AND_EARN.TAB.STAKE',
        view: () => import('./staking/stake_tab').then(({ StakeTab }) => StakeTab),
        isOffered: hasOwnTokens,
      },
      withdrawals: {
        title: 'STAKE_AND_EARN.TAB.WITHDRAWALS',
        view: () => import('./staking/withdrawals_tab').then(({ WithdrawalsTab }) => WithdrawalsTab),
        isOffered: hasOwnTokens,
      },
      rewards: {
        title: 'STAKE_AND_EARN.TAB.REWARDS',
        view: () => import('./staking/rewards_tab').then(({ RewardsTab }) => RewardsTab),
        isOffered: hasOwnTokens,
      },
    },
  },
};
