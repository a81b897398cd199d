import { UserProvider } from '@/account/user_provider';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { AppSecurityState } from '@/core/app_state/app_security_state';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { keptPasscode } from '../data/kept_passcode';

/**
 * Locks at the start, and whenever nobody looks: what is drawn next must not be the account. Without a login there is
 * nothing to lock, and a passcode that somebody has left behind would shut everybody out.
 */
export class LockGuard extends ChangeNotifier {
  private isLoggedIn = false;

  constructor(private readonly user: Pick<UserProvider, 'isLoggedIn' | 'addListener'>) {
    super();
    this.follow();
    // A tab in which nobody was logged in hears of a login in another one.
    this.own(user.addListener(() => this.follow()));
    this.own(AppLifecycle.onPause(() => this.lock()));
    // A tab that went out of sight before there was a passcode is still open. Once the passcode is gone, nobody could
    // open the lock with it.
    this.own(keptPasscode.onChangeElsewhere(() => this.lock(), AppSecurityState.unlock));
    this.own(AppLifecycle.onResume(() => keptPasscode.exists || AppSecurityState.unlock()));
    this.own(AppSecurityState.unlock);
  }

  private follow(): void {
    if (this.user.isLoggedIn === this.isLoggedIn) return;
    this.isLoggedIn = this.user.isLoggedIn;
    this.lock();
  }

  private lock(): void {
    if (this.isLoggedIn && keptPasscode.exists) AppSecurityState.lock();
  }
}

locator.register(LockGuard, () => new LockGuard(locator.get(UserProvider)), 'player', { eager: true });
