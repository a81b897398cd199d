import type { PageEntries } from '../pages';
import { AlertSystem } from './alert_system';

export const pages: PageEntries = {
  // The alert's code comes with this table: it may have to say that nothing can be loaded.
  AlertSystem: async () => ({ AlertSystem }),
  // Without what cleans foreign HTML a message would have no text.
  PopupWidget: async () => (await Promise.all([import('./popup_widget'), import('dompurify')]))[0],
  AppDatePicker: () => import('./app_date_picker'),
  Content: async () => ({ Content: ({ children }) => children }),
};
