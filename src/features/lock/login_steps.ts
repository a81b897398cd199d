/*
 * Loads the code that offers a passcode only when the step runs.
 */
import type { LoginSteps } from '@/account/login/login_steps';

export const steps: LoginSteps = {
  lock: async (moment) => (await import('./presentation/offer_lock')).offerLock(moment),
};
