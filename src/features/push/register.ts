import { afterFirstPrice } from '@/core/first_price';
import { locator } from '@/core/locator';
import { log } from '@/core/log';
import { pageStack } from '@/navigation/page_stack';
import { PushEdition } from './settings';

async function start(): Promise<void> {
  await pageStack.mounted;
  await afterFirstPrice();
  const canPush = 'serviceWorker' in navigator && 'PushManager' in globalThis;
  if (!PushEdition.isFcmNotificationEnabled || !PushEdition.publicKey || !canPush) return;
  const { PushNotificationService } = await import('./push_notification_service');
  locator.get(PushNotificationService);
}

void start().catch((error) => log('push', 'no messages from outside', error));
