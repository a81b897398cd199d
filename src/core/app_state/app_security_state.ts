import { ValueNotifier } from '../notifier';

const lockState = new ValueNotifier(false);

/** Set while the passcode is due: links and notices wait until it is cleared. */
export const AppSecurityState = {
  lockState,
  get isLocked(): boolean {
    return lockState.value;
  },
  lock: () => {
    lockState.value = true;
  },
  unlock: () => {
    lockState.value = false;
  },
};
