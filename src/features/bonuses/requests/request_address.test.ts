/*
 * Checks how `fillAddress` puts a player's details into the path and the query of an address.
 */
import { expect, it } from 'vitest';
import { fillAddress } from './request_address';

const anna = { id: '7', username: 'anna b', record: { first_name: 'Anna', email: 'a@b.example', age: 40 } };

// `user_id=` is filled because of its key, even without braces. `{toString}` gives nothing, since
// only the record's own fields count, not inherited ones.
it.each([
  ['https://p.example/ask/{username}/form', 'https://p.example/ask/anna%20b/form'],
  ['https://p.example/ask?user_id=&site=4', 'https://p.example/ask?user_id=7&site=4'],
  ['https://p.example/{uid}?currency={x}&code={first_name}', 'https://p.example/7?currency=EUR&code=Anna'],
  ['https://p.example/?code={email}&code={toString}', 'https://p.example/?code=a%40b.example&code='],
  // These addresses have nothing to fill in.
  ['https://p.example/a%20b?q=%20x&lang=en', 'https://p.example/a%20b?q=%20x&lang=en'],
  ['nowhere', 'nowhere'],
])('fills %s', (address, filled) => expect(fillAddress(address, anna, 'EUR')).toBe(filled));
