import { webStorage } from './web_storage';

/** Small settings that outlive the client. Never a password: every script of the page can read them. */
export const Store = webStorage<
  string | number | boolean | string[] | { [key: string]: string | number | boolean }
>(() => localStorage);
