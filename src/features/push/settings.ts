import { editionSettings } from '@/core/config/feature_settings';
import { flag, text } from '@/core/config/settings';

export const PushEdition = editionSettings({
  isFcmNotificationEnabled: flag('fcmNotifications.android'),
  /** Of the key pair that the back-end signs its messages with, as browsers want it. */
  publicKey: text('fcmNotifications.public_key'),
});
