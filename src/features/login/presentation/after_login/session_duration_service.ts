import { PlayerClock } from '@/account/player_clock';
import { hasSessionReminder, setSessionDuration } from '@/account/set_session_duration';
import { UserProvider } from '@/account/user_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier, type Disposer } from '@/core/notifier';
import { act } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { TimeModel } from '@/core/time/time_model';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';

const TEXTS = 'USER.SESSION_EXPIRED.DIALOG';
const MINUTE_MS = 60_000;
const SECOND_MS = 1_000;

/** Asks players, after the time that they have chosen, whether they want to stop. */
export class SessionDurationService extends ChangeNotifier {
  /** After how many minutes the player wants to be asked; 0 for never. */
  private minutes = 0;
  /** Stands while the player is being asked; to be aborted once they have answered elsewhere. */
  private question: AbortController | null = null;
  private stopLooking: Disposer | undefined;
  private readonly clock = new PlayerClock('session');

  constructor(
    private readonly user: UserProvider,
    private readonly orbel: Orbel,
    isSessionDurationEnabled = hasSessionReminder,
  ) {
    super();
    if (!isSessionDurationEnabled) return;
    this.own(user.addListener(() => this.follow()));
    this.follow();
  }

  private follow(): void {
    const minutes = this.clock.aimOf(this.user, ({ sessionDuration }) => sessionDuration ?? 0);
    if (minutes === null) return;
    if (minutes !== this.minutes) {
      this.minutes = minutes;
      this.stopLooking?.();
      if (minutes) this.stopLooking = this.every(SECOND_MS, () => this.look());
      else this.clock.stop();
    }
    this.look();
  }

  /** Of several tabs, only the one that the player looks at asks them. Their answer there counts for all. */
  private look(): void {
    if (document.visibilityState === 'hidden') return;
    const ms = this.minutes * MINUTE_MS;
    // A question that is there waits for its answer. Even if the device sleeps for long, that counts as no break.
    const isDue = ms > 0 && this.clock.elapsed(String(this.minutes), this.question ? undefined : ms) >= ms;
    if (!isDue) this.question?.abort();
    else if (!this.question) void this.showPopUp();
  }

  private async showPopUp(): Promise<void> {
    this.question = new AbortController();
    const { minutes } = this;
    const time = TimeModel.text(TimeModel.fromMinutes(minutes));
    await MainNavigator.showAlert(tr(`${TEXTS}.TITLE`), {
      isUnasked: true,
      lapsed: this.question.signal,
      subTitle: tr(`${TEXTS}.SUB_TITLE`, { time, minutes }),
      confirmButton: { title: tr(`${TEXTS}.BUTTON.CONFIRM`), style: 'ok', onTap: () => this.goOn() },
      cancelButton: {
        title: tr(`${TEXTS}.BUTTON.CANCEL`),
        style: 'destructive',
        onTap: () => void this.user.logOutUser(),
      },
    });
    this.question = null;
  }

  private async goOn(): Promise<void> {
    this.clock.restart(String(this.minutes));
    void act(this.orbel, { command: 'remain_logged_in', params: {}, rid: 'REMAIN_LOGGED_IN' });
    const outcome = await setSessionDuration(this.orbel, this.user, this.minutes);
    await tellOutcome(outcome, { title: tr('USER.USER_ALERTS.ERROR_TITLE') });
  }
}

locator.register(
  SessionDurationService,
  () => new SessionDurationService(locator.get(UserProvider), OrbelSocket),
  'player',
  { eager: true },
);
