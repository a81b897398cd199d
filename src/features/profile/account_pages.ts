/*
 * Describes the player's account as data: a section with its icon, title key and way to open it,
 * and the pages within it by name. The page components are imported only when their `view` is
 * called, so reading this table loads none of them.
 */
import { PartnerConfig } from '@/core/config/partner_config';
import { MainNavigator } from '@/navigation/main_navigator';
import type { AccountPages } from './shared/account_pages';

export const accountPages: AccountPages = {
  profile: {
    icon: 'profile',
    title: 'ACCOUNT_NAVIGATION.MY_PROFILE',
    // With a page's name it opens the route of several pages at that one, without a name the
    // profile page itself.
    open: (page) =>
      page ? MainNavigator.push('MyProfilePages', { page }) : MainNavigator.push('MyProfilePage'),
    pages: {
      details: {
        icon: 'personalDetails',
        title: 'USER.USER_PAGE.PERSONAL_INFORMATION.TITLE',
        view: () =>
          import('./details/personal_details_page').then(({ PersonalDetailsPage }) => PersonalDetailsPage),
      },
      'notifications-settings': {
        icon: 'bell',
        title: 'USER.USER_PAGE.NOTIFICATIONS_SETTINGS.TITLE',
        view: () =>
          import('./notifications/notifications_settings').then(
            ({ NotificationsSettings }) => NotificationsSettings,
          ),
      },
      'confirmation-settings': {
        icon: 'twoFactor',
        title: 'SMS_CONFIRMATION_SETTINGS.TITLE',
        view: () =>
          import('./security/sms_confirmation_settings_page').then(
            ({ SmsConfirmationSettingsPage }) => SmsConfirmationSettingsPage,
          ),
        // Both lists need an entry: two confirm types without a channel still give false. As a
        // function it reads the configuration when asked, not when this module loads.
        isOffered: () =>
          PartnerConfig.allowedConfirmTypes.length > 0 && PartnerConfig.verificationChannelTypes.length > 0,
      },
      occupation: {
        icon: 'occupation',
        title: 'USER.USER_PAGE.OCCUPATION.TITLE',
        view: () =>
          import('./details/user_occupation_page').then(({ UserOccupationPage }) => UserOccupationPage),
      },
      'nature-work': {
        icon: 'occupation',
        title: 'SETTINGS.NATURE_WORK.TITLE',
        // Shares a module with the occupation page above, so once either has been loaded, the
        // other needs no further download.
        view: () => import('./details/user_occupation_page').then(({ NatureWorkPage }) => NatureWorkPage),
      },
    },
  },
};
