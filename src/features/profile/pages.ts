import { type PageEntries, reopened } from '@/navigation/pages';

export const pages: PageEntries = { ProfilePage: reopened(() => import('./presentation/profile_page')) };
