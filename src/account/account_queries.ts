import type { JsonMap } from '@/core/json';
import { type OrbelRequest, request } from '@/core/orbel/queries';
import type { Tokens } from './login/kept_login';

/** The data of a login form goes out as it is. */
export const loginQuery = (data: JsonMap) => request('login', 'LOGIN', data);

export const restoreLogin = ({ authToken, userId, jweToken }: Tokens) =>
  jweToken
    ? request('login_encrypted', 'login_encrypted', { jwe_token: jweToken, auth_token: authToken })
    : request('restore_login', 'RESTORE_LOGIN', { auth_token: authToken, user_id: userId });

/**
 * `fcm_token`: this device's address for the player's messages. The next player must not get them. It goes out empty where
 * there is none.
 */
export const logoutQuery = (fcm_token = '') =>
  request('logout', 'LOGOUT', { fcm_token, notification_source: 'android' });

/** Whether an answer is to one of the two above: it speaks of the login that they name, which may be a former one. */
export const isOnNamedLogin = (rid: string): boolean => /^(login_encrypted|RESTORE_LOGIN|LOGOUT)/.test(rid);

export const getUserInfo = (): OrbelRequest =>
  request('get', 'GETUSERINFO', { source: 'user', what: { profile: [] }, subscribe: true });

export const getUserSportOrder = () => request('get_user_sport_order', 'get_user_sport_order');

export const getChildrenBalances = () => request('get_children_balances', 'GET_CHILDREN_BALANCES');

export const createParentSession = () => request('get_parent_session', 'GET_PARENT_SESSION');

export const createChildSession = (currencyId?: string) =>
  request(
    'get_child_session',
    'GET_CHILD_SESSION',
    currencyId === undefined ? {} : { currency_id: currencyId },
  );
