/*
 * Builds the requests that read and set limits, without sending them. Each is a plain object with
 * a command, its parameters and a `rid`; for bets and losses the product becomes part of the
 * command's name.
 */
import type { OrbelRequest } from '@/core/orbel/queries';
import type { FormData } from '@/forms/engine/form_element';

/** The product whose bets or losses are limited. */
export type BalanceType = 'sport' | 'casino';

export const getUserDepositLimits = (): OrbelRequest => ({
  command: 'user_limits',
  params: { type: 'deposit' },
  rid: 'GET_USER_DEPOSIT_LIMIT',
});

/** By the fields of the form, the back-end's numbers of the periods. */
const PERIOD_TYPES = { max_day_deposit: 2, max_week_deposit: 3, max_month_deposit: 4 };

/** A period that the form doesn't have stays as it is. */
export const setUserDepositLimits = (data: FormData): OrbelRequest => ({
  command: 'set_user_limits',
  params: {
    type: 'deposit',
    limits: Object.entries(PERIOD_TYPES).flatMap(([name, period_type]) =>
      data[name] === undefined ? [] : [{ deposit_limit: String(data[name]), period_type, period: 1 }],
    ),
  },
  rid: 'SET_USER_DEPOSIT_LIMIT',
});

export const getClientBetLimit = (product: BalanceType): OrbelRequest => ({
  command: `get_client_${product}_bet_limit`,
  params: {},
  rid: `GET_CLIENT_${product.toUpperCase()}_BET_LIMIT`,
});

/**
 * The form's data goes out unchanged, so the names of its fields have to be those the command
 * takes.
 */
export const setClientBalanceBetLimit = (product: BalanceType, data: FormData): OrbelRequest => ({
  command: `set_client_${product}_bet_limit`,
  params: data,
  rid: `SET_CLIENT_${product.toUpperCase()}_BET_LIMIT`,
});

export const getClientLossLimit = (product: BalanceType): OrbelRequest => ({
  command: `get_${product}_loss_limit`,
  params: {},
  rid: `get_${product}_loss_limit`,
});

/**
 * Only the three named fields are passed on, as text. A field that is undefined is left out, but
 * an empty one is sent as an empty string: `{ daily_loss: 5 }` becomes `{ daily_loss: '5' }`.
 */
export const setClientBalanceLossLimit = (product: BalanceType, data: FormData): OrbelRequest => ({
  command: `set_${product}_loss_limit`,
  params: Object.fromEntries(
    ['daily_loss', 'weekly_loss', 'monthly_loss'].flatMap((name) =>
      data[name] === undefined ? [] : [[name, String(data[name])]],
    ),
  ),
  rid: `SET_CLIENT_${product.toUpperCase()}_LOSS_LIMIT`,
});
