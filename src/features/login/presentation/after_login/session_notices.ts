import type { Logout, LogoutReason, UserEvent } from '@/account/login/login_events';
import { untilSettled } from '@/account/until_settled';
import { UserProvider } from '@/account/user_provider';
import { reviewedBets } from '@/bets/placing/reviewed_bets';
import { asMap, type JsonMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { onChangeOf } from '@/core/on_change_of';
import { onNewSession } from '@/core/orbel/new_session';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { endText } from '@/core/time/end_text';
import type { AlertSystemProps } from '@/navigation/dialog/alert_system';
import { MainNavigator } from '@/navigation/main_navigator';
import { pageStack } from '@/navigation/page_stack';
import { tellKeptOut } from './tell_kept_out';

/** Shows an alert on a login that has ended. It closes once the player is in again, be it by another tab. */
const tell = (title: string, options: Partial<AlertSystemProps> = {}): Promise<void> =>
  untilSettled(
    ({ isLoggedIn }) => isLoggedIn,
    (lapsed) => MainNavigator.showAlert(title, { ...options, isUnasked: true, lapsed }),
  );

const logIn = { title: 'OK', style: 'ok', onTap: () => void MainNavigator.push('LoginPage') } as const;

/** Tells players until when they have shut themselves out, where that is known. */
const tellPause =
  (texts: string) =>
  ({ until }: Logout): Promise<void> =>
    until
      ? tell(tr(`${texts}.TITLE`), {
          subTitle: tr(`${texts}.UNTIL`, { date: endText(until) }),
        })
      : tellKeptOut('exclusion');

/**
 * The player has asked for a break or a closure, the answer was lost, and then the login was refused. So it may be in
 * force, but every login that has ended is refused like this.
 */
const tellLikely = (what: 'BREAK' | 'CLOSURE'): Promise<void> =>
  tell(tr(`LOGGED_OUT.LIKELY.${what}`), { subTitle: tr('LOGGED_OUT.LIKELY.SUB_TITLE') });

const tellTimeOver = (period: 'DAILY' | 'WEEKLY' | 'MONTHLY') => (): Promise<void> =>
  tell(tr('USER.USER_ALERTS.END_TIME_LIMIT.TITLE'), {
    subTitle: tr(`USER.USER_ALERTS.END_TIME_LIMIT.${period}_SUBTITLE`),
  });

/** What players are told when they are logged out without having asked for it. */
const NOTICES: Partial<Record<LogoutReason, (logout: Logout) => Promise<void>>> = {
  timeOut: tellPause('LOGGED_OUT.TIME_OUT'),
  exclusion: tellPause('LOGGED_OUT.EXCLUSION'),
  closure: () => tell(tr('USER.USER_PAGE.ACCOUNT_CLOSURE.SUCCESS_DIALOG_TITLE')),
  dayOver: tellTimeOver('DAILY'),
  weekOver: tellTimeOver('WEEKLY'),
  monthOver: tellTimeOver('MONTHLY'),
  register: () => tellKeptOut('register'),
  timeOver: () => tellKeptOut('timeOver'),
  barred: () =>
    tell(tr('USER.USER_TOKEN_ERROR.TITLE'), {
      subTitle: tr('ORBEL_ERRORS.CLIENT_RESTRICTED_FOR_ACTION_LOGIN'),
    }),
  place: () =>
    tell(tr('USER.USER_TOKEN_ERROR.TITLE'), { subTitle: tr('ORBEL_ERRORS.RESTRICTED_IP_ADDRESS') }),
  breakLikely: () => tellLikely('BREAK'),
  closureLikely: () => tellLikely('CLOSURE'),
  backEnd: () => tell(tr('ALERT_AUTO_LOGOUT.TITLE'), { subTitle: tr('ALERT_AUTO_LOGOUT.SUB_TITLE') }),
  expiredInUse: () =>
    tell(tr('USER.USER_TOKEN_ERROR.TITLE'), {
      subTitle: tr('USER.USER_TOKEN_ERROR.DESCRIPTION'),
      confirmButton: logIn,
      cancelButton: { title: tr('USER.CANCEL_BUTTON'), style: 'cancel' },
    }),
};

/** Follows the player's session, whatever page is open. */
export class SessionNotices extends ChangeNotifier {
  constructor(private readonly user: UserProvider) {
    super();
    // On a slow line, a stored login may have ended before this class was loaded.
    if (!user.isLoggedIn && user.latestEvent) void this.tell(user.latestEvent);
    this.own(user.events.subscribe((event) => this.tell(event)));
    this.own(
      user.news.subscribe(({ super_bet }) => {
        if (super_bet) void this.tellOfBets(asMap(super_bet));
      }),
    );
    this.own(onNewSession(OrbelSocket, () => this.checkTime()));
    const lookAtReviews = () => this.lookAtReviews();
    this.own(onNewSession(OrbelSocket, lookAtReviews));
    this.own(reviewedBets.added.subscribe(lookAtReviews));
    this.own(onChangeOf(user, () => user.userModel.id, lookAtReviews));
    lookAtReviews();
  }

  private async tell(event: UserEvent): Promise<void> {
    if (event.type === 'loggedOut') {
      // Whose login is merely over stays where they are.
      if (event.reason !== 'expired' && event.reason !== 'expiredInUse') MainNavigator.popUntil();
      // If the login only needs something more, the player is asked for that next, which says enough.
      await null;
      if (!this.user.isOwing) void NOTICES[event.reason]?.(event);
    } else if (event.type === 'logoutRefused') {
      const subTitle = tr('USER.USER_ALERTS.SIGN_OUT_ERROR');
      await MainNavigator.showAlert(tr('USER.USER_ALERTS.ERROR_TITLE'), { subTitle, style: 'destructive' });
    } else if (event.type === 'asked') {
      // When the client starts, the login is restored before there is anything to open a page over.
      await pageStack.mounted;
      const { completeLogin } = await import('../../shared/log_in');
      await completeLogin(event.outcome, event.username);
    }
  }

  /**
   * A client can stay open for days. Phones connect again whenever their player comes back, and the time that they
   * have for the day may be over by then. Where the record isn't here yet, the login itself asks for that.
   */
  private async checkTime(): Promise<void> {
    const { userModel } = this.user;
    if (!userModel.id) return;
    const { checkRemainingTime } = await import('./remaining_time');
    await checkRemainingTime(userModel);
  }

  private async lookAtReviews(): Promise<void> {
    if (!reviewedBets.all().length) return;
    const { SuperBets } = await import('./super_bets');
    await locator.get(SuperBets).lookUp();
  }

  private async tellOfBets(bets: JsonMap): Promise<void> {
    const { SuperBets } = await import('./super_bets');
    locator.get(SuperBets).tell(bets);
  }
}

locator.register(SessionNotices, () => new SessionNotices(locator.get(UserProvider)), 'client', {
  eager: true,
});
