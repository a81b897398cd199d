import { Config } from '@/core/config/config';
import { afterFirstPrice } from '@/core/first_price';
import { locator } from '@/core/locator';
import { pageStack } from '@/navigation/page_stack';
import { deviceNotifications } from '@/platform/device_notifications';

/** A match that the player follows can end before its page is opened again. */
async function followMatches() {
  if (!Config.isMatchNotificationsEnabled || !deviceNotifications.isAllowed) return;
  const { NotificationsProvider } = await import('./shared/notifications_provider');
  locator.get(NotificationsProvider);
}

void pageStack.mounted
  .then(afterFirstPrice)
  .then(() => {
    // Messages can be allowed later, in the settings.
    deviceNotifications.onChange(() => void followMatches().catch(() => {}));
    return followMatches();
  })
  .catch(() => {});
