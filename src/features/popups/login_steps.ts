/*
 * Loads the pop-up provider only when the step runs, then calls its welcome.
 */
import type { LoginSteps } from '@/account/login/login_steps';
import { locator } from '@/core/locator';

export const steps: LoginSteps = {
  popups: async () => {
    const { CMSPopupProvider } = await import('./shared/cms_popup_provider');
    locator.get(CMSPopupProvider).welcome();
  },
};
