import type { PageEntries } from '@/navigation/pages';

export const pages: PageEntries = {
  SmartPanel: () => import('./panel/smart_panel'),
  MenuPage: () => import('./presentation/menu_page'),
};
