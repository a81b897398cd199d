import { UserProvider } from '@/account/user_provider';
import type { JsonMap } from '@/core/json';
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

  async open(data: JsonMap, options?: { isOneClick: boolean }): Promise<AccountOutcome> {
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
  return is !== 'refused';
}
