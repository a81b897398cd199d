/*
 * Checks that `locator` shares one instance of a client's class, survives a failing start and
 * refuses to share a page's own class.
 */
import { expect, it, vi } from 'vitest';
import { locator } from './locator';

class Broken {}
class Sound {}
class OfPage {}

it('starts what has to run from the start, also beside something that fails', () => {
  const logged = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const build = vi.fn(() => new Sound());
  const fail = () => {
    throw new Error('stored by another version');
  };
  // Entered first, so that `startEager` meets the failure before it comes to `Sound`.
  locator.register(Broken, fail, 'client', { eager: true });
  locator.register(Sound, build, 'client', { eager: true });
  locator.startEager();
  expect(locator.get(Sound)).toBe(locator.get(Sound));
  // Built by `startEager`; both calls of `get` found that instance.
  expect(build).toHaveBeenCalledOnce();
  expect(logged).toHaveBeenCalledOnce();
});

it('shares nothing that is a page’s own', () => {
  locator.register(OfPage, () => new OfPage(), 'page');
  expect(() => locator.get(OfPage)).toThrow('<Provide>');
  expect(locator.create(OfPage)).not.toBe(locator.create(OfPage));
});
