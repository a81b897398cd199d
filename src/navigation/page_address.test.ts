/*
 * Checks that a page's arguments pass through `toAddress` and back only as whole numbers or a
 * tab's word.
 */
import { expect, it } from 'vitest';
import { fromAddress, toAddress } from './page_address';

it.each([
  ['LeaguePage', { id: 101, name: 'Premier Division', sportId: 1, seconds: 'today' }, ['id'], { id: 101 }],
  ['TournamentsPage', { product: 2, page: undefined }, [], { product: 2 }],
  ['InformationPage', { slug: 'terms', pageId: 7 }, ['slug|pageId'], { pageId: 7 }],
  ['WalletsPage', { page: 'deposit' }, [], { page: 'deposit' }],
  // Pages without an address: that of a whole region, one with a text alone, one that was opened with a text.
  ['LeaguePage', { id: 0, name: '', regionId: 4 }, ['id'], null],
  ['InformationPage', { slug: 'terms' }, ['slug|pageId'], null],
  ['JackpotsPage', { jackpot: 'external 7' }, [], null],
  ['WalletsPage', { page: '//evil.example' }, [], null],
])('%s with %j has an address by what it needs', (name, args, needs, carried) => {
  // The empty address doesn't match the pattern in `fromAddress`, so rows without an address give
  // null.
  const address = toAddress(name, args, needs);
  expect(fromAddress(address)).toEqual(carried && { name, args: carried });
  if (!carried) expect(address).toBe('');
});

it('takes no number in the place of a text or a list', () => {
  // `periods` isn't a name for numbers, so its 5 is dropped; `chosen` is one, so its 1 stays.
  const { args } = fromAddress('#/UpcomingMatchesPage?periods=5&chosen=1') ?? {};
  expect(args).toEqual({ chosen: 1 });
});
