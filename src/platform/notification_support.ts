import { Config } from '@/core/config/config';

export const canNotify = (): boolean => 'Notification' in globalThis && 'serviceWorker' in navigator;

/**
 * iPhones show messages only of a client on the home screen, and this one isn't there. Before iOS 16.4, which brought
 * `userActivation` too, they show none at all.
 */
export const needsHomeScreen = (): boolean =>
  !canNotify() && 'standalone' in navigator && !navigator.standalone && 'userActivation' in navigator;

/** Neither every partner nor every browser has messages about matches. */
export const canFollowMatches = (): boolean =>
  Config.isMatchNotificationsEnabled && (canNotify() || needsHomeScreen());
