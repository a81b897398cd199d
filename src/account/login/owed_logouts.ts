import type { Orbel } from '@/core/orbel/orbel_hub';
import { askForChange, askOrbel } from '@/core/orbel/orbel_request';
import { Store } from '@/core/storage/store';
import { logoutQuery, restoreLogin } from '../account_queries';
import { pushToken } from '../push_token';
import type { Tokens } from './kept_login';
import { endsLogin, isUndecided } from './login_answer';

const KEY = 'owed_logouts';
const MOST = 5;

/** By `authToken`: the player's id and the `jweToken`, in one text. */
const readOwed = () => Store.get<{ [authToken: string]: string }>(KEY, {});

function writeOwed(owed: readonly [string, string][]): void {
  if (owed.length) Store.set(KEY, Object.fromEntries(owed.slice(-MOST)));
  else Store.delete(KEY);
}

/**
 * Logins that the player has ended without the back-end having heard of it yet: their tokens would stay good for
 * whoever finds them. Nobody is ever logged in by these.
 */
export const owedLogouts = {
  read: (): Tokens[] =>
    Object.entries(readOwed()).map(([authToken, others]) => {
      const [userId = '', jweToken = ''] = others.split(' ');
      return { userId, authToken, jweToken };
    }),
  add: ({ userId, authToken, jweToken }: Tokens): void =>
    writeOwed([...Object.entries(readOwed()), [authToken, `${userId} ${jweToken}`]]),
  remove: ({ authToken }: Tokens): void =>
    writeOwed(Object.entries(readOwed()).filter(([token]) => token !== authToken)),
};

/**
 * Ends a login at the back-end: now, or as soon as there is a session. True when the back-end refuses, false also when
 * it says nothing.
 */
export async function endLogin(orbel: Orbel, login: Tokens): Promise<boolean> {
  owedLogouts.add(login);
  if (!orbel.inSession) return false;
  const answer = await askOrbel(orbel, logoutQuery(pushToken.read()));
  if (answer.madeUp) return false;
  if (answer.error && !endsLogin(answer.errorCode)) return true;
  owedLogouts.remove(login);
  return false;
}

/**
 * Makes up for an owed logout in a session that knows nobody yet. It is forgotten once the back-end has ended the login,
 * or says that it has ended by itself. False when the session may still be that player's.
 */
export async function makeUpFor(owed: Tokens, session: Orbel): Promise<boolean> {
  const restored = await askForChange(session, restoreLogin(owed));
  if (isUndecided(restored)) return !restored.madeUp;
  if (!restored.error) {
    const { error, errorCode } = await askOrbel(session, logoutQuery());
    if (error && !endsLogin(errorCode)) return false;
  }
  owedLogouts.remove(owed);
  return true;
}
