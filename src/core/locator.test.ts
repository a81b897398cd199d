import { expect, it, vi } from 'vitest';
import { locator } from './locator';

class Broken {}
class Sound {}

it('starts what has to run from the start, also beside something that fails', () => {
  const logged = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const build = vi.fn(() => new Sound());
  const fail = () => {
    throw new Error('stored by another version');
  };
  locator.register(Broken, fail, { eager: true });
  locator.register(Sound, build, { eager: true });
  locator.startEager();
  expect(locator.get(Sound)).toBe(locator.get(Sound));
  expect(build).toHaveBeenCalledOnce();
  expect(logged).toHaveBeenCalledOnce();
});
