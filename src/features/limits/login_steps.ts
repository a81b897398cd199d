import type { LoginSteps } from '@/account/login/login_steps';
import { MenuHelper } from '@/account/menu_helper';
import { hasClockChanged } from './availability/kept_clock';

const hasTimeOff = () => MenuHelper.pages('profile').includes('availabilityPeriod');

export const steps: LoginSteps = {
  // The hours off belong to the main account: in another wallet nobody is told of them.
  timeOff: async ({ user }) =>
    user.ownerId || !hasTimeOff() || !hasClockChanged()
      ? true
      : (await import('./availability/tell_clock_change')).tellClockChange(),
};
