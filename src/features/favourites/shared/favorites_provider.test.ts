import { expect, it, vi } from 'vitest';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { MainNavigator } from '@/navigation/main_navigator';
import { FavoritesProvider } from './favorites_provider';

class User extends ChangeNotifier {
  isLoggedIn = true;
}

const stored = (...ids: string[]) => ({
  details: { data: { sportFavoriteGames: { configs: Object.fromEntries(ids.map((id) => [id, { id }])) } } },
});

it('sends the whole list with a new star, and goes back to the stored one when that is refused', async () => {
  const showToast = vi.spyOn(MainNavigator, 'showToast').mockReturnValue();
  const orbel = new ScriptedOrbel();
  const favorites = new FavoritesProvider(orbel, new User());
  const ids = () => [...favorites.sportGameIds];
  // Tapped before the list is known: what is stored must not be lost.
  const tap = favorites.onSportMatchFavoriteTap('2');
  expect(orbel.asked('SET_USER_DATA_PERSONALIZATION')).toEqual([]);
  orbel.answer('GET_USER_DATA_PERSONALIZATION', stored('1'));
  await vi.waitFor(() => expect(ids()).toEqual(['1', '2']));
  expect(orbel.asked('SET_USER_DATA_PERSONALIZATION')[0]?.params.configs).toEqual({
    1: { id: '1' },
    2: { id: '2' },
  });

  orbel.answer('SET_USER_DATA_PERSONALIZATION', {}, 3);
  await vi.waitFor(() => expect(showToast).toHaveBeenCalledOnce());
  orbel.answer('GET_USER_DATA_PERSONALIZATION', stored('1'));
  await tap;
  expect(ids()).toEqual(['1']);
});
