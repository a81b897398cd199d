/*
 * Makes the national check's page known to the navigator, without arguments and imported on
 * demand.
 */
import { type PageEntries, reopened } from '@/navigation/pages';

declare module '@/navigation/pages' {
  interface Pages {
    TrunarrativePage: () => void;
  }
}

export const pages: PageEntries = {
  TrunarrativePage: reopened(() => import('./national/trunarrative_page')),
};
