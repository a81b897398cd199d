import type { AccountPages } from '@/features/profile/shared/account_pages';

export const accountPages: AccountPages = {
  profile: {
    pages: {
      'two-factor-authentication': {
        icon: 'lock',
        title: 'USER.USER_PAGE.TWO_FACTOR_AUTHENTICATION.TITLE',
        view: () =>
          import('./shared/google_authentication_setup_widget').then(
            ({ GoogleAuthenticationSetupWidget }) => GoogleAuthenticationSetupWidget,
          ),
      },
    },
  },
};
