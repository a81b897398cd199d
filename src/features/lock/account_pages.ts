import { locator } from '@/core/locator';
import type { AccountPages } from '@/features/profile/shared/account_pages';
import { PasscodeProvider } from './presentation/passcode_provider';

export const accountPages: AccountPages = {
  profile: {
    pages: {
      security: {
        icon: 'security',
        title: 'SETTINGS.SECURITY.TITLE',
        view: () => import('./presentation/security_page').then(({ SecurityPage }) => SecurityPage),
        // A passcode that was set before the partner gave it up can still be taken off.
        isOffered: () => {
          const lock = locator.get(PasscodeProvider);
          return lock.isOffered || lock.isPasscodeSetup;
        },
      },
    },
  },
};
