import { UserProvider } from '@/account/user_provider';
import { afterFirstPrice } from '@/core/first_price';
import { locator } from '@/core/locator';
import { log } from '@/core/log';
import { pageStack } from '@/navigation/page_stack';
import { deviceNotifications } from '@/platform/device_notifications';
import { PushEdition } from './settings';

/** Messages name players and their sums: the next one to pick up the device must not read them. */
async function closeWithPlayer(): Promise<void> {
  const user = locator.get(UserProvider);
  const close = () =>
    deviceNotifications.closeAll().catch((error) => log('push', 'messages may still be shown', error));
  user.events.subscribe(({ type }) => type === 'loggedOut' && close());
  // Whoever was here has closed the browser.
  if (await user.isNobodyHere()) await close();
}

async function start(): Promise<void> {
  await pageStack.mounted;
  await afterFirstPrice();
  // Followed matches are told also where there are no messages from outside.
  void closeWithPlayer();
  const canPush = 'serviceWorker' in navigator && 'PushManager' in globalThis;
  if (!PushEdition.isFcmNotificationEnabled || !PushEdition.publicKey || !canPush) return;
  const { PushNotificationService } = await import('./push_notification_service');
  locator.get(PushNotificationService);
}

void start().catch((error) => log('push', 'no messages from outside', error));
