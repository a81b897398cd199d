/*
 * Describes the account's pages about limits and safer gambling, each with an icon, a title and a
 * function that loads its view. The two outer entries for limits have no pages themselves and only
 * lead into the profile, where the views hang. Views stand behind dynamic imports, so their code
 * is loaded when one is asked for.
 */
import type { AccountPages } from '@/features/profile/shared/account_pages';
import { MainNavigator } from '@/navigation/main_navigator';
import { LimitsEdition } from './settings';

/**
 * Three tabs share this module. It is evaluated once, however often import() runs, so the second
 * tab finds it loaded.
 */
const money = () => import('./money/limits_tabs');
/**
 * Shared in the same way by the pages for time-out, self-exclusion, betting block and account
 * closure.
 */
const exclusion = () => import('./exclusion/exclusion_pages');

export const accountPages: AccountPages = {
  // Some partners offer limits also in the menu of the account, beside the profile.
  'deposit-limits': {
    icon: 'limits',
    title: 'ACCOUNT_NAVIGATION.DEPOSIT_LIMITS',
    // The page named here is the key under profile below, so the two must change together.
    open: () => MainNavigator.push('MyProfilePages', { page: 'deposit-limits' }),
    pages: {},
  },
  'bet-limits': {
    icon: 'limits',
    title: 'BET.LIMIT.TITLE',
    open: () => MainNavigator.push('MyProfilePages', { page: 'bet-limits' }),
    pages: {},
  },
  profile: {
    pages: {
      'deposit-limits': {
        icon: 'limits',
        title: 'DEPOSIT.LIMITS.TITLE',
        // Resolves to the component itself and not to its module, hence the step that picks the
        // named export.
        view: () => money().then(({ DepositLimitsTab }) => DepositLimitsTab),
        isAlwaysFound: true,
      },
      'bet-limits': {
        icon: 'limits',
        title: 'BET.LIMIT.TITLE',
        view: () => money().then(({ BetLimitsTab }) => BetLimitsTab),
        isAlwaysFound: true,
      },
      'loss-limits': {
        icon: 'limits',
        title: 'LOSS.LIMIT.TITLE',
        view: () => money().then(({ LossLimitsTab }) => LossLimitsTab),
      },
      'limits-history': {
        icon: 'limits',
        title: 'USER.USER_PAGE.LIMITS.TAB.LIMITS_HISTORY.TITLE',
        // Only this page needs the module, so the import stands here and not in a constant above.
        view: () => import('./history/limits_history_tab').then(({ LimitsHistoryTab }) => LimitsHistoryTab),
      },
      'reality-checks': {
        icon: 'realityCheck',
        title: 'USER.USER_PAGE.REALITY_CHECK.TITLE',
        view: () =>
          import('./reality_check/reality_check_page').then(({ RealityCheckPage }) => RealityCheckPage),
      },
      'session-duration': {
        icon: 'clock',
        title: 'USER.USER_PAGE.SESSION_DURATION.TITLE',
        view: () =>
          import('./session_duration/session_duration_page').then(
            ({ SessionDurationPage }) => SessionDurationPage,
          ),
      },
      'gam-stop': {
        icon: 'saferGambling',
        title: 'USER.USER_PAGE.GAM_STOP.TITLE',
        view: () => import('./gam_stop/gam_stop_page').then(({ GamStopPage }) => GamStopPage),
      },
      'timeout-limits': {
        icon: 'timeOut',
        title: 'USER.USER_PAGE.TIME_OUT.TITLE',
        view: () => exclusion().then(({ TimeOutPage }) => TimeOutPage),
      },
      availabilityPeriod: {
        icon: 'calendar',
        title: 'USER.USER_PAGE.AVAILABILITY_PERIOD.TITLE',
        view: () =>
          import('./availability/availability_periods_page').then(
            ({ AvailabilityPeriodsPage }) => AvailabilityPeriodsPage,
          ),
      },
      'self-exclusion': {
        icon: 'selfExclusion',
        title: 'USER.USER_PAGE.SELF_EXCLUSION.TITLE',
        view: () => exclusion().then(({ SelfExclusionPage }) => SelfExclusionPage),
      },
      'betting-block': {
        icon: 'cancelled',
        title: 'USER.USER_PAGE.BETTING_BLOCK.TITLE',
        view: () => exclusion().then(({ BettingBlockPage }) => BettingBlockPage),
        // A function, so the setting is read when somebody asks and not when this module loads.
        // With an empty bettingBlock the length is 0 and the answer is false.
        isOffered: () => LimitsEdition.bettingBlock.length > 0,
      },
      'account-closure': {
        icon: 'close',
        title: 'USER.USER_PAGE.ACCOUNT_CLOSURE.TITLE',
        view: () => exclusion().then(({ AccountClosurePage }) => AccountClosurePage),
      },
    },
  },
};
