import type { PageEntries } from '@/navigation/pages';

export const pages: PageEntries = {
  MenuPage: () => import('./presentation/menu_page'),
};
