import { anInt, asId, asText, type JsonMap } from '@/core/json';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import { now } from '@/core/time/now';
import type { Login } from './kept_login';

/** How a login has gone, and what is still owed. */
export type LoginOutcome =
  | { is: 'in' }
  /** Without the code that comes by message nothing has begun: the same request is sent again, with the code. */
  | { is: 'smsCode' }
  | { is: 'secondFactor'; qrCodeOrigin: string }
  | { is: 'newPassword' }
  /** Another login was tried meanwhile: nobody waits for this one any more. */
  | { is: 'replaced' }
  | { is: 'refused'; text: string; code: string; isLost: boolean };

const CODE_WANTED = 2472;
const SECOND_FACTOR = 4;
const NEW_PASSWORD = 3;

/**
 * What the back-end says of a token that is no longer good, or of an account that is closed, blocked or excluded.
 * All other codes speak of its own troubles, which pass: a player must not be logged out by them.
 */
const ENDS_LOGIN = new Set(
  (
    '28 1001 1002 1003 1004 1006 2000 2008 2009 2047 2058 2060 2061 2091 2092 2428 2467 2572 2573 3004 3050 3109 ' +
    'ClientRestrictedForActionLogin'
  ).split(' '),
);

export const endsLogin = (code: string): boolean => ENDS_LOGIN.has(code);

const EXCLUDED = new Set(['2008', '2428', '2467', '2573', '3050']);

/** Whether the player has had themselves shut out: they are told that it holds. */
export const speaksOfExclusion = (code: string): boolean => EXCLUDED.has(code);

export function readOutcome(answer: CustomOrbelAnswer): LoginOutcome {
  const { data, error, errorText, errorCode, madeUp } = answer;
  if (anInt(data.status) === CODE_WANTED) return { is: 'smsCode' };
  // Without an id nobody is logged in, whatever else the answer says.
  if (error || !asId(data.user_id) || !asText(data.auth_token)) {
    return { is: 'refused', text: errorText, code: errorCode, isLost: madeUp !== undefined };
  }
  const owed = anInt(data.authentication_status);
  if (owed === SECOND_FACTOR) {
    return { is: 'secondFactor', qrCodeOrigin: asText(data.qr_code_origin) };
  }
  return owed === NEW_PASSWORD ? { is: 'newPassword' } : { is: 'in' };
}

export const readTokens = (data: JsonMap, isRemembered: boolean): Login => ({
  userId: asId(data.user_id),
  authToken: asText(data.auth_token),
  jweToken: isRemembered ? asText(data.jwe_token) : '',
  isRemembered,
  parentCurrency: '',
  person: asId(data.user_id),
  since: now(),
});

/** Takes over new tokens. The back-end may give both anew, or only one of them. */
export const renewed = (login: Login, { authToken, jweToken }: Login): Login => ({
  ...login,
  authToken: authToken || login.authToken,
  jweToken: jweToken || login.jweToken,
});
