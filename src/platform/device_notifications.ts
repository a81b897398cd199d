import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { log } from '@/core/log';
import type { Disposer } from '@/core/notifier';
import { canNotify } from './notification_support';

/** Null where the browser doesn't know `permissions`, or knows it for other permissions only. */
const permissionStatus = async (): Promise<PermissionStatus | null> => {
  try {
    return await navigator.permissions.query({ name: 'notifications' });
  } catch {
    return null;
  }
};

/** Listeners that hear of the player's answer to `ask`: not every browser tells its own page of it. */
const onAsked = new Set<() => void>();

/** Messages that the device itself shows, over whatever the player looks at. */
export const deviceNotifications = {
  get isAllowed(): boolean {
    return canNotify() && Notification.permission === 'granted';
  },

  get isPossible(): boolean {
    return canNotify();
  },

  /** A player who has refused can change that only in the settings of the browser or the phone. */
  get isRefused(): boolean {
    return canNotify() && Notification.permission === 'denied';
  },

  /** Calls `listener` also when the player has changed their mind in the browser's own settings. */
  onChange(listener: () => void): Disposer {
    const ends = new AbortController();
    void permissionStatus().then((status) => status?.addEventListener('change', listener, ends));
    const endResume = AppLifecycle.onResume(listener);
    onAsked.add(listener);
    return () => {
      onAsked.delete(listener);
      ends.abort();
      endResume();
    };
  },

  /** Call it in a tap. A player who has refused isn't asked again. */
  async ask(): Promise<boolean> {
    if (!canNotify()) return false;
    const before = Notification.permission;
    const answer = await Notification.requestPermission();
    if (answer !== before) for (const listener of onAsked) listener();
    return answer === 'granted';
  },

  /** `tag`: a message takes the place of the former one with the same tag, so that two open tabs show it once. */
  async show(title: string, body: string, tag: string): Promise<void> {
    try {
      // On a first visit the worker may still be on its way.
      const worker = await navigator.serviceWorker.ready;
      await worker.showNotification(title, { body, tag, icon: '/icons/icon.svg' });
    } catch (error) {
      log('deviceNotifications', 'a message could not be shown', error);
    }
  },

  /** Closes all messages that are still shown, also those that have come while the client was closed. */
  async closeAll(): Promise<void> {
    if (!canNotify()) return;
    const worker = await navigator.serviceWorker.getRegistration();
    for (const message of (await worker?.getNotifications()) ?? []) message.close();
  },
};
