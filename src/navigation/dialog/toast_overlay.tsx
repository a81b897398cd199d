/*
 * Draws the current toast of the shared `toasts` and tells them whether a toast could be seen now.
 * The component that draws a toast is loaded late, and until it has come `toasts.look` is given
 * `false`. After that the answer follows the app's lock, its cover, full screen and the page's
 * visibility, and is worked out again whenever one of them reports a change.
 */
import { useEffect } from 'react';
import { prepareIcons } from '@/components/icons/icon';
import { lazyModule } from '@/components/icons/lazy_module';
import { useNotifier } from '@/components/use_provider';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { AppSecurityState } from '@/core/app_state/app_security_state';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { afterFirstPrice } from '@/core/first_price';
import { locator } from '@/core/locator';
import { areToastsCovered, FADE_MS, lengthOf, toasts } from '../toasts';
import styles from './toast_overlay.module.css';

/** Comes ahead of the first toast, which may say that the network has gone. */
const useLook = lazyModule(async () => {
  await afterFirstPrice();
  // Not awaited, so the toast's code doesn't wait for the icons.
  void prepareIcons();
  return import('./custom_toast');
});

/** Shows toasts above everything, dialogs too. Screen readers finish what they are saying first. */
export function ToastOverlay() {
  const toast = useNotifier(toasts, ({ current }) => current);
  const CustomToast = useLook()?.CustomToast;
  const isReady = CustomToast !== undefined;
  useEffect(() => {
    const { lockState } = AppSecurityState;
    const app = locator.get(AppStateProvider);
    const look = () => {
      // iPhones may not know `fullscreenElement`.
      const isCovered = Boolean(
        lockState.value || areToastsCovered.value || app.cover || document.fullscreenElement,
      );
      toasts.look(isReady && document.visibilityState === 'visible' && !isCovered);
    };
    // The listeners report only changes, so the state at the start, and again once the look is
    // ready, has to be told here.
    look();
    document.addEventListener('fullscreenchange', look);
    const stops = [
      () => document.removeEventListener('fullscreenchange', look),
      ...[AppLifecycle.onPause(look), AppLifecycle.onResume(look)],
      ...[lockState, areToastsCovered, app].map((change) => change.addListener(look)),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, [isReady]);
  // The `status` element stays when there is no toast, since screen readers announce changes
  // inside a region they already know. A new `version` gives a new element and so starts the
  // animations afresh. The second one starts `FADE_MS` before the end: with a length of 3000 and a
  // fade of 300, it would start at 2700 ms.
  return (
    <div className={styles.overlay} role="status" data-gravity={toast?.gravity}>
      {toast && CustomToast && (
        <div
          key={toasts.version}
          className={styles.toast}
          style={{ animationDelay: `0s, ${lengthOf(toast) - FADE_MS}ms` }}
        >
          <CustomToast toast={toast} onTap={toasts.dismiss} />
        </div>
      )}
    </div>
  );
}
