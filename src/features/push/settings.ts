import { editionSettings } from '@/core/config/feature_settings';
import { flag, text } from '@/core/config/settings';

export const PushEdition = editionSettings({
  isFcmNotificationEnabled: flag('fcmNotifications.android'),
  /** The public key for the back-end's signed push messages, as browsers want it. */
  publicKey: text('fcmNotifications.public_key'),
});

/** Whether the partner can reach players who have the client closed. */
export const hasPush = (): boolean => PushEdition.isFcmNotificationEnabled && PushEdition.publicKey !== '';
