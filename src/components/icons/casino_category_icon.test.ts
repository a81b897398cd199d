/*
 * Compares the results of `casinoCategoryIcon` with each other and not with certain pictures, so a
 * redrawn icon breaks nothing here.
 */
import { expect, it } from 'vitest';
import { casinoCategoryIcon } from './casino_category_icon';

it('knows categories in any spelling, and has one picture for all others', () => {
  expect(casinoCategoryIcon('LiveDealer')).toBe(casinoCategoryIcon('asiangames'));
  expect(casinoCategoryIcon('')).toBe(casinoCategoryIcon('of the partner'));
  expect(casinoCategoryIcon('')).not.toBe(casinoCategoryIcon('new'));
});
