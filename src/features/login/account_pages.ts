/*
 * Describes two profile pages by key, icon, title key and view. A view imports its module when it
 * is called and resolves to the named component itself, so this table loads neither page on its
 * own.
 */
import type { AccountPages } from '@/features/profile/shared/account_pages';

export const accountPages: AccountPages = {
  profile: {
    pages: {
      'change-password': {
        icon: 'changePassword',
        title: 'USER.USER_PAGE.CHANGE_PASSWORD.TITLE',
        view: () =>
          import('./presentation/change_password_page').then(({ ChangePasswordPage }) => ChangePasswordPage),
      },
      'two-factor-authentication': {
        icon: 'lock',
        title: 'USER.USER_PAGE.TWO_FACTOR_AUTHENTICATION.TITLE',
        view: () =>
          import('./presentation/google_authentication_setup_widget').then(
            ({ GoogleAuthenticationSetupWidget }) => GoogleAuthenticationSetupWidget,
          ),
      },
    },
  },
};
