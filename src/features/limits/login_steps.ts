import type { LoginSteps } from '@/account/login_steps';
import { hasClockChanged } from './availability/kept_clock';

export const steps: LoginSteps = {
  // The hours are those of the main account.
  timeOff: async ({ user }) =>
    user.ownerId || !hasClockChanged()
      ? true
      : (await import('./availability/tell_clock_change')).tellClockChange(),
};
