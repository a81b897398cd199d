/*
 * Gives the reader the shapes that a badge can come in, and compares pairs of type and title.
 */
import { expect, it } from 'vitest';
import { createBadgesList } from './cms_badge_type';

it('reads one badge, several, or none', () => {
  const read = (value: unknown) => createBadgesList(value).map(({ type, title }) => [type, title]);
  expect(read({ class: 'Promo', name: 'hot' })).toEqual([['promo', '']]);
  // 'x' is no map and drops out. 'constructor' becomes the default, because only the table's own
  // keys count as known.
  expect(read([{ name: 'free', title: 7 }, 'x', { class: 'constructor', title: 'Ours' }])).toEqual([
    ['free', '7'],
    ['default', 'Ours'],
  ]);
  for (const nothing of [undefined, null, 3, 'new', {}]) expect(read(nothing)).toEqual([]);
});
