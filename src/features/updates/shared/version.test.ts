/*
 * Checks the comparison of versions, and the status that `AppUpdateSystem` derives from the
 * edition's versions.
 */
import { expect, it, vi } from 'vitest';
import { editionDocument } from '@/core/config/feature_settings';
import { AppUpdateSystem } from '../domain/app_update_system';
import { isVersionGreaterThan } from './version';

vi.mock('@/platform/newer_version', () => ({ findNewerVersion: async () => ({}) }));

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

// Version 1.0.0 is installed and 2.0.0 is current. A minimum of 2.0.0 is above the installed one,
// so the update is required; 0.5.0 isn't, so it is recommended.
it.each([
  ['2.0.0', 'needUpdate'],
  ['0.5.0', 'recommendUpdate'],
])('where %s is the least version: %s', async (min, status) => {
  editionDocument.value = { versions: { min, current: '2.0.0' } };
  expect(await new AppUpdateSystem('1.0.0').checkVersions()).toBe(status);
});
