import { editionSettings } from '@/core/config/feature_settings';
import { text } from '@/core/config/settings';

export const PushEdition = editionSettings({
  /** Of the key pair that the back-end signs its messages with, as browsers want it. */
  publicKey: text('fcmNotifications.public_key'),
});
