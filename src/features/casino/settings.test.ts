/*
 * Sets whole CMS maps in the shared `CMSConfig` and checks what the casino settings make of them.
 * The settings follow the map that is set at the moment, so each test sets its own first, and an
 * empty one is put back after it.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { CasinoSettings, isCasinoFunModeEnabled } from './settings';

vi.spyOn(console, 'warn').mockImplementation(() => {});
afterEach(() => CMSConfig.setFromMap({}));

it('reads what partners write in more than one way, and forgets it with the next document', () => {
  // Splitting at the commas gives "12", " 34", "" and "56": trimming and dropping the empty one
  // leaves three. An empty suffix counts as none.
  CMSConfig.setFromMap({ casino: { gamesUrlSuffix: '', randomCasinoGame: { categoryId: '12, 34,,56' } } });
  expect(CasinoSettings).toMatchObject({
    casinoGamesUrlSuffix: 'LaunchGame',
    randomCasinoGameCategoryIds: ['12', '34', '56'],
  });
  CMSConfig.setFromMap({});
  expect(CasinoSettings.randomCasinoGameCategoryIds).toEqual([]);
});

// After the mode come the answers for a guest, a player and a verified player. 7 is no mode, so
// the default, 1, holds; `false` becomes 0.
it.each([
  [0, false, false, false],
  [1, true, true, true],
  [2, false, true, true],
  [3, false, false, true],
  [7, true, true, true],
  [false, false, false, false],
])('offers casino games without money in mode %s', (funModeEnabled, guest, player, verified) => {
  CMSConfig.setFromMap({ casino: { funModeEnabled } });
  const offers = [
    { isLoggedIn: false, isVerified: false },
    { isLoggedIn: true, isVerified: false },
    { isLoggedIn: true, isVerified: true },
  ].map(isCasinoFunModeEnabled);
  expect(offers).toEqual([guest, player, verified]);
});
