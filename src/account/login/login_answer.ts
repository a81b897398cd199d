import { anInt, asId, asText, type JsonMap } from '@/core/json';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import { now } from '@/core/time/now';
import type { Login } from './kept_login';
import type { LogoutReason } from './login_events';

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

/** What the back-end says of a token that is no longer good, whatever was asked for. */
const TOKEN_GONE = '28 1002 1006 2047 2058 2060 3004'.split(' ');
/** What else it says of one that it is to restore a login with. */
const LOGIN_GONE = [...TOKEN_GONE, ...'12 1001 2000 2091 2092'.split(' ')];

/** What it says of a player who may not log in at all, by the reason. */
const KEPT_OUT = {
  exclusion: ['2008', '2428', '2573'],
  register: ['2467', '2564', '3050'],
  timeOver: ['3109'],
  place: ['30', '2496', '2498'],
  barred: '1003 1004 2009 2061 2413 2569 2570 2571 2572 ClientRestrictedForActionLogin'.split(' '),
} satisfies Partial<Record<LogoutReason, string[]>>;
export type KeptOut = keyof typeof KEPT_OUT;

export const whyKeptOut = (code: string): KeptOut | undefined =>
  (Object.keys(KEPT_OUT) as KeptOut[]).find((reason) => KEPT_OUT[reason].includes(code));

/** All other codes speak of the back-end's own troubles, which pass: a player must not be logged out by them. */
export const endsLogin = (code: string): boolean =>
  LOGIN_GONE.includes(code) || whyKeptOut(code) !== undefined;

/** What refuses a login by these refuses bets or streams by them, too, and means nothing more there. */
const OF_ALL_KINDS = [...KEPT_OUT.place, '2413'];

/**
 * Whether an answer leaves it open if the player is still logged in. It can also speak of a wrong password, or of an
 * exclusion from bets alone. A back-end that was started anew may have forgotten who is in the session.
 */
export const doubtsLogin = (code: string): boolean =>
  TOKEN_GONE.includes(code) || (whyKeptOut(code) !== undefined && !OF_ALL_KINDS.includes(code));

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

export const isEnded = (answer: CustomOrbelAnswer): boolean => {
  const outcome = readOutcome(answer);
  return outcome.is === 'refused' && endsLogin(outcome.code);
};

/** The back-end has neither taken nor refused the login: it is busy, or nothing came back. */
export const isUndecided = (answer: CustomOrbelAnswer): boolean =>
  readOutcome(answer).is === 'refused' && !isEnded(answer);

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
