import { log } from '@/core/log';

const isPossible = () => 'Notification' in globalThis && 'serviceWorker' in navigator;

/** Messages that the device itself shows, over whatever the player looks at. */
export const deviceNotifications = {
  get isAllowed(): boolean {
    return isPossible() && Notification.permission === 'granted';
  },

  /** Call it in a tap. Who has refused isn't asked again: only the browser's own settings help then. */
  ask: async (): Promise<boolean> => isPossible() && (await Notification.requestPermission()) === 'granted',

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
};
