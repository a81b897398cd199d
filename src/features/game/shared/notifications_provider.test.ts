// @vitest-environment jsdom
import { beforeEach, expect, it, vi } from 'vitest';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { MainNavigator } from '@/navigation/main_navigator';
import { NotificationsProvider } from './notifications_provider';

/**
 * Logged in from the start, so the provider has a request to send as soon as it is built.
 */
class User extends ChangeNotifier {
  isLoggedIn = true;
}

/**
 * One object serves all the tests. Clearing the mocks doesn't touch `isAllowed`, so `beforeEach`
 * sets it back by hand.
 */
const device = { isAllowed: true, ask: vi.fn(), show: vi.fn(), onChange: vi.fn() };
/**
 * `followed(2, false)` puts an entry in the answer that the provider has to leave out of its set.
 */
const followed = (id: number, is_subscribed = true) => ({
  [id]: { events: [{ event_name: 'MatchFinished', is_subscribed }] },
});
/**
 * In play by default. `fields` is spread last and so overrides what stands above it.
 */
const match = (id: number, fields: object = {}) => ({
  [id]: {
    id,
    team1_name: 'Lions',
    team2_name: 'Bears',
    type: 1,
    is_live: 1,
    ...fields,
  },
});

let orbel: ScriptedOrbel;
let provider: NotificationsProvider;

beforeEach(async () => {
  vi.restoreAllMocks();
  vi.clearAllMocks();
  // EndedMatches hands the result of `onChange` to `own`, so the mock has to give back a function.
  device.onChange.mockReturnValue(() => {});
  device.isAllowed = true;
  device.ask.mockResolvedValue(true);
  orbel = new ScriptedOrbel();
  provider = new NotificationsProvider(orbel, new User(), device);
  // Match 1 comes as followed and 2 as not followed. Waiting for a set of one means that each test
  // starts with the list loaded.
  orbel.answer('GET_USER_ALL_GAME_NOTIFICATIONS', { details: { ...followed(1), ...followed(2, false) } });
  await vi.waitFor(() => expect(provider.followed.size).toBe(1));
});

it('shows a change at once, and takes it back when it is refused', async () => {
  const showToast = vi.spyOn(MainNavigator, 'showToast').mockReturnValue();
  expect([provider.isSubscribed([1]), provider.isSubscribed([1, 2])]).toEqual([true, false]);
  const change = provider.setGamesNotifications([1, 2], true);
  await vi.waitFor(() => expect(provider.isSubscribed([1, 2])).toBe(true));
  orbel.answer('SET_GAMES_NOTIFICATIONS', {}, 3);
  await change;
  // Match 1 was followed before the change, so taking the change back removes 2 alone.
  expect([...provider.followed]).toEqual([1]);
  expect(showToast).toHaveBeenCalledWith(expect.anything(), { type: 'error' });
});

it('knows what was set here also where the list is refused, and hears of other tabs', async () => {
  vi.spyOn(MainNavigator, 'showToast').mockReturnValue();
  const own = new ScriptedOrbel({ set_games_notifications: {} });
  const refused = new NotificationsProvider(own, new User(), device);
  own.answer('GET_USER_ALL_GAME_NOTIFICATIONS', {}, 3);
  const change = refused.setGamesNotifications([4], true);
  // The first request is the constructor's. The second comes from `change`, which loads once more
  // before it marks anything when there is no list yet.
  await vi.waitFor(() => expect(own.asked('GET_USER_ALL_GAME_NOTIFICATIONS')).toHaveLength(2));
  own.answer('GET_USER_ALL_GAME_NOTIFICATIONS', {}, 3);
  await change;
  // The second load was refused as well, so the mark started from the empty set and 4 stands in it
  // alone.
  expect(refused.isSubscribed([4])).toBe(true);
  // Stands in for a change in another tab. It names no key, as when a whole storage is cleared.
  // The list loaded after it replaces the mark: 4 goes and 5 comes.
  dispatchEvent(new StorageEvent('storage', { storageArea: localStorage }));
  own.answer('GET_USER_ALL_GAME_NOTIFICATIONS', { details: followed(5) });
  await vi.waitFor(() => expect([...refused.followed]).toEqual([5]));
  refused.dispose();
});

