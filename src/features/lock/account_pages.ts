import { locator } from '@/core/locator';
import type { AccountPages } from '@/features/profile/shared/account_pages';
import { MainNavigator } from '@/navigation/main_navigator';
import { PasscodeProvider } from './shared/passcode_provider';

const passcode = () => locator.get(PasscodeProvider);

export const accountPages: AccountPages = {
  profile: {
    pages: {
      security: {
        icon: 'fingerprint',
        title: 'SETTINGS.SECURITY.TITLE',
        open: () =>
          MainNavigator.push('PasscodePage', { isSetupWithBiometric: passcode().isBiometricSupported }),
        isOffered: () => passcode().isOffered,
      },
    },
  },
};
