// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { JsonMap } from '@/core/json';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { walletChanges } from '@/core/player';
import { readTeams } from './user_personalization';
import { UserPersonalizationProvider } from './user_personalization_provider';

/**
 * Has just what the provider's constructor picks from the user: the login flag, and addListener,
 * which comes from ChangeNotifier.
 */
class User extends ChangeNotifier {
  isLoggedIn = true;
}

const GAMES = 'sportFavoriteGames';
let stored: Record<string, { _id: string; configs: JsonMap }>;
/** The matches that the line has. */
let onLine: JsonMap;
let user: User;
let orbel: ScriptedOrbel;
let kept: UserPersonalizationProvider;

/**
 * Object.keys gives whole-number keys in ascending order, so the lists expected below are sorted
 * whatever the order of adding.
 */
const ids = (configs: unknown) => Object.keys((configs as JsonMap | undefined) ?? {});
const shown = () => ids(kept.state[GAMES]?.configs);
const writes = () => orbel.asked('SET_USER_DATA_PERSONALIZATION').map(({ params }) => params.configs);

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // Another client keeps a note beside the id.
  stored = { [GAMES]: { _id: 'a1', configs: { 1: { id: '1', note: 'derby' } } } };
  onLine = { 1: {}, 2: {}, 3: {}, 9: {} };
  user = new User();
  orbel = new ScriptedOrbel({
    // The name 'new' is not among the known resources: readResources has to drop it before the
    // data is asked for.
    get_user_resources_personalization: () => ({ details: { data: [...Object.keys(stored), 'new'] } }),
    get_user_data_personalization: () => ({ details: { data: stored } }),
    STARRED_ON_LINE: () => ({ data: { game: onLine } }),
  });
  kept = new UserPersonalizationProvider(orbel, user);
});
afterEach(() => kept.dispose());

/**
 * Plays the back-end for one write, counted from 1. The document has to be in `stored` before the
 * answer goes out, so that whatever is read afterwards already has it.
 */
const store = async (write: number) => {
  await vi.waitFor(() => expect(writes()).toHaveLength(write));
  stored[GAMES] = { _id: 'a1', configs: writes()[write - 1] as JsonMap };
  orbel.answer('SET_USER_DATA_PERSONALIZATION');
};

it('adds to what is stored by then, one change after the other, and shows each at once', async () => {
  // Neither call is awaited, so the second change is queued while the first is still on its way.
  const changes = [kept.addSportFavoriteGame('2'), kept.addSportFavoriteGame('3')];
  expect(shown()).toEqual(['1', '2', '3']);
  // Another tab was faster.
  stored[GAMES] = { _id: 'a1', configs: { ...stored[GAMES]?.configs, 9: { id: '9' } } };
  await store(1);
  await store(2);
  expect((await Promise.all(changes)).map(({ is }) => is)).toEqual(['done', 'done']);
  // 2 comes from the first write, 9 from the other tab and 3 from this change. The note beside 1
  // shows that entries are passed on as they were read.
  expect(writes()[1]).toEqual({
    1: { id: '1', note: 'derby' },
    2: { id: '2' },
    3: { id: '3' },
    9: { id: '9' },
  });
  expect(shown()).toEqual(['1', '2', '3', '9']);
});

it('adds to a star that is stored, also where the back-end doesn’t give it yet', async () => {
  for (const [i, id] of ['2', '3'].entries()) {
    // `stored` is left as it is on purpose: reading again would give only 1, yet the second write
    // must still contain 2.
    void kept.addSportFavoriteGame(id);
    await vi.waitFor(() => expect(writes()).toHaveLength(i + 1));
    orbel.answer('SET_USER_DATA_PERSONALIZATION');
  }
  expect(ids(writes()[1])).toEqual(['1', '2', '3']);
});

