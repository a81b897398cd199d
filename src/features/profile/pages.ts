import { type PageEntries, reopened } from '@/navigation/pages';

declare module '@/navigation/pages' {
  interface Pages {
    ProfilePage: () => void;
  }
}

export const pages: PageEntries = { ProfilePage: reopened(() => import('./presentation/profile_page')) };
