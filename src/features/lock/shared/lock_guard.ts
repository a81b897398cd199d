import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { AppSecurityState } from '@/core/app_state/app_security_state';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { keptPasscode } from '../data/kept_passcode';

/** Locks at the start, and whenever nobody looks: what is drawn next must not be the account. */
export class LockGuard extends ChangeNotifier {
  constructor() {
    super();
    this.lock();
    this.own(AppLifecycle.onPause(() => this.lock()));
    this.own(AppSecurityState.unlock);
  }

  private lock(): void {
    if (keptPasscode.exists) AppSecurityState.lock();
  }
}

locator.register(LockGuard, () => new LockGuard(), 'player', { eager: true });
