import type { AccountPages } from '@/features/profile/shared/account_pages';
import { MainNavigator } from '@/navigation/main_navigator';
import { BetResultTypeEnum } from './domain/bet_history_filter';

export const accountPages: AccountPages = {
  history: {
    icon: 'betHistory',
    title: 'ACCOUNT_NAVIGATION.MY_BETS',
    open: (resultType) => MainNavigator.push('BetHistoryPage', { resultType }),
    // All of these open one page, which has a filter in place of tabs.
    pages: Object.fromEntries(
      Object.values(BetResultTypeEnum).map(({ key, label }) => [key, { title: label, isAlwaysFound: true }]),
    ),
  },
};
