/*
 * Feeds raw back-end messages to `handlingError` and checks whether each counts as an error, and
 * with which text and code. The expected texts are the keys themselves. The table of keys is
 * loaded first, since the classification looks up its codes and names there.
 */
import { beforeAll, expect, it } from 'vitest';
import { SessionUserData } from '../session/session_user_data';
import { loadErrorKeys } from './error_keys';
import { handlingError } from './orbel_answer';

// Without the loaded table a known code would fall back to the default text, and the rows below
// couldn't tell one error from another.
beforeAll(loadErrorKeys);

/**
 * The top-level code is 0 unless `rest` overrides it, so that only `data` decides. `rest` is
 * spread last: even `code: undefined` replaces the 0.
 */
const classify = (data: unknown, rest = {}) => {
  const { error, errorText, errorCode } = handlingError({ code: 0, rid: 'R', data, ...rest });
  return error ? [errorText, errorCode] : 'fine';
};

it.each([
  [{ result: 0 }, 'fine'],
  [{ result: '0' }, 'fine'],
  [{ result: 'OK' }, 'fine'],
  [{ result: [] }, 'fine'],
  [{ result: '' }, 'fine'],
  [{ 77: { game: {} } }, 'fine'],
  [[1, 2], 'fine'],
  [{ result: -2001 }, ['ORBEL_ERRORS.ARGUMENT_ERROR', '2001']],
  [{ result: '-2001' }, ['ORBEL_ERRORS.ARGUMENT_ERROR', '2001']],
  [{ result: 'ClientNotFound' }, ['ORBEL_ERRORS.CLIENT_NOT_FOUND', '1001']],
  // The support has to know which error a player speaks of that has no text.
  [{ result: -4711 }, ['ORBEL_ERRORS.DEFAULT (4711)', '4711']],
  [{ result: 'something else' }, ['ORBEL_ERRORS.DEFAULT', 'something else']],
  [{ result: 'ClientBetStakeLimitError' }, ['ORBEL_ERRORS.DEFAULT', 'ClientBetStakeLimitError']],
  [{ result: 'Fail' }, ['ORBEL_ERRORS.DEFAULT', 'null']],
  [{ status: 12 }, ['ORBEL_CODES_ERRORS.INVALID_CREDENTIALS', '12']],
  [{ status: '1' }, 'fine'],
  [{ details: { error: 'x', error_code: 1002 } }, ['ORBEL_ERRORS.INVALID_USERNAME_PASSWORD', '1002']],
  [{ status: 'error', message: 'Own words' }, ['Own words', 'null']],
  [{ status: 'error', message: 'InternalError' }, ['ORBEL_ERRORS.INTERNAL_ERROR', '1000']],
  [{ status: 'error', message: 5 }, ['ORBEL_ERRORS.DEFAULT', 'null']],
  [{ status: 'error', message: '' }, ['ORBEL_ERRORS.DEFAULT', 'null']],
  [
    { HasError: true, StatusCode: 'UserBlocked', Data: { ErrorData: 3 } },
    ['ORBEL_ERRORS.USER_BLOCKED', '1003'],
  ],
  [
    { HasError: true, StatusCode: 'ClientBetStakeLimitError', Data: { ErrorData: 3 } },
    ['ORBEL_ERRORS.DEFAULT', 'ClientBetStakeLimitError'],
  ],
  [{ result: { HasError: true, ErrorId: 2033 } }, ['ORBEL_ERRORS.MARKET_SUSPENDED', '2033']],
  // Other back-ends write flags as numbers, also where there is no error.
  [{ HasError: 1, StatusCode: 'UserBlocked' }, ['ORBEL_ERRORS.USER_BLOCKED', '1003']],
  [{ result: { HasError: 1, ErrorId: 2033 } }, ['ORBEL_ERRORS.MARKET_SUSPENDED', '2033']],
  [{ HasError: 0, result: { HasError: 'false' }, details: { error: 0 } }, 'fine'],
  [{ details: { error: [] } }, 'fine'],
])('reads %j as %j', (data, expected) => {
  // A code loses its minus sign, and a known name becomes its number: "ClientNotFound" is expected
  // as 1001. A name without a number stays as it is, and "null" stands for no code at all.
  expect(classify(data)).toEqual(expected);
});

it('takes the top-level code only where the data tells nothing', () => {
  // Empty data yields no finding, so code 12 is used. With `result` 2033 there is one already, and
  // 12 is ignored. A missing code isn't zero, so it counts as an error without a code.
  expect(classify({}, { code: 12 })).toEqual(['ORBEL_CODES_ERRORS.INVALID_CREDENTIALS', '12']);
  expect(classify({ result: 2033 }, { code: 12 })).toEqual(['ORBEL_ERRORS.MARKET_SUSPENDED', '2033']);
  expect(classify({}, { code: '0' })).toBe('fine');
  expect(classify({}, { code: undefined })).toEqual(['ORBEL_ERRORS.DEFAULT', 'null']);
});

it('gives every message an answer under its own rid', () => {
  // The rid becomes a text, and data that is no object is wrapped, so that readers can rely on a
  // map.
  expect(handlingError({ code: 0, rid: 17, data: null })).toMatchObject({ rid: '17', data: { data: null } });
  expect(handlingError({ code: 0, data: {} }).rid).toBe('0');
});

it('names the limits of a stake in the currency of the session', () => {
  // The limits are written as money, which needs a currency. With both limits present the text of
  // the range is chosen instead of the default.
  SessionUserData.currency = 'EUR';
  const limits = { MinAllowedBetStake: 1, MaxAllowedBetStake: 100 };
  const answer = { HasError: true, StatusCode: 'ClientBetStakeLimitError', Data: { ErrorData: limits } };
  expect(classify(answer)).toEqual([
    'ORBEL_ERRORS.CLIENT_BET_STAKE_RANGE_LIMIT_ERROR',
    'ClientBetStakeLimitError',
  ]);
});
