import { type PageEntries, reopened } from '@/navigation/pages';

declare module '@/navigation/pages' {
  interface Pages {
    /** Sets up the passcode, or takes it off. */
    PasscodePage: (args: { isSetupWithBiometric?: boolean }) => void;
  }
}

export const pages: PageEntries = {
  PasscodePage: reopened(() => import('./presentation/passcode_page')),
};
