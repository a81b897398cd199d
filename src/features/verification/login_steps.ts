/*
 * Opens the national check during login if the player's record asks for it, importing its code
 * only then.
 */
import type { LoginSteps } from '@/account/login/login_steps';

export const steps: LoginSteps = {
  identityCheck: async ({ user }) => {
    if (!user.isShowTruNarrative) return;
    const { openTruNarrativeIfNeeded } = await import('./national/trunarrative_provider');
    await openTruNarrativeIfNeeded({ userModel: user });
  },
};
