import { webStorage } from './web_storage';

/** Keeps what a reload must not lose, until the browser's tab is closed. */
export const TabStore = webStorage<unknown>(() => sessionStorage);

/**
 * Whether the phone has ended the client, and with it all that its tab has stored. A browser's tab still has its history
 * then. On the home screen there is none, but only one window, too.
 */
export const wasEnded =
  !TabStore.get('isOpen', false) &&
  (Boolean(globalThis.history?.state) ||
    globalThis.matchMedia?.('(display-mode: browser)').matches === false);

/**
 * Until a page is opened anew, all that are open have come back from before a reload. `isOver`: what the last page kept
 * for the same place is old.
 */
export const reload = { isOver: false };
