// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { readStatus } from './status_urls';

it('takes no way back but our own for a word on the payment', () => {
  const read = (query: string) => readStatus(new URLSearchParams(query));
  // Whoever has paid, and then hears that it has failed, pays again.
  const ways = ['status=fail', 'status=approved', 'order=12', 'status=success&status=cancelled'];
  expect(ways.map(read)).toEqual(['fail', undefined, undefined, undefined]);
});
