import type { PageEntries } from '@/navigation/pages';

declare module '@/navigation/pages' {
  interface Pages {
    NewVersionAvailableDialog: () => boolean;
  }
}

export const pages: PageEntries = {
  UpdatePageWrapper: () => import('./presentation/update_page'),
  NewVersionAvailableDialog: () => import('./presentation/new_version_available_dialog'),
  OldAppDetected: () => import('./presentation/old_app_detected'),
};
