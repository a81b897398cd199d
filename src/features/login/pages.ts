/*
 * Adds the login's pages to the navigation, with the code of each imported on demand. A page's
 * name must be the same in the type and in the entry.
 */
import { type PageEntries, reopened } from '@/navigation/pages';
import type { CodeRequest } from './domain/code_request';
import type { TwoFactorVerification } from './domain/two_factor_verification';

/**
 * Merges into the existing interface, so callers get these arguments and results checked.
 */
declare module '@/navigation/pages' {
  interface Pages {
    LoginPage: () => void;
    SelectVerificationTypePage: (args: { request: CodeRequest }) => string;
    GoogleAuthenticationPage: (args: { verification: TwoFactorVerification }) => boolean;
    ForceChangePasswordPage: (args: { username: string }) => boolean;
  }
}

export const pages: PageEntries = {
  LoginPage: reopened(() => import('./presentation/login_page')),
  SelectVerificationTypePage: () => import('./presentation/select_verification_type_page'),
  GoogleAuthenticationPage: () => import('./presentation/google_authentication_page'),
  ForceChangePasswordPage: () => import('./presentation/force_change_password_page'),
};
