import { UserProvider } from '@/account/user_provider';
import { afterFirstPrice } from '@/core/first_price';
import { locator } from '@/core/locator';
import { log } from '@/core/log';
import { pageStack } from '@/navigation/page_stack';
import { deviceNotifications } from '@/platform/device_notifications';
import { hasPush } from './settings';

/**
 * Closes all notifications when the player leaves. They name players and their sums: whoever picks up the device
 * next must not read them.
 */
async function closeWithPlayer(): Promise<void> {
  const user = locator.get(UserProvider);
  const close = () =>
    deviceNotifications.closeAll().catch((error) => log('push', 'messages may still be shown', error));
  user.events.subscribe(({ type }) => type === 'loggedOut' && close());
  // The last player may have left by closing the browser.
  if (await user.isNobodyHere()) await close();
}

async function start(): Promise<void> {
  await pageStack.mounted;
  await afterFirstPrice();
  // Notifications of followed matches come also where there is no push.
  void closeWithPlayer();
  const canPush = 'serviceWorker' in navigator && 'PushManager' in globalThis;
  if (!hasPush() || !canPush) return;
  const { PushNotificationService } = await import('./push_notification_service');
  locator.get(PushNotificationService);
}

void start().catch((error) => log('push', 'no messages from outside', error));