it('sends nothing without the player’s leave to show messages', async () => {
  const showAlert = vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
  // The question comes before any marking or sending, so a no ends the call there.
  device.ask.mockResolvedValue(false);
  await provider.setGamesNotifications([2], true);
  expect(showAlert).toHaveBeenCalled();
  expect(orbel.asked('SET_GAMES_NOTIFICATIONS')).toEqual([]);
});

it('watches the matches followed before as soon as messages are allowed, and tells an end that came in its sleep', async () => {
  // Without leave, `follow` keeps the ids but closes the feed, so only the list of followed
  // matches is loaded at first.
  device.isAllowed = false;
  const late = new NotificationsProvider(orbel, new User(), device);
  orbel.answer('GET_USER_ALL_GAME_NOTIFICATIONS', { details: followed(5) });
  await vi.waitFor(() => expect(late.followed.size).toBe(1));
  // Counted beforehand, because the provider from `beforeEach` uses the same orbel and follows
  // match 1 there.
  const asked = orbel.asked('FOLLOWED_GAMES').length;
  device.isAllowed = true;
  // The last listener registered is the one of `late`. Calling it makes EndedMatches follow the
  // ids it has kept.
  device.onChange.mock.lastCall?.[0]();
  expect(orbel.asked('FOLLOWED_GAMES')).toHaveLength(asked + 1);
  orbel.feed('FOLLOWED_GAMES', { game: match(5) });
  // After the reconnect the line answers without any game. Match 5 is still among the last known
  // ones, and that difference is what sets off the telling.
  orbel.reconnect();
  orbel.answer('FOLLOWED_GAMES', { data: {} });
  // The last score that the client has heard is no result, and the result may take a moment.
  vi.useFakeTimers();
  // `fetchResult` tries twice, 30 seconds apart: a refusal, the pause, a second refusal. Only then
  // does the message without a result appear.
  for (const pause of [30_000, 0]) {
    expect(device.show).not.toHaveBeenCalled();
    orbel.answer('MATCH_RESULTS', {}, 3);
    await vi.advanceTimersByTimeAsync(pause);
  }
  // It may go on, where nobody can bet on it.
  expect(device.show.mock.calls[0]?.slice(0, 2)).toEqual(['GAME_VIEW.CLOSED_TITLE', 'Lions – Bears']);
  // The late tries have begun. One more refusal and another 30 seconds lead to the score, which is
  // shown under the same id, `ended_5`, as the first message.
  orbel.answer('MATCH_RESULTS', {}, 3);
  await vi.advanceTimersByTimeAsync(30_000);
  orbel.answer('MATCH_RESULTS', { details: [{ match_id: 5, score: '2:1' }] });
  await vi.advanceTimersByTimeAsync(0);
  expect(device.show.mock.lastCall?.slice(0, 2)).toEqual(['GAME_VIEW.ENDED_TITLE', 'Lions 2:1 Bears']);
  vi.useRealTimers();
  late.dispose();
});

it.each([
  ['in play', { is_live: 1 }],
  ['that began and ended while the phone was asleep', { is_live: 0, start_ts: 1 }],
])('has the device tell the result of a match %s, and of none that was called off', async (_, fields) => {
  // In seconds, 1e10 lies in the year 2286, so match 3 has not begun, while a `start_ts` of 1 is
  // long past.
  const isComing = { is_live: 0, start_ts: 1e10 };
  orbel.feed('FOLLOWED_GAMES', { game: { ...match(1, fields), ...match(3, isComing) } });
  // Null takes a game out of the feed. For match 1 a result is asked for at once; match 3 takes
  // the other branch of `tell`, which waits five seconds and asks for none.
  orbel.push('FOLLOWED_GAMES', { game: { 1: null, 3: null } });
  orbel.answer('MATCH_RESULTS', { details: [{ match_id: 1, score: '2:1' }] });
  await vi.waitFor(() => expect(device.show).toHaveBeenCalledOnce());
  expect(device.show.mock.calls[0]?.slice(0, 2)).toEqual(['GAME_VIEW.ENDED_TITLE', 'Lions 2:1 Bears']);
});