it('leaves out matches that have ended, and none that the line has left out for some hours', async () => {
  await kept.load();
  const clock = vi.spyOn(Date, 'now').mockReturnValue(0);
  // Stars a match at the given hour, with `game` as the line's answer, and gives the ids that were
  // written. The stars run from 2 without a gap, so star 2 is write 1, star 3 is write 2 and so
  // on.
  const star = async (id: number, hour: number, game: JsonMap) => {
    clock.mockReturnValue(hour * 3_600_000);
    onLine = game;
    void kept.addSportFavoriteGame(String(id));
    await store(id - 1);
    return ids(writes().at(-1));
  };
  // Without the new one, the answer says nothing of the others.
  expect(await star(2, 1, {})).toEqual(['1', '2']);
  // Match 1 is missed for the first time, at hour 20. That is 0 hours away, so it stays.
  expect(await star(3, 20, { 2: {}, 3: {} })).toEqual(['1', '2', '3']);
  // Match 1 is back, which drops its earlier hour. Match 2 is missed from hour 21 on.
  expect(await star(4, 21, { 1: {}, 3: {}, 4: {} })).toEqual(['1', '2', '3', '4']);
  // Match 1 is missed again and counts anew from hour 30. Match 2 has been away for 9 hours.
  expect(await star(5, 30, { 3: {}, 4: {}, 5: {} })).toEqual(['1', '2', '3', '4', '5']);
  // Match 2 has been away for 46 - 21 = 25 hours, over the limit of 24, and leaves. Match 1 has
  // only 46 - 30 = 16 and stays.
  expect(await star(6, 46, { 3: {}, 4: {}, 5: {}, 6: {} })).toEqual(['1', '3', '4', '5', '6']);
  clock.mockRestore();
});

it('takes a change back that is refused, and writes nothing while the list can’t be read', async () => {
  const refused = kept.addSportFavoriteGame('2');
  await vi.waitFor(() => expect(writes()).toHaveLength(1));
  orbel.answer('SET_USER_DATA_PERSONALIZATION', {}, 3);
  expect((await refused).is).toBe('refused');
  // The change leaves the set in a step chained after the promise that the caller awaits, so the
  // list may need a moment longer to go back.
  await vi.waitFor(() => expect(shown()).toEqual(['1']));

  // With null from `look`, write returns before it builds a request, so the count stays at the one
  // write from above.
  vi.spyOn(kept, 'look').mockResolvedValue(null);
  expect((await kept.addSportFavoriteGame('2')).is).toBe('notSent');
  expect(writes()).toHaveLength(1);
});

it('deletes a document with its last entry', async () => {
  const removal = kept.removeSportFavoriteGame('1');
  // Match 1 is the only entry, so the next document would be empty. As it has an id, a delete
  // request is sent in place of an empty write.
  await vi.waitFor(() => expect(orbel.asked('DELETE_USER_RESOURCES_PERSONALIZATION')).toHaveLength(1));
  expect(orbel.sent.at(-1)?.params).toEqual({ _id: 'a1' });
  orbel.answer('DELETE_USER_RESOURCES_PERSONALIZATION');
  expect([(await removal).is, shown()]).toEqual(['done', []]);
});

it('writes nothing into the other account that the player has gone over to', async () => {
  const change = kept.addSportFavoriteGame('2');
  // Runs before the write has begun, because change() queues it behind a promise.
  walletChanges.value++;
  expect((await change).is).toBe('notSent');
  expect(writes()).toEqual([]);
});

it('reads teams however other clients write them', () => {
  // A sport that is no number becomes null, a team number given as text is parsed, and missing
  // names become empty. Entry 13 is no map, so it has no team number and is dropped.
  expect(readTeams({ 12: { SportId: 'x', TeamId: '12' }, 13: 'odd' })).toEqual(
    new Map([['12', { sportId: null, sportName: '', teamId: 12, teamName: '' }]]),
  );
});

it('adds and removes teams, and leaves those alone that came from elsewhere', async () => {
  const team = (id: number) => ({ sportId: 1, sportName: 'Football', teamId: id, teamName: `Team ${id}` });
  stored.sportFavoriteTeams = { _id: 't1', configs: { 5: { TeamId: 5 }, 6: { TeamId: 6 } } };
  await kept.load();
  // Team 7 turns up after the load and is in neither argument of the update, but the write must
  // still carry it.
  stored.sportFavoriteTeams.configs[7] = { TeamId: 7 };
  void kept.updateSportFavoriteTeams(new Map([['8', team(8)]]), ['6']);
  await vi.waitFor(() => expect(writes()).toHaveLength(1));
  expect(writes()[0]).toEqual({
    5: { TeamId: 5 },
    7: { TeamId: 7 },
    8: { SportId: 1, SportName: 'Football', TeamId: 8, TeamName: 'Team 8' },
  });
});
