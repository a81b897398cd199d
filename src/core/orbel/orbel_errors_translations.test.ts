/*
 * Checks the table from error codes and names to text keys, and the cases in which `errorText`
 * shows another text than the table names.
 */
import { expect, it } from 'vitest';
import { person } from '../player';
import { errorText, OrbelErrorsTranslations } from './orbel_errors_translations';

it('knows every code and name', () => {
  // Counts codes and names together, with the rows for null and "default". A key that occurs twice
  // counts once.
  expect(OrbelErrorsTranslations.table.size).toBe(836);
});

it.each([
  [null, 'ORBEL_ERRORS.DEFAULT'],
  ['default', 'ORBEL_ERRORS.DEFAULT'],
  ['12', 'ORBEL_CODES_ERRORS.INVALID_CREDENTIALS'],
  ['3109', 'ORBEL_ERRORS.LOGIN.SESSION_DURATION_LIMIT_EXCEEDED'],
  ['3044', 'ORBEL_ERRORS.INVALID_PERSONAL_INFO'],
  ['InvalidPersonalInfo', 'ORBEL_ERRORS.INVALID_PERSONAL_INFO'],
  ['IBANCheckServiceError', 'ORBEL_ERRORS.IBAN_CHECK_SERVICE_ERROR'],
  ['2573', 'ORBEL_ERRORS.ADM_NOT_ALLOWED_ACCOUNT_EXCLUDED'],
  ['ClientBetStakeLimitError', 'ORBEL_ERRORS.CLIENT_BET_STAKE_RANGE_LIMIT_ERROR'],
  ['2200', 'ORBEL_ERRORS.CLIENT_BET_STAKE_LIMIT_ERROR'],
  ['4', undefined],
  ['constructor', undefined],
])('%s → %s', (code, key) => {
  // "constructor" must find nothing, as it would on a plain object.
  expect(OrbelErrorsTranslations.get(code)).toBe(key);
});

it('asks only guests to log in', () => {
  const read = () => errorText(OrbelErrorsTranslations.get('2047') ?? '', {});
  expect(read()).toBe('ORBEL_ERRORS.NOT_AUTHORIZED');
  // The login is taken back at the end, because the state is shared with the tests that follow.
  person.value = '7';
  expect(read()).toBe('ORBEL_ERRORS.DEFAULT');
  person.value = '';
});

it('speaks of no security check that players could complete: the client does it by itself', () => {
  const read = (code: string) => errorText(OrbelErrorsTranslations.get(code) ?? '', {});
  // The two codes have different keys in the table, yet end in one text.
  expect(['27', '2457'].map(read)).toEqual(Array(2).fill('ORBEL_CODES_ERRORS.RECAPTCHA_HAS_NOT_VERIFIED'));
});
