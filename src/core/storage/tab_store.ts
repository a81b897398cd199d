import { webStorage } from './web_storage';

/** Keeps what a reload must not lose, until the browser's tab is closed. */
export const TabStore = webStorage<unknown>(() => sessionStorage);

/**
 * Until a page is opened anew, all that are open have come back from before a reload. `isOver`: what the last page kept
 * for the same place is old.
 */
export const reload = { isOver: false };