it('follows a match that is put up again under another number, and tells of no end', async () => {
  const match1 = match(1, { team1_id: 3, team2_id: 4, start_ts: 1_000 });
  orbel.feed('FOLLOWED_GAMES', { game: match1 });
  orbel.push('FOLLOWED_GAMES', { game: { 1: null } });
  orbel.answer('MATCH_RESULTS', { details: [{ match_id: 1, score: '1:0' }] });
  // Even with a score at hand, `tell` looks for the match under another number before it shows
  // anything.
  await vi.waitFor(() => expect(orbel.asked('GAME_AGAIN')).toHaveLength(1));
  // The same sides meet once more on that day.
  const games = { ...match(8, { start_ts: 9_000 }), ...match(9, { start_ts: 1_200 }) };
  // Match 9 begins 200 seconds after the first start and match 8 begins 8,000 after it, so 9 is
  // the one expected.
  orbel.answer('GAME_AGAIN', { data: { game: games } });
  await vi.waitFor(() => expect(provider.isSubscribed([9])).toBe(true));
  // The move goes straight to `change`, so it reaches the back-end without a question for leave
  // and without a toast.
  expect(orbel.asked('SET_GAMES_NOTIFICATIONS')[0]?.params).toMatchObject({ game_list: [{ id: 9 }] });
  expect(device.show).not.toHaveBeenCalled();
});

it.each([
  ['that begins', 0],
  ['in play', 1],
])('finds a match %s under another number also minutes later', async (_, is_live) => {
  vi.useFakeTimers();
  // The script below reads this variable at each request, so assigning to it later makes the match
  // turn up.
  let game = {};
  const details = followed(1);
  const own = new ScriptedOrbel({
    GET_USER_ALL_GAME_NOTIFICATIONS: { details },
    SET_GAMES_NOTIFICATIONS: {},
    MATCH_RESULTS: {},
    GAME_AGAIN: () => ({ data: { game } }),
  });
  const late = new NotificationsProvider(own, new User(), device);
  await vi.advanceTimersByTimeAsync(0);
  const sides = { team1_id: 3, team2_id: 4, start_ts: Math.floor(Date.now() / 1000) + 60 };
  own.feed('FOLLOWED_GAMES', { game: match(1, { ...sides, is_live }) });
  own.push('FOLLOWED_GAMES', { game: { 1: null } });
  await vi.advanceTimersByTimeAsync(60_000);
  game = match(9, sides);
  // The match that hasn't begun is sought from second 5 on, every 30 seconds, and found at 65. The
  // one in play is sought at 30, then goes through ten late tries for a result, from 30 to 300,
  // and is sought again at 300. Both fit into the 360 seconds that pass here.
  await vi.advanceTimersByTimeAsync(300_000);
  expect(late.isSubscribed([9])).toBe(true);
  late.dispose();
  vi.useRealTimers();
});

it('says nothing of a match or a race that the line has left out for a moment', async () => {
  vi.useFakeTimers();
  const games = { ...match(1), ...match(2, { sport: { id: 31 } }) };
  orbel.feed('FOLLOWED_GAMES', { game: games });
  orbel.push('FOLLOWED_GAMES', { game: { 1: null, 2: null } });
  orbel.answer('MATCH_RESULTS', { details: [] });
  // Less than the five seconds that the race waits, so it is back in the line before `tell` checks
  // for it.
  await vi.advanceTimersByTimeAsync(4_000);
  orbel.push('FOLLOWED_GAMES', { game: games });
  // With the 4 seconds before, this makes the 30 between the two tries for match 1. The second
  // finds no result either, but the line has the match again and `tell` stops.
  await vi.advanceTimersByTimeAsync(26_000);
  orbel.answer('MATCH_RESULTS', { details: [] });
  await vi.advanceTimersByTimeAsync(0);
  expect(device.show).not.toHaveBeenCalled();
  vi.useRealTimers();
});
