import { useEffect } from 'react';
import { useNotifier } from '@/components/use_provider';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { AppSecurityState } from '@/core/app_state/app_security_state';
import { toasts } from '../toasts';
import { CustomToast } from './custom_toast';
import styles from './toast_overlay.module.css';

/** Shows toasts above everything, dialogs too. Screen readers finish what they are saying first. */
export function ToastOverlay() {
  const toast = useNotifier(toasts, ({ current }) => current);
  useEffect(() => {
    const { lockState } = AppSecurityState;
    const look = () => toasts.look(document.visibilityState === 'visible' && !lockState.value);
    look();
    const stops = [AppLifecycle.onPause(look), AppLifecycle.onResume(look), lockState.addListener(look)];
    return () => {
      for (const stop of stops) stop();
    };
  }, []);
  return (
    <div className={styles.overlay} role="status" data-gravity={toast?.gravity}>
      {toast && (
        <div key={toasts.version} className={styles.toast}>
          <CustomToast toast={toast} onTap={toasts.dismiss} />
        </div>
      )}
    </div>
  );
}
