// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { clearAddress, takeFromAddress } from './address_login';

it('takes a login out of the address, and gives it away once', () => {
  // `lang` is none of the names to take, so it has to stay, as do the page behind the hash and the
  // state of the history entry.
  history.replaceState({ depth: 1 }, '', '/?lang=de&AuthToken=secret&UserId=7#/LeaguePage');
  clearAddress();
  expect([location.search, location.hash, history.state]).toEqual(['?lang=de', '#/LeaguePage', { depth: 1 }]);
  expect([takeFromAddress('AuthToken'), takeFromAddress('AuthToken')]).toEqual(['secret', undefined]);
  expect(takeFromAddress('UserId')).toBe('7');
});

it('finds who has sent the player also behind the name of a page', () => {
  history.replaceState(null, '', '/#/LivePage?btag=12');
  clearAddress();
  // `btag` was the whole query behind the page, so the question mark goes with it.
  expect([takeFromAddress('btag'), location.hash]).toEqual(['12', '#/LivePage']);
});

it('leaves no login behind the name of a page either', () => {
  history.replaceState(null, '', '/#/Game?gameId=7&AuthToken=secret&UserId=7');
  clearAddress();
  // `gameId` belongs to the page and stays, while the login beside it is cut out.
  expect([takeFromAddress('AuthToken'), location.hash]).toEqual(['secret', '#/Game?gameId=7']);
});
