import { UserProvider } from '@/account/user_provider';
import { Config } from '@/core/config/config';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { LocalAuthService } from '@/platform/local_auth_service';
import { keptPasscode } from '../data/kept_passcode';
import { PasscodeService } from '../data/passcode_service';

/** Sets up the lock over everything of the player, and takes it off. It goes with the player. */
export class PasscodeProvider extends ChangeNotifier {
  isBiometricSupported = false;

  constructor() {
    super();
    void LocalAuthService.isDeviceSupporBiometric().then((isSupported) => {
      this.isBiometricSupported = isSupported;
      this.notifyListeners();
    });
  }

  /** Whether a lock can be set up. Where the partner has no page for it, nobody could take it off again. */
  get isOffered(): boolean {
    return Config.security.enabled && PasscodeService.isSupported();
  }

  get isPasscodeSetup(): boolean {
    return keptPasscode.exists;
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
}

locator.register(PasscodeProvider, () => new PasscodeProvider(), 'player');
