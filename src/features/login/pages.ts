import type { PageEntries } from '@/navigation/pages';
import type { CodeRequest } from './domain/code_request';

declare module '@/navigation/pages' {
  interface Pages {
    LoginPage: () => void;
    RegistrationPage: () => void;
    SelectVerificationTypePage: (args: { request: CodeRequest }) => string;
  }
}

export const pages: PageEntries = {
  SelectVerificationTypePage: () => import('./presentation/select_verification_type_page'),
};
