import { UserProvider } from '@/account/user_provider';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { AppSecurityState } from '@/core/app_state/app_security_state';
import { Config } from '@/core/config/config';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { LocalAuthService } from '@/platform/local_auth_service';
import { PasscodeService } from '../data/passcode_service';

/** The lock over everything of the player. It goes with the player: all that it keeps is theirs. */
export class PasscodeProvider extends ChangeNotifier {
  isBiometricSupported = false;

  constructor() {
    super();
    // Now, and whenever nobody looks: what is drawn next must not be the account.
    this.lock();
    this.own(AppLifecycle.onPause(() => this.lock()));
    this.own(AppSecurityState.unlock);
    void LocalAuthService.isDeviceSupporBiometric().then((isSupported) => {
      this.isBiometricSupported = isSupported;
      this.notifyListeners();
    });
  }

  /** Where the partner has no such setting, nobody could take it off again. */
  get isOffered(): boolean {
    return Config.security.enabled && PasscodeService.isSupported();
  }

  get isPasscodeSetup(): boolean {
    return PasscodeService.isPasscodeSetup();
  }

  get isBiometricActive(): boolean {
    return LocalAuthService.isBiometricActive();
  }

  async setupPasscode(code: string): Promise<void> {
    await PasscodeService.createPasscode(code);
    this.notifyListeners();
  }

  /** False when the player, or the device, would not. */
  async setupBiometric(): Promise<boolean> {
    const { id, username } = locator.get(UserProvider).userModel;
    const isActive = await LocalAuthService.enableBiometric(id, username);
    this.notifyListeners();
    return isActive;
  }

  deleteBiometricAuth(): void {
    LocalAuthService.disableBiometric();
    this.notifyListeners();
  }

  deletePasscode(): void {
    PasscodeService.deletePasscode();
    this.deleteBiometricAuth();
  }

  private lock(): void {
    if (this.isPasscodeSetup) AppSecurityState.lock();
  }
}

locator.register(PasscodeProvider, () => new PasscodeProvider(), { eager: true, ofPlayer: true });
