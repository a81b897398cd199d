import { type PageEntries, reopened } from '@/navigation/pages';

export const pages: PageEntries = {
  SmartPanel: () => import('./panel/smart_panel'),
  // In an edition without a tab for the menu it is a page, and others are opened from there.
  MenuPage: reopened(() => import('./presentation/menu_page')),
};
