/*
 * Follows the groups of games from the partner's answer through the subscription to what is shown,
 * then finds a group again for its own page. Time is faked throughout, because the renewal of the
 * groups waits for a pause.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { asMap } from '@/core/json';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { NationalEventsGroupProvider, NationalEventsProvider } from './national_events_provider';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const games = (...ids: number[]) => ({
  sport: { 1: { id: 1, game: Object.fromEntries(ids.map((id) => [id, { id }])) } },
});

it('shows the games of each readable group in its order, without those that are gone', async () => {
  // The group without a name is dropped along with its match 9, and so is the unreadable 'x'.
  const details = [
    { Name: 'Home', Matches: [3, 1] },
    { Matches: [9] },
    { Name: 'Away', Matches: [2, 3, 'x'] },
  ];
  const orbel = new ScriptedOrbel({ get_coupons: { details } });
  const national = new NationalEventsProvider(orbel);
  const shown = () =>
    national.nationalEvents.map(({ name, matches }) => [
      name,
      ...national.getMatches(matches).map(({ id }) => id),
    ]);
  await vi.advanceTimersByTimeAsync(0);
  // Match 3 stands in two groups but is asked for once.
  expect(asMap(orbel.asked('SUBS_GAMES_LIST')[0]?.params.where).game).toEqual({ id: { '@in': [3, 1, 2] } });
  orbel.feed('SUBS_GAMES_LIST', games(1, 2, 3));
  expect(shown()).toEqual([
    ['Home', 3, 1],
    ['Away', 2, 3],
  ]);

  // A null takes game 3 out of the feed; both groups lose it, though their lists of ids still name
  // it.
  orbel.push('SUBS_GAMES_LIST', { sport: { 1: { game: { 3: null } } } });
  await vi.advanceTimersByTimeAsync(100);
  expect(shown()).toEqual([
    ['Home', 1],
    ['Away', 2],
  ]);
  // One game fewer does not renew the groups at once, only after the pause.
  expect(orbel.asked('get_coupons')).toHaveLength(1);
  // Changes the very array that the script answers with, so the next `get_coupons` brings match 5.
  details[2] = { Name: 'Away', Matches: [2, 5] };
  await vi.advanceTimersByTimeAsync(10_000);
  expect(asMap(orbel.asked('SUBS_GAMES_LIST').at(-1)?.params.where).game).toEqual({
    id: { '@in': [3, 1, 2, 5] },
  });

  // The page was opened in another language, and some matches of the group are others now.
  const group = { name: 'Heim', matches: [4, 1] };
  // No group is called 'Heim', so the shared matches decide: Home has 1 in common, Away none.
  // Below, Away has no matches to compare and is found by its name.
  expect(new NationalEventsGroupProvider(orbel, national, group).group.name).toBe('Home');
  expect(
    new NationalEventsGroupProvider(orbel, national, { name: 'Away', matches: [] }).group.matches,
  ).toContain(2);
});
