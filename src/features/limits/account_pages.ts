import type { AccountPages } from '@/features/profile/shared/account_pages';

const money = () => import('./money/limits_tabs');

export const accountPages: AccountPages = {
  profile: {
    pages: {
      'deposit-limits': {
        icon: 'limits',
        title: 'DEPOSIT.LIMITS.TITLE',
        view: () => money().then(({ DepositLimitsTab }) => DepositLimitsTab),
      },
      'bet-limits': {
        icon: 'limits',
        title: 'BET.LIMIT.TITLE',
        view: () => money().then(({ BetLimitsTab }) => BetLimitsTab),
      },
      'loss-limits': {
        icon: 'limits',
        title: 'LOSS.LIMIT.TITLE',
        view: () => money().then(({ LossLimitsTab }) => LossLimitsTab),
      },
    },
  },
};
