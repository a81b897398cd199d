import { idText } from '@/account/user_model';
import { UserProvider } from '@/account/user_provider';
import { AppsFlyerBtagService } from '@/core/analytic/apps_flyer_btag_service';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { asMap, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import type { ActOutcome } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { type RegisteredUser, readRegisteredUser, register } from './registration_repository';

export type AccountOutcome =
  | ({ is: 'open' } & RegisteredUser)
  /** After a lost answer another try finds out first whether the account is there. */
  | Exclude<ActOutcome, { is: 'done' }>;

/** Opens accounts, and never the same one twice. */
export class AccountOpener {
  private isUnknown = false;

  constructor(private readonly orbel: Orbel) {}

  /** With it goes who has sent the player, once. */
  async open(data: JsonMap, options?: { isOneClick: boolean }): Promise<AccountOutcome> {
    const btag = AppsFlyerBtagService.getStored();
    const outcome = await this.send({ ...(btag && { btag }), ...data }, options);
    if (outcome.is === 'open') AppsFlyerBtagService.clear();
    if (outcome.is === 'refused') MainAnalytic.signupFormError(Number(outcome.code) || 0, outcome.text);
    return outcome;
  }

  private async send(data: JsonMap, options?: { isOneClick: boolean }): Promise<AccountOutcome> {
    const { username, email, phone, password = '' } = data;
    const sent = {
      username: String(username || email || phone || ''),
      password: String(password),
      canLogin: true,
    };
    if (this.isUnknown && (await isThere(sent))) return { is: 'open', ...sent };
    const outcome = await register(this.orbel, data, options);
    this.isUnknown = outcome.is === 'unknown';
    if (this.isUnknown && (await isThere(sent))) return { is: 'open', ...sent };
    if (outcome.is !== 'done') return outcome;
    MainAnalytic.signup(idText(asMap(outcome.data.details).uid));
    const user = readRegisteredUser(outcome.data);
    return {
      is: 'open',
      username: user.username || sent.username,
      password: user.password || sent.password,
      canLogin: user.canLogin,
    };
  }
}

/** A login with its password proves an account. */
async function isThere({ username, password }: RegisteredUser): Promise<boolean> {
  const { is } = await locator.get(UserProvider).loginWithPassword(username, password);
  return is !== 'refused' && is !== 'replaced';
}
