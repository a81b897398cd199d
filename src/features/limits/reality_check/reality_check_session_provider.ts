import { PlayerClock } from '@/account/player_clock';
import { UserProvider } from '@/account/user_provider';
import { AppSecurityState } from '@/core/app_state/app_security_state';
import { AccountSettings } from '@/core/config/account_settings';
import { locator } from '@/core/locator';
import { log } from '@/core/log';
import { ChangeNotifier, type Disposer } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { now } from '@/core/time/now';
import { MainNavigator } from '@/navigation/main_navigator';
import { getClientCurrentSessionSlotPl, readCurrentSession } from './current_session';

const SECOND_MS = 1_000;
/** The reminder waits this long for the sums, and then comes without them. */
const SUMS_MS = 3_000;

const loadDialog = () => import('./reality_check_dialog');

/**
 * Where a partner names the pages of the profile, there are reminders only if one of those is the page to choose them
 * on.
 */
const hasRealityCheck = (): boolean => {
  const pages = AccountSettings.accountNavigation.profile?.pages ?? [];
  return !pages.length || pages.includes('reality-checks');
};

/** Reminds players of the time, as often as they have chosen, whatever they are doing. */
export class RealityCheckSessionProvider extends ChangeNotifier {
  /** In seconds; 0 for never. Null until the record is there. */
  private interval: number | null = null;
  private readonly clock = new PlayerClock('reality_check');
  private isAsking = false;
  private close: Disposer | undefined;
  private stopLooking: Disposer | undefined;

  constructor(
    private readonly user: UserProvider,
    private readonly orbel: Orbel,
  ) {
    super();
    this.own(user.addListener(() => this.follow()));
    this.follow();
    this.own(() => this.close?.());
  }

  private follow(): void {
    const chosen = this.clock.aimOf(this.user, ({ activeTimeInCasino }) => activeTimeInCasino);
    if (chosen === null) return;
    const interval = hasRealityCheck() ? chosen : 0;
    if (interval === this.interval) return;
    this.interval = interval;
    this.stopLooking?.();
    if (interval) {
      this.stopLooking = this.every(SECOND_MS, () => this.look());
      // Loads the reminder's code ahead, so that it also comes up without a network.
      loadDialog().catch(() => {});
    } else this.clock.stop();
    this.look();
  }

  /** Of several tabs, only the one that the player looks at reminds them. Their answer there counts for all. */
  private look(): void {
    const ms = (this.interval ?? 0) * SECOND_MS;
    // A reminder that is shown waits for its answer. Even if the device sleeps for long, that counts as no break.
    const isDue = ms > 0 && this.clock.elapsed(String(this.interval), this.close ? undefined : ms) >= ms;
    if (!isDue) {
      this.close?.();
      this.close = undefined;
    } else if (!this.isAsking && !this.close && this.isSeen) void this.remind(this.interval ?? 0);
  }

  /**
   * Whether the player would see the reminder. Over the lock, anybody who picks up the phone could read and answer
   * it.
   */
  private get isSeen(): boolean {
    return document.visibilityState !== 'hidden' && !AppSecurityState.isLocked;
  }

  private async remind(interval: number): Promise<void> {
    this.isAsking = true;
    const shownAt = now();
    try {
      const [{ showRealityCheck }, session] = await Promise.all([loadDialog(), this.readSums()]);
      if (this.isDisposed || !this.isSeen) return;
      this.close = showRealityCheck({
        interval,
        session,
        onContinue: () => this.goOn(shownAt),
        onQuit: async () => {
          this.goOn(shownAt);
          MainNavigator.popUntil();
          // Loaded only now: it brings the table of all account pages, which no start should wait for.
          const { Account } = await import('@/features/profile/shared/account');
          if (!Account.open('history')) void MainNavigator.push('ProfilePage');
        },
      });
    } catch (error) {
      log('RealityCheck', 'the reminder could not be shown, and is tried again', error);
    } finally {
      this.isAsking = false;
    }
  }

  private async readSums() {
    if (!this.orbel.inSession) return null;
    const { error, data } = await askOrbel(this.orbel, getClientCurrentSessionSlotPl(), {
      timeoutMs: SUMS_MS,
    });
    return error ? null : readCurrentSession(data);
  }

  /**
   * The next interval begins when the reminder came up, since time went on while it was there. A player who was away
   * for longer than an interval isn't reminded twice in a row.
   */
  private goOn(shownAt: number): void {
    const interval = this.interval ?? 0;
    const isLate = now() - shownAt >= interval * SECOND_MS;
    this.clock.restart(String(interval), isLate ? now() : shownAt);
    this.look();
  }
}

locator.register(
  RealityCheckSessionProvider,
  () => new RealityCheckSessionProvider(locator.get(UserProvider), OrbelSocket),
  'player',
  { eager: true },
);
