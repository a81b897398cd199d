/*
 * Checks that a feature's settings are read at once and then refilled in place, so that whoever
 * holds the object sees the values of each later document.
 */
import { expect, it, vi } from 'vitest';
import { Config } from './config';
import { editionSettings } from './feature_settings';
import { flag, group, text } from './settings';

vi.spyOn(console, 'warn').mockImplementation(() => {});

it("reads a feature's settings when it is loaded, and anew with each document", () => {
  Config.updateConfig({ club: { enabled: true, services: { 'the first': { mode: 'night' } } } });
  const own = editionSettings({
    isEnabled: flag('club.enabled'),
    service: group('club.services.*', { mode: text('mode', 'single') }),
  });
  expect(own).toEqual({ isEnabled: true, service: { mode: 'night' } });
  // A text is no object, so the "*" step finds nothing and the whole group falls back to its own
  // defaults: `mode` goes from 'night' back to 'single'.
  Config.updateConfig({ club: { enabled: true, services: 'none' } });
  expect(own).toEqual({ isEnabled: true, service: { mode: 'single' } });
  Config.updateConfig({});
  expect(own.isEnabled).toBe(false);
});
