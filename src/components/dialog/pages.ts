import type { PageEntries } from '@/navigation/pages';
import { AlertSystem } from './alert_system';

export const pages: PageEntries = {
  // At hand from the start: an alert may have to say that nothing can be loaded.
  AlertSystem: async () => ({ AlertSystem }),
  PopupWidget: () => import('./popup_widget'),
  AppDatePicker: () => import('./app_date_picker'),
  Content: async () => ({ Content: ({ children }) => children }),
};
