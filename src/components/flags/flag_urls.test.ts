/*
 * Checks how names and codes of regions become addresses of flags, and which names have none.
 */
import { expect, it } from 'vitest';
import { getFlagFromCountryName as flag, getFlagFromCountryCode } from './flag_urls';

it('finds a flag by the name of its region as it stands', () => {
  expect(flag('Bosnia and Herzegovina')).toMatch(/\/ba\.svg/);
  expect(flag('UAE')).toMatch(/\/ae\.svg/);
  expect(['AE', 'ae'].map(getFlagFromCountryCode)).toEqual([flag('UAE'), flag('UAE')]);
  expect(new Set(['United Kingdom', 'Great Britain', 'Northern Ireland'].map(flag)).size).toBe(1);
  expect(flag('Chinese Taipei')).toBe(flag('_chinese-taipei'));
  expect([flag('Chinese Taipei'), flag('NATO')]).not.toContain(null);
  // Names are matched whole: the space before "Spain" becomes a hyphen, and "-spain" is no key.
  for (const name of ['World', ' Spain', '', "Côte d'Ivoire"]) expect(flag(name), name).toBeNull();
});
