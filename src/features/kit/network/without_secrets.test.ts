/*
 * Checks that text and numbers under telling names are masked at each depth, while the rest of a
 * message or an address stays readable.
 */
import { expect, it } from 'vitest';
import { withoutSecrets, withoutSecretsInQuery } from './without_secrets';

it('shows no secret, however deep it lies', () => {
  const login = { username: 'ann', password: 'p', more: [{ auth_token: 't', confirmation_code: 123456 }] };
  expect(withoutSecrets(login)).toBe(
    '{"username":"ann","password":"•••","more":[{"auth_token":"•••","confirmation_code":"•••"}]}',
  );
  expect(withoutSecretsInQuery('https://x.example/a?page=1&access_token=t')).toBe(
    'https://x.example/a page=1 access_token=•••',
  );
});
