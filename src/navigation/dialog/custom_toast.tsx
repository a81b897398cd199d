/*
 * Draws one toast from plain data and reports taps on it; how long it stays and where it stands
 * are left to the caller. The type picks an icon, a colour and a default title from a table. The
 * message and the optional action are two separate buttons side by side, so a tap on the action
 * isn't also a tap on the body.
 */
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon, type IconName } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import type { ColorRole } from '@/theme/custom_colors';
import { colorOf } from '@/theme/theme_gen';
import type { Toast, ToastType } from '../toasts';
import styles from './custom_toast.module.css';

interface ToastLook {
  title: string;
  color: ColorRole;
  icon: IconName;
}

/**
 * The titles are translation keys, passed through `tr` when drawn. `base` is left out of the type
 * because it has no look, so any other new toast type must get an entry here to compile.
 */
const LOOKS: Record<Exclude<ToastType, 'base'>, ToastLook> = {
  success: { title: 'CUSTOM_TOAST.SUCCESS.TITLE', color: 'success', icon: 'success' },
  error: { title: 'CUSTOM_TOAST.ERROR.TITLE', color: 'danger', icon: 'warning' },
  informing: { title: 'CUSTOM_TOAST.INFORMING.TITLE', color: 'onBackground', icon: 'info' },
  warning: { title: 'CUSTOM_TOAST.WARNING.TITLE', color: 'warning', icon: 'warning' },
};

interface CustomToastProps {
  toast: Omit<Toast, 'gravity'>;
  /** Takes the toast away. */
  onTap: () => void;
}

/** A short message over the screen. Open it by `MainNavigator.showToast`. */
export function CustomToast({ toast: { message, title, type, action }, onTap }: CustomToastProps) {
  const tr = useTr();
  const look = type === 'base' ? null : LOOKS[type];
  // A title of the toast's own is shown untranslated and replaces the default one. A `base` toast
  // without a title has no heading at all.
  const heading = title ?? (look && tr(look.title));
  return (
    <div className={styles.toast}>
      <button type="button" className={styles.body} onClick={onTap} data-testid={`CustomToast_${message}`}>
        {look && (
          <span className={styles.icon} style={{ color: colorOf(look.color) }}>
            <Icon name={look.icon} size={20} />
          </span>
        )}
        <span className={styles.words}>
          {heading && (
            <Text style="headingS16_24" color={look?.color}>
              {heading}
            </Text>
          )}
          <Text style="bodyR13_16" color="textSoft">
            {message}
          </Text>
        </span>
      </button>
      {action && (
        <NorvoButton
          style="text"
          text={action.text}
          className={styles.action}
          onTap={() => {
            // The toast goes first, so it is already dismissed when the action runs, even if that
            // throws. The action's result is passed back to the button.
            onTap();
            return action.onTap();
          }}
        />
      )}
    </div>
  );
}
