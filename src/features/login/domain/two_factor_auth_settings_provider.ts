import { isInRecord } from '@/account/player_details';
import { UserProvider } from '@/account/user_provider';
import { asMap, asText, type JsonMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { onChangeOf } from '@/core/on_change_of';
import { type ActOutcome, act } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { OF_PLAYER } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import { readSecret, TwoFactorVerification } from './two_factor_verification';

/** Switching the second step on takes the code of a new app; switching it off takes a code, and then the password. */
export type TwoFactorStep = 'off' | 'setUp' | 'on' | 'checkCode' | 'askPassword';

/**
 * Whether a reload finds the set-up under way: the player enters the key in another app, and phones end a page
 * meanwhile. The key itself is stored nowhere. Whoever has it only needs to give the code.
 */
const SETTING_UP = `${OF_PLAYER}two_factor_set_up`;

/** Here it speaks of the partner. The back-end's own text would lead players to this very switch. */
const NOT_ENABLED = '2513';

/** Whether a login has a second step, and the way to switch it on and off. */
export class TwoFactorAuthSettingsProvider extends ChangeNotifier {
  step: TwoFactorStep;
  /** The code of the step under way. */
  verification: TwoFactorVerification;

  constructor(
    private readonly orbel: Orbel,
    private readonly user: Pick<UserProvider, 'userModel' | 'applyPatch' | 'addListener'>,
  ) {
    super();
    this.step = this.inForce === 'off' && TabStore.get(SETTING_UP, false) ? 'setUp' : this.inForce;
    this.own(() => TabStore.delete(SETTING_UP));
    this.verification = new TwoFactorVerification(orbel);
    // The player's record may come after the page, and another device or a late answer may change it.
    const inForce = () => this.inForce;
    this.own(onChangeOf(user, inForce, (step) => this.go(step)));
  }

  /** Whether the player's record is there, which says whether the second step is on. */
  get isKnown(): boolean {
    return this.user.userModel.id !== '';
  }

  /**
   * The player has tapped the switch. Gives the outcome if the back-end was asked for a secret: without one, the
   * switch stays as it was.
   */
  async toggle(): Promise<ActOutcome | undefined> {
    if (this.step === 'on') this.go('checkCode');
    else if (this.step === 'setUp') this.cancel();
    else if (this.step === 'off' && this.isKnown) return this.askForSecret();
  }

  cancel(): void {
    this.go(this.inForce);
  }

  async confirmCode(): Promise<ActOutcome> {
    const { step } = this;
    const look = () => isInRecord(this.orbel, { is_two_factor_authentication_enabled: true });
    const outcome = await this.verification.applyTwoFactorAuthCode(step === 'setUp' ? { look } : {});
    if (outcome.is !== 'done') return outcome;
    // Also if the player has cancelled meanwhile: from now on each login asks for a code.
    if (step === 'setUp') this.finish(true);
    else if (this.step === step) this.go('askPassword');
    return outcome;
  }

  async disableTwoFactorAuthentication(password: string, code: JsonMap = {}): Promise<ActOutcome> {
    const change = { is_two_factor_authentication_enabled: false };
    const request = {
      command: 'update_user',
      params: { user_info: { password, ...change, ...code } },
      rid: 'DISABLE_TWO_FACTOR_AUTHENTICATION',
    };
    const outcome = await act(this.orbel, request, { look: () => isInRecord(this.orbel, change) });
    if (outcome.is === 'done') this.finish(false);
    return outcome;
  }

  /** Begins to switch the second step on. Called again if no secret has come. */
  async askForSecret(): Promise<ActOutcome> {
    const outcome = await act(this.orbel, {
      command: 'enable_two_factor_authentication',
      params: {},
      rid: 'ENABLE_TWO_FACTOR_AUTHENTICATION',
    });
    if (outcome.is === 'done') {
      this.go('setUp', readSecret(asText(asMap(outcome.data.details).QRCodeOrigin)));
    }
    return outcome.is === 'refused' && outcome.code === NOT_ENABLED
      ? { ...outcome, text: tr('ORBEL_ERRORS.NOT_ALLOWED') }
      : outcome;
  }

  private get inForce(): 'on' | 'off' {
    return this.user.userModel.isTwoFactorAuthenticationEnabled ? 'on' : 'off';
  }

  private finish(isEnabled: boolean): void {
    this.user.applyPatch({ is_two_factor_authentication_enabled: isEnabled });
    this.go(isEnabled ? 'on' : 'off');
  }

  private go(step: TwoFactorStep, secret = ''): void {
    this.step = step;
    // A player who has left the page before the key came begins anew.
    if (step === 'setUp' && !this.isDisposed) TabStore.set(SETTING_UP, true);
    else TabStore.delete(SETTING_UP);
    this.verification = new TwoFactorVerification(this.orbel, secret);
    this.notifyListeners();
  }
}

locator.register(
  TwoFactorAuthSettingsProvider,
  () => new TwoFactorAuthSettingsProvider(OrbelSocket, locator.get(UserProvider)),
  'page',
);
