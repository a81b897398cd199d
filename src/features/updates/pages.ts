/*
 * Declares the update pages with the arguments they take and ties each name to a dynamic import,
 * so a page's code is loaded only when its loader is called.
 */
import { type PageEntries, reopened } from '@/navigation/pages';

declare module '@/navigation/pages' {
  interface Pages {
    AppUpdatePage: () => void;
    /** Without `hasPop` the page offers no way back. */
    UpdatePageWrapper: (args: { hasPop: boolean }) => void;
    /**
     * Package names, which the page tries in the order given.
     */
    OldAppDetected: (args: { packages: readonly string[] }) => void;
    NewVersionAvailableDialog: () => boolean;
  }
}

export const pages: PageEntries = {
  AppUpdatePage: reopened(() => import('./presentation/app_update_page')),
  UpdatePageWrapper: () => import('./presentation/update_page'),
  NewVersionAvailableDialog: () => import('./presentation/new_version_available_dialog'),
  OldAppDetected: () => import('./presentation/old_app_detected'),
};
