/*
 * Checks that FavoriteCasinoProvider asks again when the language changes during a request, and
 * that the late answer in the former language doesn't stay.
 */
import { expect, it, vi } from 'vitest';
import { Success } from '@/core/http/api_result';
import { LanguageSystem } from '@/core/language/language_system';
import { ChangeNotifier } from '@/core/notifier';
import { CasinoCatalogue } from '@/features/casino/shared/catalogue';
import { readGame } from '@/features/casino/shared/game_model';
import { FavoriteCasinoProvider } from './favorite_casino_provider';
import type { FavoritesProvider } from './favorites_provider';

it('asks for the games anew in another language, and drops an answer in the one before', async () => {
  // Collects the answers instead of giving them, so that both requests are open at once.
  const answers: (() => void)[] = [];
  vi.spyOn(CasinoCatalogue, 'fetchByIds').mockImplementation(
    (ids) =>
      new Promise((resolve) => {
        // Read when the request is made, so that each answer carries the language it was asked in.
        const name = LanguageSystem.getLangCode('long');
        answers.push(() => resolve(new Success(ids.map((id) => readGame({ extearnal_game_id: id, name })))));
      }),
  );
  const favorites = Object.assign(new ChangeNotifier(), { status: 'loaded', casinoGameIds: new Set(['7']) });
  const provider = new FavoriteCasinoProvider(favorites as unknown as FavoritesProvider);
  vi.spyOn(LanguageSystem, 'getLangCode').mockReturnValue('ger');
  // Makes the provider compare the catalogue's address again, by which '7' counts as missing once
  // more.
  favorites.notifyListeners();
  for (const answer of answers) answer();
  await vi.waitFor(() => expect(provider.data?.map(({ name }) => name)).toEqual(['ger']));
});
