/*
 * Runs `FreeSpinGames` against a scripted `Orbel` and a replaced catalogue, to pin down when it
 * asks again and which game it settles on.
 */
import { expect, it, vi } from 'vitest';
import { Success } from '@/core/http/api_result';
import { LanguageSystem } from '@/core/language/language_system';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { CasinoCatalogue } from '@/features/casino/shared/catalogue';
import { readGame } from '@/features/casino/shared/game_model';
import { getFreeSpinGameIdQuery } from './bonuses_queries';
import { FreeSpinGames } from './free_spin_games';

it('asks for a game once in each language, and keeps the old name meanwhile', async () => {
  // The game's name is the language at the time of asking, so it shows which answer is held.
  const fetch = vi
    .spyOn(CasinoCatalogue, 'fetchByIds')
    .mockImplementation(
      async () => new Success([readGame({ id: 7, name: LanguageSystem.getLangCode('long') })]),
    );
  const { command } = getFreeSpinGameIdQuery(3);
  const games = new FreeSpinGames(new ScriptedOrbel({ [command]: { details: { Result: [7] } } }));
  await games.load(3);
  await games.load(3);
  expect([games.find(3)?.name, fetch.mock.calls.length]).toEqual(['eng', 1]);
  vi.spyOn(LanguageSystem, 'getLangCode').mockReturnValue('ger');
  // Not awaited yet: the old entry stays in place until the new answer replaces it.
  const loading = games.load(3);
  expect(games.find(3)?.name).toBe('eng');
  await loading;
  expect(games.find(3)?.name).toBe('ger');
});

it('finds another game of the same bonus where the first is no longer offered, or says that there is none', async () => {
  let offered = ['8', '9'];
  // Reads `offered` at each call, so the later reassignment takes effect.
  vi.spyOn(CasinoCatalogue, 'fetchByIds').mockImplementation(
    async (ids) => new Success(ids.filter((id) => offered.includes(id)).map((id) => readGame({ id }))),
  );
  const { command } = getFreeSpinGameIdQuery(3);
  const games = new FreeSpinGames(new ScriptedOrbel({ [command]: { details: { Result: [7, 8, 9] } } }));
  await games.load(3);
  // 7 comes first but isn't found, so the first of the found ones, 8, is taken.
  expect([games.find(3)?.externalGameId, games.isOffered(3)]).toEqual(['8', true]);
  offered = [];
  // Another bonus, because `load(3)` would return early with its game known.
  await games.load(4);
  expect([games.find(4), games.isOffered(4)]).toEqual([null, false]);
});
