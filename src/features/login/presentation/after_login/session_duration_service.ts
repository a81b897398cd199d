import { UserProvider } from '@/account/user_provider';
import { getRegion } from '@/core/config/get_region';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { act } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { now } from '@/core/time/now';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';

const TEXTS = 'USER.SESSION_EXPIRED.DIALOG';
const MINUTE_MS = 60_000;
const SECOND_MS = 1_000;
/** The back-end needs a moment to take a new duration over into the record. */
const RECORD_MS = 2_000;

/** Asks, after the time that a player has chosen, whether it isn't enough for now. */
export class SessionDurationService extends ChangeNotifier {
  private minutes: number | null = null;
  /** By the clock: timers of a page out of sight stand still. */
  private endsAt = Number.POSITIVE_INFINITY;

  constructor(
    private readonly user: UserProvider,
    private readonly orbel: Orbel,
    isSessionDurationEnabled = getRegion(false),
  ) {
    super();
    if (!isSessionDurationEnabled) return;
    this.own(user.addListener(() => this.setSessionDuration(user.userModel.sessionDuration)));
    this.every(SECOND_MS, () => this.endsAt <= now() && this.showPopUp());
  }

  private setSessionDuration(minutes: number | null): void {
    if (minutes === this.minutes) return;
    this.minutes = minutes;
    this.start();
  }

  private start(): void {
    this.endsAt = this.minutes ? now() + this.minutes * MINUTE_MS : Number.POSITIVE_INFINITY;
  }

  private showPopUp(): void {
    this.endsAt = Number.POSITIVE_INFINITY;
    void MainNavigator.showAlert(tr(`${TEXTS}.TITLE`), {
      subTitle: tr(`${TEXTS}.SUB_TITLE`, { minutes: this.minutes ?? 0 }),
      confirmButton: { title: tr(`${TEXTS}.BUTTON.CONFIRM`), style: 'ok', onTap: () => this.goOn() },
      cancelButton: {
        title: tr(`${TEXTS}.BUTTON.CANCEL`),
        style: 'destructive',
        onTap: () => void this.user.logOutUser(),
      },
    });
  }

  private async goOn(): Promise<void> {
    this.start();
    void act(this.orbel, { command: 'remain_logged_in', params: {}, rid: 'REMAIN_LOGGED_IN' });
    const outcome = await act(this.orbel, {
      command: 'set_session_duration',
      params: { session_duration: this.minutes },
      rid: 'USER_SET_SESSION_DURATION',
    });
    setTimeout(() => this.user.getUserData(), RECORD_MS);
    await tellOutcome(outcome, { title: tr('USER.USER_ALERTS.ERROR_TITLE') });
  }
}

locator.register(
  SessionDurationService,
  () => new SessionDurationService(locator.get(UserProvider), OrbelSocket),
  'player',
  { eager: true },
);
