/*
 * Adds four report pages to the player's profile, each under its own key with an icon, a title key
 * and a view. The views are dynamic imports, so the code of a report is loaded only when its
 * `view` is called.
 */
import { Config } from '@/core/config/config';
import type { AccountPages } from '@/features/profile/shared/account_pages';

export const accountPages: AccountPages = {
  profile: {
    pages: {
      'win-loss': {
        icon: 'report',
        title: 'USER.USER_PAGE.WIN_LOSS.TITLE',
        view: () => import('./win_loss/win_loss_page').then(({ WinLossPage }) => WinLossPage),
        // A function, so that the setting is read when asked for and not when this module loads.
        isOffered: () => Config.isSportEnabled,
      },
      'session-info': {
        icon: 'events',
        title: 'USER.USER_PAGE.SESSION_INFO.TITLE',
        view: () => import('./sessions/session_info_page').then(({ SessionInfoPage }) => SessionInfoPage),
      },
      'session-history': {
        icon: 'history',
        title: 'USER.USER_PAGE.SESSION_HISTORY.TITLE',
        view: () =>
          import('./sessions/session_history_page').then(({ SessionHistoryPage }) => SessionHistoryPage),
      },
      'user-reports': {
        icon: 'document',
        title: 'USER_REPORTS.TITLE',
        view: () => import('./statement/user_reports_page').then(({ UserReportsPage }) => UserReportsPage),
      },
    },
  },
};
