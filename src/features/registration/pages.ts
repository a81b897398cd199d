/*
 * Adds the registration pages and the dialog with the new credentials to the app's pages: the
 * declaration fixes the arguments that each one takes, and `pages` holds the import that loads its
 * code.
 */
import { type PageEntries, reopened } from '@/navigation/pages';

declare module '@/navigation/pages' {
  interface Pages {
    RegistrationPage: () => void;
    ResetPasswordPage: () => void;
    ContinueRegistrationPage: (args: { flowUri: string }) => void;
    CredentialsDialog: (args: { username: string; password: string }) => void;
  }
}

export const pages: PageEntries = {
  RegistrationPage: reopened(() => import('./presentation/registration_page')),
  ResetPasswordPage: reopened(() => import('./reset_password/reset_password_page')),
  ContinueRegistrationPage: () => import('./identity/continue_registration_page'),
  CredentialsDialog: () => import('./one_click/credentials_dialog'),
};
