import { webStorage } from './web_storage';

/** What a reload must not lose, and closing the browser's tab ends. */
export const TabStore = webStorage<unknown>(() => sessionStorage);
