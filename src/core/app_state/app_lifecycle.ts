import type { Disposer } from '../notifier';

function listen(target: EventTarget, types: string[], listener: () => void): Disposer {
  for (const type of types) target.addEventListener(type, listener);
  return () => {
    for (const type of types) target.removeEventListener(type, listener);
  };
}

const TICK_MS = 1_000;
/** How late a timer is when the device has slept. On a busy page timers are late as well, but not by as much. */
const LATE_MS = 3_000;

/** What happens to the client as a whole. Nothing else listens to the browser's own events for it. */
export const AppLifecycle = {
  /** The device has gained or lost a network. Whether that network reaches anything is another question. */
  onConnectivityChange: (listener: () => void): Disposer => listen(window, ['online', 'offline'], listener),

  /** A pause before another try. It also ends when the device gains or loses a network. */
  pauseOrNetwork: (ms: number): Promise<void> =>
    new Promise((resolve) => {
      const end = () => {
        stop();
        clearTimeout(timer);
        resolve();
      };
      const stop = AppLifecycle.onConnectivityChange(end);
      const timer = setTimeout(end, ms);
    }),

  onResume: (listener: () => void): Disposer =>
    listen(document, ['visibilitychange'], () => {
      if (document.visibilityState === 'visible') listener();
    }),

  /** The device has slept with the page in sight, or its clock was set: a timer comes late by that clock. */
  onWake(listener: () => void): Disposer {
    let seenAt = Date.now();
    const timer = setInterval(() => {
      const isLate = Math.abs(Date.now() - seenAt) > LATE_MS;
      seenAt = Date.now();
      // The timers of a page out of sight are always late.
      if (isLate && document.visibilityState === 'visible') listener();
    }, TICK_MS);
    return () => clearInterval(timer);
  },

  /** The page is out of sight: another app, another tab, or a screen that is switched off. */
  onPause: (listener: () => void): Disposer =>
    listen(document, ['visibilitychange'], () => {
      if (document.visibilityState === 'hidden') listener();
    }),

  /** The browser has brought the page back as it had left it, also out of sight. */
  onReturn: (listener: () => void): Disposer => listen(window, ['pageshow'], listener),
};
