/*
 * Adds the verification page to the profile under `verify-account`; its code is imported when
 * `view` is called.
 */
import type { AccountPages } from '@/features/profile/shared/account_pages';

export const accountPages: AccountPages = {
  profile: {
    pages: {
      'verify-account': {
        icon: 'verify',
        title: 'USER.VERIFY_ACCOUNT',
        view: () => import('./verification_page').then(({ VerificationPage }) => VerificationPage),
      },
    },
  },
};
