import type { Disposer } from '../notifier';

function listen(target: EventTarget, types: string[], listener: () => void): Disposer {
  for (const type of types) target.addEventListener(type, listener);
  return () => {
    for (const type of types) target.removeEventListener(type, listener);
  };
}

/** What happens to the client as a whole. Nothing else listens to the browser for it. */
export const AppLifecycle = {
  /** The device has gained or lost a network; whether that reaches anything is another question. */
  onConnectivityChange: (listener: () => void): Disposer => listen(window, ['online', 'offline'], listener),

  onResume: (listener: () => void): Disposer =>
    listen(document, ['visibilitychange'], () => {
      if (document.visibilityState === 'visible') listener();
    }),

  /** Out of sight: another app, another tab, or a screen that is switched off. */
  onPause: (listener: () => void): Disposer =>
    listen(document, ['visibilitychange'], () => {
      if (document.visibilityState === 'hidden') listener();
    }),

  /** The browser has brought the page back as it had left it, also out of sight. */
  onReturn: (listener: () => void): Disposer => listen(window, ['pageshow'], listener),
};
