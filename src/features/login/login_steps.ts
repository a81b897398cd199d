/*
 * Supplies the steps that follow a login; those that need more code import it only when they run.
 */
import type { LoginSteps } from '@/account/login/login_steps';
import { tr } from '@/core/language/tr';
import { Store } from '@/core/storage/store';
import { MainNavigator } from '@/navigation/main_navigator';

export const steps: LoginSteps = {
  terms: async ({ user }) =>
    (await import('./presentation/after_login/terms_check')).checkUserAcceptedVersion(user),
  remainingTime: async ({ user }) =>
    (await import('./presentation/after_login/remaining_time')).checkRemainingTime(user),
  notKept({ road }) {
    // Other roads, such as "restore", get no toast, even where the store isn't kept.
    const isNew = road === 'login' || road === 'joined';
    if (isNew && !Store.isKept()) MainNavigator.showToast(tr('LOGIN.NOT_KEPT'));
  },
  lowBalance: async (moment) =>
    (await import('./presentation/after_login/low_balance')).showLowBalance(moment),
};
