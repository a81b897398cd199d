/*
 * Leads a player through switching the second login step on or off, one step at a time, and tells
 * listeners of each move. Switching on goes from off through setUp to on; switching off goes from
 * on through checkCode and askPassword to off. All moves pass through go(), which makes a new
 * verification, so no code or secret is carried into the next step. A request that fails gives its
 * error text and leaves the step as it was.
 */
import { UserProvider } from '@/account/user_provider';
import { asMap, asText } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { readSecret, TwoFactorVerification } from '../domain/two_factor_verification';

/** Switching on takes the code of a new app; switching off the code, and then the password. */
export type TwoFactorStep = 'off' | 'setUp' | 'on' | 'checkCode' | 'askPassword';

/** Whether a login asks for a second step, and the way from one to the other. */
export class TwoFactorAuthSettingsProvider extends ChangeNotifier {
  step: TwoFactorStep;
  /** The code of the step under way. */
  verification: TwoFactorVerification;

  constructor(
    private readonly orbel: Orbel,
    private readonly user: Pick<UserProvider, 'userModel' | 'applyPatch'>,
  ) {
    super();
    this.step = user.userModel.isTwoFactorAuthenticationEnabled ? 'on' : 'off';
    this.verification = new TwoFactorVerification(orbel);
  }

  /** The switch. Gives what went wrong, if anything; it stands as it stood then. */
  async toggle(): Promise<string> {
    // During checkCode and askPassword the switch does nothing; cancel() is the way back from
    // there.
    if (this.step === 'on') this.go('checkCode');
    else if (this.step === 'setUp') this.go('off');
    else if (this.step === 'off') return this.enable();
    return '';
  }

  cancel(): void {
    // Only setUp is reached from off. The steps of switching off are reached from on, and until
    // the password is accepted the second step is still in force.
    this.go(this.step === 'setUp' ? 'off' : 'on');
  }

  async confirmCode(): Promise<string> {
    const { error, errorText } = await this.verification.applyTwoFactorAuthCode();
    if (error) return errorText;
    if (this.step === 'setUp') this.finish(true);
    else this.go('askPassword');
    return '';
  }

  async disableTwoFactorAuthentication(password: string): Promise<string> {
    const { error, errorText } = await askOrbel(this.orbel, {
      command: 'update_user',
      params: { user_info: { password, is_two_factor_authentication_enabled: false } },
      rid: 'DISABLE_TWO_FACTOR_AUTHENTICATION',
    });
    if (error) return errorText;
    this.finish(false);
    return '';
  }

  private async enable(): Promise<string> {
    const { error, errorText, data } = await askOrbel(this.orbel, {
      command: 'enable_two_factor_authentication',
      params: {},
      rid: 'ENABLE_TWO_FACTOR_AUTHENTICATION',
    });
    if (error) return errorText;
    // The secret has to go in with the move, because go() replaces the verification that
    // confirmCode() will use.
    this.go('setUp', readSecret(asText(asMap(data.details).QRCodeOrigin)));
    return '';
  }

  private finish(isEnabled: boolean): void {
    // The constructor takes its first step from the user model, so the model has to learn of the
    // change too.
    this.user.applyPatch({ is_two_factor_authentication_enabled: isEnabled });
    this.go(isEnabled ? 'on' : 'off');
  }

  private go(step: TwoFactorStep, secret = ''): void {
    this.step = step;
    this.verification = new TwoFactorVerification(this.orbel, secret);
    this.notifyListeners();
  }
}

locator.register(
  TwoFactorAuthSettingsProvider,
  () => new TwoFactorAuthSettingsProvider(OrbelSocket, locator.get(UserProvider)),
);
