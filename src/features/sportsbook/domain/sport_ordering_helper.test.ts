/*
 * Takes the helper through one login against a scripted back-end: nothing is sent before it, the
 * answer then reorders and renumbers the sports, and a second helper begins with the order that
 * the first one stored. The steps share the store and the navigation values, so they can't be
 * swapped.
 */
import { expect, it, vi } from 'vitest';
import type { UserEvent } from '@/account/login/login_events';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { Subject } from '@/core/subject';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { SportOrderingHelper } from './sport_ordering_helper';

// The helper waits for this before it asks; here it resolves at once, so no price is needed.
vi.mock('@/core/first_price', () => ({ afterFirstPrice: async () => {} }));

const sport = (id: number, order: number, alias = '') => ({ id, order, alias, name: '', gamesCount: 0 });

it('puts sports into the order that the player chose, once there is a player', async () => {
  const orbel = new ScriptedOrbel({
    get_user_sport_order: {
      details: [{ SportId: 3, Order: 1 }, { Order: 9 }, { SportId: 1, order: 2 }],
    },
  });
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const user = { isLoggedIn: false, events: new Subject<UserEvent>() };
  const ordering = new SportOrderingHelper(orbel, user);
  const sports = [sport(1, 1), sport(4, 2, 'Tennis'), sport(5, 2, 'Badminton'), sport(3, 3)];
  // While no order is known, the very same array comes back. The wait below relies on it: another
  // array means that the answer has arrived.
  expect(ordering.applyOrdering(sports)).toBe(sports);
  expect(orbel.sent).toEqual([]);

  user.isLoggedIn = true;
  user.events.next({ type: 'loggedIn', road: 'login' });
  const { liveIndex, prematchIndex } = NavigationValueNotifier;
  NavigationValueNotifier.setValue('liveIndex', { id: 1, isUsual: true });
  NavigationValueNotifier.setValue('prematchIndex', { id: 1 });
  await vi.waitFor(() => expect(ordering.applyOrdering(sports)).not.toBe(sports));
  // Pairs of id and new number. The answer names neither 5 nor 4, and both have order 2, so the
  // alias decides: Badminton before Tennis.
  const own = [
    [3, 1],
    [1, 2],
    [5, 3],
    [4, 4],
  ];
  expect(ordering.applyOrdering(sports).map((entry) => [entry.id, entry.order])).toEqual(own);
  // Only what the player has chosen stays open.
  expect([liveIndex.value, prematchIndex.value]).toEqual([{}, { id: 1 }]);

  // Asked right after it is built, before an answer can come, so the order can only be the stored
  // one.
  const next = new SportOrderingHelper(new ScriptedOrbel(), user);
  expect(next.applyOrdering(sports).map((entry) => [entry.id, entry.order])).toEqual(own);
});
