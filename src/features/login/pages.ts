import type { PageEntries } from '@/navigation/pages';

declare module '@/navigation/pages' {
  interface Pages {
    LoginPage: () => void;
    RegistrationPage: () => void;
  }
}

export const pages: PageEntries = {};
