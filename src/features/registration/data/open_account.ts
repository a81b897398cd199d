import { UserProvider } from '@/account/user_provider';
import { AppsFlyerBtagService } from '@/core/analytic/apps_flyer_btag_service';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { asId, asMap, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import type { ActOutcome } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OF_PLAYER } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import type { Confirmation } from '@/features/login/shared/confirm_by_code';
import { type RegisteredUser, readRegisteredUser, register } from './registration_repository';

export interface OpenAccount extends RegisteredUser {
  is: 'open';
  /** Whether the player is logged in already: after a lost answer, a login has found the account. */
  isIn: boolean;
}

export type AccountOutcome =
  | OpenAccount
  /** After a lost answer another try finds out first whether the account is there. */
  | Exclude<ActOutcome, { is: 'done' }>;

interface OpenOptions {
  isOneClick?: boolean;
  /** Sends the account with the code that the partner may want. Null if the player has left without giving it. */
  confirm?: (send: (code: Confirmation) => Promise<ActOutcome>) => Promise<ActOutcome | null>;
}

/**
 * Whether nobody knows what has become of an account that was sent. Who reloads the page instead of waiting for the
 * answer would read that their name is taken, and choose another one.
 */
const IS_UNKNOWN = `${OF_PLAYER}sent_account`;

/** Opens accounts, and never the same one twice. */
export class AccountOpener {
  constructor(private readonly orbel: Orbel) {}

  /**
   * Sends the account, and with it the btag, which says who has sent the player. Null if the player has given no
   * code: nothing was sent then.
   */
  async open(data: JsonMap, options: OpenOptions = {}): Promise<AccountOutcome | null> {
    const btag = AppsFlyerBtagService.getStored();
    const outcome = await this.send({ ...(btag && { btag }), ...data }, options);
    if (outcome?.is === 'open') {
      AppsFlyerBtagService.clear();
      TabStore.delete(IS_UNKNOWN);
    }
    if (outcome?.is === 'refused') MainAnalytic.signupFormError(Number(outcome.code) || 0, outcome.text);
    return outcome;
  }

  private async send(
    data: JsonMap,
    { isOneClick = false, confirm = (send) => send({}) }: OpenOptions,
  ): Promise<AccountOutcome | null> {
    const { username, email, phone, password = '' } = data;
    const sent = {
      username: String(username || email || phone || ''),
      password: String(password),
      canLogin: true,
    };
    const wasUnknown = TabStore.get(IS_UNKNOWN, false);
    const found = wasUnknown ? await find(sent) : null;
    if (found) return found;
    const outcome = await confirm(async (code) => {
      TabStore.set(IS_UNKNOWN, true);
      const answer = await register(this.orbel, { ...data, ...code }, { isOneClick });
      TabStore.set(IS_UNKNOWN, answer.is === 'notSent' ? wasUnknown : answer.is === 'unknown');
      return answer;
    });
    if (!outcome) return null;
    if (outcome.is === 'unknown') return (await find(sent)) ?? outcome;
    if (outcome.is !== 'done') return outcome;
    MainAnalytic.signup(asId(asMap(outcome.data.details).uid));
    const user = readRegisteredUser(outcome.data);
    return {
      is: 'open',
      username: user.username || sent.username,
      password: user.password || sent.password,
      canLogin: user.canLogin,
      isIn: false,
    };
  }
}

/** Finds out by a login whether the account is there. It logs nobody out who has come in by another tab meanwhile. */
async function find(sent: RegisteredUser): Promise<OpenAccount | null> {
  const user = locator.get(UserProvider);
  if (user.isLoggedIn) return null;
  const { is } = await user.loginWithPassword(sent.username, sent.password, 'joined');
  return is === 'refused' || is === 'replaced' ? null : { is: 'open', ...sent, isIn: is === 'in' };
}
