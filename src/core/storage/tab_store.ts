import { webStorage } from './web_storage';

/** Keeps what a reload must not lose, until the browser's tab is closed. */
export const TabStore = webStorage<unknown>(() => sessionStorage);
