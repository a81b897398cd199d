import type { LoginSteps } from '@/account/login/login_steps';

export const steps: LoginSteps = {
  terms: async ({ user }) =>
    (await import('./presentation/after_login/terms_check')).checkUserAcceptedVersion(user),
  remainingTime: async ({ user }) =>
    (await import('./presentation/after_login/remaining_time')).checkRemainingTime(user),
  lowBalance: async (moment) =>
    (await import('./presentation/after_login/low_balance')).showLowBalance(moment),
};
