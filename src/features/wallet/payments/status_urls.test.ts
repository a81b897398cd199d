// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { readStatus } from './status_urls';

it('takes no way back but our own for a word on the payment', () => {
  const read = (query: string) => readStatus(new URLSearchParams(query));
  // Whoever has paid, and then hears that it has failed, pays again.
  expect([read('status=fail'), read('status=approved'), read('order=12')]).toEqual([
    'fail',
    undefined,
    undefined,
  ]);
});
