import { expect, it } from 'vitest';
import { isVersionGreaterThan } from './version';

it.each([
  ['2.10.0', '2.9.5', true],
  ['2.5.0', '2.4.9.1', true],
  ['3.0.0', '3.0.0', false],
  ['2.0.0', '2.4.9', false],
  ['2.x.0', '2.4.9', false],
  ['0.0.0', '0.1.0', false],
])('%s is greater than %s: %s', (candidate, installed, isGreater) => {
  expect(isVersionGreaterThan(candidate, installed)).toBe(isGreater);
});
