import { MainNavigator } from '@/navigation/main_navigator';
import type { AccountPages } from './shared/account_pages';

export const accountPages: AccountPages = {
  profile: {
    icon: 'profile',
    title: 'ACCOUNT_NAVIGATION.MY_PROFILE',
    open: (page) =>
      page ? MainNavigator.push('MyProfilePages', { page }) : MainNavigator.push('MyProfilePage'),
    pages: {
      details: {
        icon: 'personalDetails',
        title: 'USER.USER_PAGE.PERSONAL_INFORMATION.TITLE',
        view: () =>
          import('./details/personal_details_page').then(({ PersonalDetailsPage }) => PersonalDetailsPage),
      },
    },
  },
};
