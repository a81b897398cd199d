import type { PageEntries } from '@/navigation/pages';

export const pages: PageEntries = {
  HomePage: () => import('./presentation/home_page'),
};
