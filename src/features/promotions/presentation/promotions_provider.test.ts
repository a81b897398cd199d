// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { PromotionsProvider } from './promotions_provider';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('believes the back-end again once it knows what the player has joined, in whatever order', async () => {
  let joined = ['SPINS'];
  const orbel = new ScriptedOrbel({
    client_opt_in: {},
    get_player_opt_ins: () => ({ details: joined.map((Code) => ({ Code })) }),
  });
  const provider = new PromotionsProvider(orbel, { isLoggedIn: true, addListener: () => () => {} });
  // The scripted list still names SPINS alone after this, yet CLAY has to stay among the codes.
  await provider.setOptIn('CLAY', true);
  expect(provider.optInCodes).toEqual(['SPINS', 'CLAY']);

  const read = async (...codes: string[]) => {
    joined = codes;
    // Adding a listener makes the provider load again, and the returned function removes it at
    // once.
    provider.addListener(() => {})();
    await vi.advanceTimersByTimeAsync(0);
    return provider.optInCodes;
  };
  // Both codes, in another order than the provider's, count as confirmation, so the next answer
  // without CLAY is believed.
  await read('CLAY', 'SPINS');
  // They have left it on another device.
  expect(await read('SPINS')).toEqual(['SPINS']);
  provider.dispose();
});
