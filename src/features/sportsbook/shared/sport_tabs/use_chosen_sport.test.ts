// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react';
import { expect, it } from 'vitest';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { useChosenSport } from './use_chosen_sport';

/**
 * The first id is the one that stands in when a wish can't be met, so the order of the arguments
 * matters.
 */
const tabs = (...ids: number[]) =>
  ids.map((sportId) => ({ sportId, sportName: `Sport ${sportId}`, gamesCount: 1, order: 0, showPin: true }));

it('keeps the chosen sport while others come, go and are pinned, and takes wishes from other screens', () => {
  const { result, rerender } = renderHook(([all, shown]) => useChosenSport('prematchIndex', all, shown)[0], {
    initialProps: [tabs(1, 2, 4), tabs(1, 2, 4)] as const,
  });
  // With no usable wish the hook falls back on the first shown tab, and its effect then notes that
  // sport by id.
  expect(result.current).toBe(1);

  // Another sport is pinned and now stands in front.
  rerender([tabs(1, 2, 4), tabs(4, 1, 2)]);
  // The noted id 1 is found wherever it stands, so the new front tab, 4, doesn't take over.
  expect(result.current).toBe(1);

  // An index counts in all tabs, not in those on screen: 1 gives sport 2, though sport 1 is second
  // on screen. The key goes by alias. Nobody has 77, so the first shown tab, 4, stands in.
  for (const [wish, sport] of [
    [{ index: 1 }, 2],
    [{ key: 'Tennis' }, 4],
    [{ id: 2 }, 2],
    [{ id: 77 }, 4],
  ] as const) {
    act(() => NavigationValueNotifier.setValue('prematchIndex', wish));
    expect(result.current, JSON.stringify(wish)).toBe(sport);
  }

  // Another sport stands in for one without games, which is back with its first game.
  rerender([tabs(1, 2), tabs(2, 1)]);
  expect(result.current).toBe(2);
  rerender([tabs(1, 2, 77), tabs(2, 1, 77)]);
  expect(result.current).toBe(77);
});

it('leaves who reads what stands in for another live sport there, though that has games again', () => {
  // The notifier outlives a test, so each one sets its own starting wish.
  act(() => NavigationValueNotifier.setValue('livePageIndex', { id: 4 }));
  const { result, rerender } = renderHook((all) => useChosenSport('livePageIndex', all)[0], {
    initialProps: tabs(1, 2, 4),
  });
  expect(result.current).toBe(4);
  // Without sport 4 the first tab stands in, and since this list has shown 4 before, 1 is noted as
  // the wish. That is why 4 doesn't win when it returns.
  for (const all of [tabs(1, 2), tabs(1, 2, 4)]) {
    rerender(all);
    expect(result.current).toBe(1);
  }
});

it('waits for a live sport that a list has yet to hear of, and leaves other lists what they alone have', () => {
  const start = (...ids: number[]) =>
    renderHook((all) => useChosenSport('livePageIndex', all)[0], { initialProps: tabs(...ids) });
  act(() => NavigationValueNotifier.setValue('livePageIndex', { id: 1 }));
  const [resting, other] = [start(1, 2), start(1, 2, 4)];
  act(() => NavigationValueNotifier.setValue('livePageIndex', { id: 4 }));
  // The resting list shows 1 but must not note it, as it has never shown 4. If it did, the shared
  // wish would change and pull the other list off 4.
  expect([resting.result.current, other.result.current]).toEqual([1, 4]);
  resting.rerender(tabs(1, 2, 4));
  expect(resting.result.current).toBe(4);
});
