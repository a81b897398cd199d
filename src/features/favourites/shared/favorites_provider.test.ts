/*
 * Follows the starred match ids through a tap before the list is known, a refused refresh and a
 * refused change. Since a change sends the whole list, what matters is that no stored id drops out
 * of it.
 */
import { expect, it, vi } from 'vitest';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { MainNavigator } from '@/navigation/main_navigator';
import { FavoritesProvider } from './favorites_provider';

class User extends ChangeNotifier {
  isLoggedIn = true;
}

/**
 * Builds an answer from ids: '1' becomes the entry { 1: { id: '1' } }.
 */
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
  // Nothing may go out yet: a list with '2' alone would replace the stored '1'.
  expect(orbel.asked('SET_USER_DATA_PERSONALIZATION')).toEqual([]);
  orbel.answer('GET_USER_DATA_PERSONALIZATION', stored('1'));
  await vi.waitFor(() => expect(ids()).toEqual(['1', '2']));
  expect(orbel.asked('SET_USER_DATA_PERSONALIZATION')[0]?.params.configs).toEqual({
    1: { id: '1' },
    2: { id: '2' },
  });

  orbel.answer('SET_USER_DATA_PERSONALIZATION');
  await tap;

  // The next list is sent whole too: a star that a refused refresh has hidden would be lost with it.
  orbel.reconnect();
  orbel.answer('GET_USER_DATA_PERSONALIZATION', {}, 3);
  await new Promise((done) => setTimeout(done));
  const refused = favorites.onSportMatchFavoriteTap('3');
  // The new star shows before its request has been answered.
  expect(ids()).toEqual(['1', '2', '3']);
  orbel.answer('SET_USER_DATA_PERSONALIZATION', {}, 3);
  await vi.waitFor(() => expect(showToast).toHaveBeenCalledOnce());
  // The refused '3' is gone again, even before the stored list has been fetched anew.
  expect(ids()).toEqual(['1', '2']);
  orbel.answer('GET_USER_DATA_PERSONALIZATION', stored('1'));
  await refused;
  // The stored list has the last word, so '2' goes as well.
  expect(ids()).toEqual(['1']);
});
