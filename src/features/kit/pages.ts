import { type PageEntries, reopened } from '@/navigation/pages';

declare module '@/navigation/pages' {
  interface Pages {
    KitPage: () => void;
  }
}

/** The kit is for developers. The build for players has nothing of it. */
const isEntered = import.meta.env.MODE !== 'production';

export const pages: PageEntries = isEntered
  ? { KitPage: reopened(() => import('./presentation/kit_page')) }
  : {};

if (isEntered && globalThis.location?.pathname === '/dev/kit') {
  history.replaceState(null, '', `/${location.search}#/KitPage`);
}
