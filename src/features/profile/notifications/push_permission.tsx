/*
 * Shows a switch for the browser's permission to display messages, with a hint below while it
 * isn't given. The switch has no state of its own: it shows what deviceNotifications reports, so a
 * tap moves it only once the permission itself has changed.
 */
import { useSyncExternalStore } from 'react';
import { CustomAnimatedClipRect } from '@/components/animations/custom_animated_clip_rect';
import { CustomSwitchWidget } from '@/components/switchers/custom_switch_widget';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { sendsNotifications } from '@/features/push/shared/sends_notifications';
import { MainNavigator } from '@/navigation/main_navigator';
import { deviceNotifications } from '@/platform/device_notifications';
import styles from './notifications.module.css';

const TEXTS = 'SETTINGS.NOTIFICATIONS';
const TAP = 'USER.USER_PAGE.PREFERENCES.PUSH_NOTIFICATION_SYSTEM_INFO';

/** Whether the device lets the client show messages. Players can take that back only in the browser's settings. */
export function PushPermission() {
  const tr = useTr();
  const { onChange } = deviceNotifications;
  const isAllowed = useSyncExternalStore(onChange, () => deviceNotifications.isAllowed);
  // Read apart from isAllowed, since a player who hasn't been asked yet has neither allowed nor
  // refused. The two cases get different hints.
  const isRefused = useSyncExternalStore(onChange, () => deviceNotifications.isRefused);
  // Has to stay below the hooks, which must run in the same order on each render.
  if (!deviceNotifications.isPossible || !sendsNotifications()) return null;
  const title = tr(`${TEXTS}.TURN_ON_SWITCHER`);
  const change = async () => {
    // If the permission is already there, ask() is skipped and the alert tells how to turn it off.
    // Otherwise the alert comes only when asking has brought nothing.
    if (!isAllowed && (await deviceNotifications.ask())) return;
    await MainNavigator.showAlert(title, {
      subTitle: tr(`${TEXTS}.${isAllowed ? 'TURN_OFF_INFO' : 'INFO'}`),
    });
  };
  return (
    <section className={styles.section}>
      <CustomSwitchWidget title={title} value={isAllowed} onChanged={change} />
      <CustomAnimatedClipRect isOpen={!isAllowed}>
        <Text as="p" style="bodyR13_16" color="textSoft">
          {tr(isRefused ? `${TEXTS}.INFO` : TAP)}
        </Text>
      </CustomAnimatedClipRect>
    </section>
  );
}
