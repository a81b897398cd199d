/*
 * Checks that `findWay` finds a link by the digest of its address as written, without its leading
 * slash or as a browser completes it, and finds nothing for others.
 */
import { expect, it } from 'vitest';
import { md5 } from '@/core/session/md5';
import { readPromotion } from '../data/promotions';
import { findWay } from './find_way';

it.each([
  ['/tennis', '/tennis'],
  ['/tennis', 'tennis'],
  ['https://partner.example', 'https://partner.example/'],
])('finds where %s leads under the digest of %s', (written, kept) => {
  const promotion = readPromotion({ deep_links: { [md5(kept)]: { href: { type: 'live' } } } });
  expect(findWay(promotion, written)?.href.type).toBe('live');
  expect(findWay(promotion, '/football')).toBeUndefined();
});
