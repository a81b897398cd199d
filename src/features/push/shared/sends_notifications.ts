import { Config } from '@/core/config/config';
import { hasPush } from '../settings';

/** Whether this partner has anything to show as a notification: messages of its own, or the ends of matches. */
export const sendsNotifications = (): boolean =>
  hasPush() || (Config.isSportEnabled && Config.isMatchNotificationsEnabled);
