/*
 * Registers the profile's pages with the navigator, by type and by loader. The interface says
 * which arguments a page takes and what it closes with; the map imports its module only when it is
 * called for. A new page needs an entry in both.
 */
import { type PageEntries, reopened } from '@/navigation/pages';
import type { SettingChoiceProps } from './app_settings/setting_choice';

/**
 * Merges these names into the navigator's own interface; it exists for the type check only.
 */
declare module '@/navigation/pages' {
  interface Pages {
    ProfilePage: () => void;
    MyProfilePage: () => void;
    MyProfilePages: (args?: { page?: string }) => void;
    UserChangeAvatarPage: () => void;
    SettingsPage: () => void;
    ThemeSettings: () => void;
    /** A sheet that closes with the new value of a setting, if the player has chosen another one. */
    SettingChoice: (args: SettingChoiceProps) => SettingChoiceProps['chosen'];
  }
}

export const pages: PageEntries = {
  ProfilePage: reopened(() => import('./presentation/profile_page')),
  MyProfilePage: reopened(() => import('./presentation/my_profile_page')),
  MyProfilePages: reopened(() => import('./presentation/my_profile_pages')),
  UserChangeAvatarPage: reopened(() => import('./avatar/user_change_avatar_page')),
  SettingsPage: reopened(() => import('./app_settings/settings_page')),
  ThemeSettings: reopened(() => import('./app_settings/theme_settings')),
  // The one entry that isn't wrapped in reopened, and the one that closes with a value.
  SettingChoice: () => import('./app_settings/setting_choice'),
};
