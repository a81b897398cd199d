import type { PageEntries } from '@/navigation/pages';

declare module '@/navigation/pages' {
  interface Pages {
    NewVersionAvailableDialog: () => boolean;
    ExtraMessageWidget: (args: { url: string }) => void;
  }
}

export const pages: PageEntries = {
  UpdatePageWrapper: () => import('./presentation/update_page'),
  NewVersionAvailableDialog: () => import('./presentation/new_version_available_dialog'),
  ExtraMessageWidget: () => import('./presentation/extra_message_widget'),
  OldAppDetected: () => import('./presentation/old_app_detected'),
};
