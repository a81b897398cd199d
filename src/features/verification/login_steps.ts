import type { LoginSteps } from '@/account/login/login_steps';
import { MainNavigator } from '@/navigation/main_navigator';

export const steps: LoginSteps = {
  identityCheck: async ({ user }) => {
    // It would cover the payment or the form that a reload comes back to. The next change of tab asks, too.
    if (!user.isShowTruNarrative || !MainNavigator.isMainShellOnTop) return;
    const { openTruNarrativeIfNeeded } = await import('./national/trunarrative_provider');
    await openTruNarrativeIfNeeded({ userModel: user });
  },
};
