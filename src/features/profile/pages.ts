import { type PageEntries, reopened } from '@/navigation/pages';

declare module '@/navigation/pages' {
  interface Pages {
    ProfilePage: () => void;
    MyProfilePage: () => void;
    MyProfilePages: (args?: { page?: string }) => void;
  }
}

export const pages: PageEntries = {
  ProfilePage: reopened(() => import('./presentation/profile_page')),
  MyProfilePage: reopened(() => import('./presentation/my_profile_page')),
  MyProfilePages: reopened(() => import('./presentation/my_profile_pages')),
};
