import { useNotifier } from '@/components/use_provider';
import { toasts } from '../toasts';
import { CustomToast } from './custom_toast';
import styles from './toast_overlay.module.css';

/** Shows toasts above everything, dialogs too. Screen readers finish what they are saying first. */
export function ToastOverlay() {
  const toast = useNotifier(toasts, ({ current }) => current);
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
