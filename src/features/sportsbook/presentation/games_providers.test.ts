/*
 * Tests the providers behind the lists of games: live ones, those of a league, the prematch menu,
 * today's and the recommended ones. They run against a `ScriptedOrbel`, which records requests and
 * lets a case decide what comes back: `feed` and `answer` reply to a request, `push` sends a later
 * change and `reconnect` starts a new session. The cases let 100 ms pass before they look for a
 * pushed change. Time is faked and begins at noon on 3 March 2027, so windows that end at midnight
 * can be checked to the second.
 */
import type { UserEvent } from '@/account/login/login_events';
import { Subject } from '@/core/subject';
import { secondsSinceEpoch } from '@/values/dates';
import 'fake-indexeddb/auto';
import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import type { JsonMap } from '@/core/json';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { person } from '@/core/player';
import { HiveService } from '@/core/storage/hive_service';
import { Store } from '@/core/storage/store';
import type { LeagueProps } from '../domain/league_props';
import { SportOrderingHelper } from '../domain/sport_ordering_helper';
import { RecommendedSportProvider } from './highlights/recommended_sport_provider';
import { type LiveGamesOptions, LiveGamesProvider } from './live_games_provider';
import { PrematchGamesProvider } from './prematch_games_provider';
import { PrematchLeagueProvider } from './prematch_league_provider';
import { BasicTodayBetsProvider } from './today/basic_today_bets_provider';

/**
 * The ordering helper gets a visitor who stays one: no case sends an event through this subject.
 */
const visitor = { isLoggedIn: false, events: new Subject<UserEvent>() };

/**
 * Builds the tree of sports from ids and numbers of games. The id is also the order, so the lowest
 * one stands first. A count of `null` puts `null` in place of the sport, which in a pushed change
 * takes it away: `sports({ 3: null })` ends sport 3.
 */
const sports = (counts: Record<number, number | null>) => ({
  sport: Object.fromEntries(
    Object.entries(counts).map(([id, game]) => [
      id,
      game === null ? null : { id: Number(id), order: Number(id), game },
    ]),
  ),
});
const games = (sportId: number, ...ids: number[]) => ({
  sport: { [sportId]: { id: sportId, game: Object.fromEntries(ids.map((id) => [id, { id }])) } },
});
/**
 * The conditions of the latest request of that name. Despite the cast this is undefined when there
 * was none.
 */
const where = (orbel: ScriptedOrbel, name: string) => orbel.asked(name).at(-1)?.params.where as JsonMap;

/**
 * Helpers such as `live` read this variable when they are called, so a case can put a second
 * connection here and go on with that.
 */
let orbel: ScriptedOrbel;
const ids = (provider: { games: readonly { id: number }[] }) => provider.games.map(({ id }) => id);

beforeAll(() => HiveService.init());
beforeEach(() => {
  // The provider stores which sport stood first. Left in place, it would decide what the next case
  // asks for in advance.
  Store.delete('player.first_live_sport');
  vi.useFakeTimers({ now: new Date(2027, 2, 3, 12) });
  orbel = new ScriptedOrbel();
});
afterEach(() => vi.useRealTimers());

describe('live games', () => {
  const live = (options?: LiveGamesOptions) =>
    new LiveGamesProvider(orbel, new SportOrderingHelper(orbel, visitor), options);

  it('shows the first sport, and the games of whichever the player selects', () => {
    const provider = live();
    expect(provider.status).toBe('loading');
    orbel.feed('GET_LIVE_SPORTS', sports({ 3: 7, 1: 4 }));
    // The counts of both sports make 7 + 4 = 11. The status is still `loading`, as the games of
    // sport 1 are not here yet.
    expect([provider.selectedSportId, provider.totalGamesCount, provider.status]).toEqual([1, 11, 'loading']);
    orbel.feed('SUBS_LIVE_GAMES', games(1, 5, 6));
    expect([provider.status, ...ids(provider)]).toEqual(['loaded', 5, 6]);

    provider.changeSport(3);
    expect([provider.status, ...ids(provider)]).toEqual(['loading']);
    // A late change for sport 1 must not get into the list of sport 3.
    orbel.push('SUBS_LIVE_GAMES', games(1, 9));
    // Without this wait the list would be empty merely because the change had not been applied
    // yet.
    vi.advanceTimersByTime(100);
    expect(ids(provider)).toEqual([]);
    // An empty answer is an answer, too: the games are loaded, and there are none.
    orbel.feed('SUBS_LIVE_GAMES', {});
    expect([provider.status, ...ids(provider)]).toEqual(['loaded']);
    // Only one subscription for games is left; that of sport 1 was given up with the change of
    // sport.
    expect([...orbel.held.values()]).toEqual(['GET_LIVE_SPORTS', 'SUBS_LIVE_GAMES']);
  });

  it('asks for the games of the sport that stood first last time beside the sports', () => {
    live();
    // This leaves sport 3 in the store for the provider created next.
    orbel.feed('GET_LIVE_SPORTS', sports({ 3: 7 }));
    // A new connection has no requests yet, so the one found below comes from the second provider.
    orbel = new ScriptedOrbel();
    const provider = live();
    expect(where(orbel, 'SUBS_LIVE_GAMES')).toMatchObject({ sport: { id: 3 } });
    // That sport has ended since.
    orbel.feed('SUBS_LIVE_GAMES', {});
    // While the sports are unknown, an empty list for the remembered sport proves nothing, so the
    // provider goes on loading.
    expect(provider.status).toBe('loading');
    orbel.feed('GET_LIVE_SPORTS', sports({ 1: 4 }));
    expect([provider.selectedSportId, provider.status]).toEqual([1, 'loading']);
    expect(where(orbel, 'SUBS_LIVE_GAMES')).toMatchObject({ sport: { id: 1 } });
  });

  // After the title come the sports that are fed, the sport selected in the end and the games
  // shown then. The store is empty here, so sport 1 is what is asked for in advance.
  it.each<[string, JsonMap, number | undefined, number[]]>([
    ['shows football, asked for beside the sports, where it is the first', sports({ 1: 4, 3: 7 }), 1, [5]],
    [
      'shows another first sport, and nothing of football before',
      { sport: { 1: { id: 1, order: 2, game: 4 }, 3: { id: 3, order: 1, game: 7 } } },
      3,
      [],
    ],
    ['shows another first sport where football is not played', sports({ 3: 7 }), 3, []],
    ['shows nothing where no sport is played', {}, undefined, []],
  ])('%s', (_, tree, selected, shown) => {
    const provider = live();
    orbel.feed('SUBS_LIVE_GAMES', games(1, 5));
    // The games are here already, but stay hidden until the sports confirm that theirs is the
    // first.
    expect([provider.selectedSportId, provider.status, ...ids(provider)]).toEqual([undefined, 'loading']);
    orbel.feed('GET_LIVE_SPORTS', tree);
    expect([provider.selectedSportId, ...ids(provider)]).toEqual([selected, ...shown]);
    // The early subscription survives only if the guess was right. For sport 3 a new request is on
    // its way, but not yet answered and so not held.
    expect([...orbel.held.values()].includes('SUBS_LIVE_GAMES')).toBe(selected === 1);
    // A wrong guess costs a second request. A right one needs no other, nor does a day without
    // sports.
    expect(orbel.asked('SUBS_LIVE_GAMES')).toHaveLength(selected === 3 ? 2 : 1);
  });

  it('asks for football again where that was refused before the sports were here', () => {
    const provider = live();
    // The refusal comes before the sports, so it is not shown as an error. The second request goes
    // out once sport 1 proves to be the first.
    orbel.answer('SUBS_LIVE_GAMES', {}, 3);
    expect(provider.status).toBe('loading');
    orbel.feed('GET_LIVE_SPORTS', sports({ 1: 4 }));
    expect([provider.status, orbel.asked('SUBS_LIVE_GAMES').length]).toEqual(['loading', 2]);
  });

  it('moves to the first sport when the selected one ends', () => {
    const provider = live();
    orbel.feed('GET_LIVE_SPORTS', sports({ 1: 4, 3: 7 }));
    provider.changeSport(3);
    // The change names only sport 3. Sport 1 stays as it was fed and becomes the selection.
    orbel.push('GET_LIVE_SPORTS', sports({ 3: null }));
    vi.advanceTimersByTime(100);
    expect(provider.selectedSportId).toBe(1);
    expect(where(orbel, 'SUBS_LIVE_GAMES')).toMatchObject({ sport: { id: 1 } });
  });

  it('keeps selection and games through a reconnect', () => {
    const provider = live();
    orbel.feed('GET_LIVE_SPORTS', sports({ 1: 4, 3: 7 }));
    provider.changeSport(3);
    orbel.feed('SUBS_LIVE_GAMES', games(3, 5));
    // Kept to be compared by identity: an equal answer after the reconnect must give the very same
    // array, not a new one with equal games.
    const { sections } = provider;
    orbel.reconnect();
    // Nothing has been fed in the new session yet, so this is what was kept from the old one.
    expect([provider.selectedSportId, provider.status, ...ids(provider)]).toEqual([3, 'loaded', 5]);
    orbel.feed('GET_LIVE_SPORTS', sports({ 1: 4, 3: 7 }));
    orbel.feed('SUBS_LIVE_GAMES', games(3, 5));
    expect(provider.sections).toBe(sections);
    orbel.push('SUBS_LIVE_GAMES', games(3, 6));
    vi.advanceTimersByTime(100);
    expect(ids(provider)).toEqual([5, 6]);
  });

  it('asks again for what is shown but was refused after a reconnect', () => {
    const provider = live();
    orbel.feed('GET_LIVE_SPORTS', sports({ 1: 4 }));
    orbel.feed('SUBS_LIVE_GAMES', games(1, 5));
    orbel.reconnect();
    orbel.answer('SUBS_LIVE_GAMES', {}, 3);
    // The refusal does not turn into an error as long as there are games to show.
    expect([provider.status, ...ids(provider)]).toEqual(['loaded', 5]);
    vi.advanceTimersByTime(10_000);
    // The three requests are the first one, that of the reconnect and the one made again after the
    // refusal.
    expect(orbel.asked('SUBS_LIVE_GAMES')).toHaveLength(3);
  });

  it('locks the prices of the lost session until the new ones are here', () => {
    const provider = live();
    // Gives undefined if the game is gone, which would fail the checks for true and for false
    // alike.
    const isLocked = () => provider.game(5)?.isBlocked;
    orbel.feed('GET_LIVE_SPORTS', sports({ 1: 4 }));
    orbel.feed('SUBS_LIVE_GAMES', games(1, 5));
    orbel.reconnect();
    vi.advanceTimersByTime(1_000);
    expect(isLocked()).toBe(true);
    orbel.feed('SUBS_LIVE_GAMES', games(1, 5));
    expect(isLocked()).toBe(false);
    // This time the new games arrive at once. The second that passes afterwards shows that no lock
    // follows late.
    orbel.reconnect();
    orbel.feed('SUBS_LIVE_GAMES', games(1, 5));
    vi.advanceTimersByTime(1_000);
    expect(isLocked()).toBe(false);
  });

  it('says that it could not load, tries again, and waits for a sport when none is played', () => {
    const provider = live();
    orbel.answer('GET_LIVE_SPORTS', {}, 3);
    expect(provider.status).toBe('error');
    provider.retry();
    expect(provider.status).toBe('loading');
    // No sports is not an error. The subscription stays open, so a sport that begins later is
    // selected without another request by the player.
    orbel.feed('GET_LIVE_SPORTS', {});
    expect([provider.status, provider.games]).toEqual(['loaded', []]);
    orbel.push('GET_LIVE_SPORTS', sports({ 1: 1 }));
    vi.advanceTimersByTime(100);
    expect(provider.selectedSportId).toBe(1);
  });
});

describe('the games of a league page', () => {
  // A competition with a window of 10,800 seconds, which is 3 hours. The cases replace only the
  // fields they are about.
  const league: LeagueProps = {
    name: '',
    sport: '',
    region: '',
    regionAlias: '',
    leaguePageType: 'sport',
    subGames: 'prematch',
    id: 4,
    sportId: 1,
    regionId: 2,
    seconds: 10_800,
  };

  // The conditions are only a part of the request. An id of 0 sets no condition at its level, and
  // 0 seconds leave the window without an end.
  it.each<[string, Partial<LeagueProps>, JsonMap]>([
    [
      'coming ones of a competition',
      {},
      {
        competition: { id: 4 },
        region: { id: 2 },
        sport: { '@and': [{ type: { '@ne': 1 } }, { id: 1 }] },
        game: { start_ts: { '@now': { '@gte': 0, '@lt': 10_800 } } },
      },
    ],
    [
      'coming ones of a region, at any time',
      { id: 0, seconds: 0 },
      { competition: {}, game: { start_ts: { '@now': { '@gte': 0 } } } },
    ],
    ['all of a region', { id: 0, subGames: 'all' }, { competition: {}, region: { id: 2 }, sport: { id: 1 } }],
    [
      'all of a competition, wherever it lies',
      { subGames: 'competition', sportId: 0 },
      { competition: { id: 4 }, sport: {} },
    ],
  ])('asks for %s, and for the same after a reconnect', (_, props, conditions) => {
    const provider = new PrematchGamesProvider(orbel);
    provider.open({ ...league, ...props });
    orbel.feed('SUBS_PREMATCH_GAMES', games(1, 5));
    // Kept whole, so that the request after the reconnect can be compared in full and not only in
    // the conditions listed.
    const asked = where(orbel, 'SUBS_PREMATCH_GAMES');
    expect(asked).toMatchObject(conditions);
    orbel.reconnect();
    expect(orbel.asked('SUBS_PREMATCH_GAMES')).toHaveLength(2);
    expect(where(orbel, 'SUBS_PREMATCH_GAMES')).toEqual(asked);
    provider.dispose();
    // Disposing must give up what the provider had subscribed to.
    expect(orbel.held.size).toBe(0);
  });

  it('end with the day where only those of today are wanted, however long the page is open', () => {
    vi.setSystemTime(new Date(2027, 2, 3, 23));
    const provider = new PrematchGamesProvider(orbel);
    // An empty listener is enough for the provider to count as heard, as it would on an open page.
    provider.addListener(() => {});
    provider.open({ ...league, seconds: 'today' });
    orbel.feed('SUBS_PREMATCH_GAMES', games(1, 5));
    // It is now 23:30, with 1,800 seconds left of the day. The window ends one second earlier, at
    // 1,799, to keep out a game at midnight.
    vi.advanceTimersByTime(30 * 60_000);
    expect(where(orbel, 'SUBS_PREMATCH_GAMES')).toMatchObject({
      game: { start_ts: { '@now': { '@lt': 1_799 } } },
    });
    provider.dispose();
  });
});

describe('the prematch menu', () => {
  // One sport, one region and one competition; the number of games given here is what the tab
  // shows as its count.
  const menu = (games: number) => ({
    sport: { 1: { id: 1, region: { 2: { id: 2, competition: { 4: { id: 4, game: games } } } } } },
  });
  // The start times that the menu asked for last; a request must have been sent before.
  const window = () => (where(orbel, 'SUBS_PREMATCH_SPORTS').game as JsonMap).start_ts;
  const create = () => new PrematchLeagueProvider(orbel, new SportOrderingHelper(orbel, visitor));
  // Fails with the name when there is no such filter. Upper and lower case make no difference, as
  // `all` and `HIGHLIGHTS` below show.
  const choose = (provider: PrematchLeagueProvider, name: string) =>
    provider.filterTimeChangeSelected(provider.findFilterTime(name) ?? expect.fail(name));

  it('asks for nothing while the highlights are selected', () => {
    const provider = create();
    expect([provider.selectedFilterTime.name, provider.status]).toEqual(['Highlights', 'loaded']);
    choose(provider, 'all');
    orbel.feed('SUBS_PREMATCH_SPORTS', menu(3));
    choose(provider, 'HIGHLIGHTS');
    orbel.reconnect();
    // The only request is the one for `all`. The reconnect adds none, as the highlights are
    // selected again by then.
    expect(orbel.asked('SUBS_PREMATCH_SPORTS')).toHaveLength(1);
  });

  it('keeps the menu in sight while another time loads, and says when it has no games', () => {
    const provider = create();
    choose(provider, 'All');
    orbel.feed('SUBS_PREMATCH_SPORTS', menu(3));
    expect(provider.tabs).toMatchObject([{ sportId: 1, gamesCount: 3 }]);
    orbel.push('SUBS_PREMATCH_SPORTS', menu(8));
    vi.advanceTimersByTime(100);
    expect(provider.tabs).toMatchObject([{ sportId: 1, gamesCount: 8 }]);
    choose(provider, '3 hours');
    // The one item is from the former time. `isChanging` tells that it is about to be replaced,
    // while the status stays `loaded`.
    expect([provider.status, provider.isChanging, provider.items.length]).toEqual(['loaded', true, 1]);
    // Only the answer for the new time empties the menu, and an empty one has a status of its own.
    orbel.feed('SUBS_PREMATCH_SPORTS', {});
    expect([provider.status, provider.items.length]).toEqual(['gameNotFound', 0]);
  });

  it('ends "Today" at midnight, also when asked for again later', () => {
    choose(create(), 'Today');
    // From noon to midnight are 43,200 seconds, so the window ends at 43,199.
    expect(window()).toEqual({ '@now': { '@gte': 0, '@lt': 12 * 3600 - 1 } });
    vi.setSystemTime(new Date(2027, 2, 3, 23));
    orbel.reconnect();
    // The window is worked out again for the new session and not repeated: at 23:00 there are
    // 3,600 seconds left, less one.
    expect(window()).toEqual({ '@now': { '@gte': 0, '@lt': 3599 } });
  });

  it('begins "Today" anew with the day', () => {
    vi.setSystemTime(new Date(2027, 2, 3, 23, 55, 30));
    const provider = create();
    let leave = provider.addListener(() => {});
    choose(provider, 'Today');
    orbel.feed('SUBS_PREMATCH_SPORTS', {});
    // 4.55 minutes lead to 3 seconds past midnight. The full day in the window below shows that
    // the request was made at midnight itself.
    vi.advanceTimersByTime(4.55 * 60_000);
    expect(window()).toEqual({ '@now': { '@gte': 0, '@lt': 86_400 - 1 } });

    // A player who was elsewhere at midnight finds the new day, and is asked for it once.
    for (const minutes of [0.5, 20]) {
      orbel.feed('SUBS_PREMATCH_SPORTS', {});
      // The player leaves 15 seconds before midnight. In the first round they are back at
      // 00:00:15, in the second at 00:19:45.
      vi.setSystemTime(new Date(2027, 2, 4, 23, 59, 45));
      leave();
      // Counted after the player has left, so that the absence and the return together may add
      // just one request.
      const { length } = orbel.asked('SUBS_PREMATCH_SPORTS');
      vi.advanceTimersByTime(minutes * 60_000);
      leave = provider.addListener(() => {});
      expect(orbel.asked('SUBS_PREMATCH_SPORTS')).toHaveLength(length + 1);
    }
  });
});

describe("today's games", () => {
  // Hours beyond the day run on into the next one: `at(25)` is 01:00 on 4 March.
  const at = (hour: number) => secondsSinceEpoch(new Date(2027, 2, 3, hour));

  it('are the first of each sport, and none of tomorrow', () => {
    // The seconds that are left of the day are rounded: a game at midnight counted half of the time.
    vi.setSystemTime(new Date(2027, 2, 3, 12, 0, 0, 300));
    // The second argument is the most games that are shown of a sport.
    const provider = new BasicTodayBetsProvider(orbel, 2);
    const starts = { 1: 13, 2: 14, 3: 15, 4: 25 };
    const game = Object.fromEntries(
      Object.entries(starts).map(([id, hour]) => [id, { id: Number(id), start_ts: at(hour) }]),
    );
    orbel.feed('SUBS_TODAY_GAMES', {
      sport: { 1: { id: 1, game }, 3: { id: 3, game: { 9: { id: 9, start_ts: at(24) } } } },
    });
    // Game 4 begins at 01:00 tomorrow and drops out. Of the three that are left, the limit keeps
    // the first two.
    expect(ids(provider)).toEqual([1, 2]);
    // Sport 3 has only a game at midnight, which belongs to tomorrow, so it gets no tab.
    expect(provider.tabs).toMatchObject([{ sportId: 1, gamesCount: 2 }]);
    // In the last hour of the day the games of the next one count, too.
    vi.setSystemTime(new Date(2027, 2, 3, 23, 5));
    // The change of sport sorts the games by the new time without another answer: at 23:05 the
    // game at midnight counts.
    provider.changeSport(3);
    expect(ids(provider)).toEqual([9]);
  });

  // Each row has the hour, the minute, the seconds the window reaches ahead and the requests sent
  // after one more minute. At 22:30 these are the 90 minutes to midnight, 5,400 seconds; at 23:10
  // the 50 minutes left and a whole day.
  it.each([
    [22, 30, 5_400, 1],
    // Only the step into the last hour asks again.
    [22, 59, 3_660, 2],
    [23, 10, 3_000 + 86_400, 1],
  ])('at %i:%i reach %i seconds ahead', (hour, minute, seconds, requests) => {
    vi.setSystemTime(new Date(2027, 2, 3, hour, minute));
    const provider = new BasicTodayBetsProvider(orbel);
    expect(where(orbel, 'SUBS_TODAY_GAMES')).toMatchObject({
      game: { '@and': [{ start_ts: { '@now': { '@lt': seconds } } }] },
    });
    orbel.feed('SUBS_TODAY_GAMES', {});
    // This takes 22:59 to 23:00, and leaves the other two on the side of 23:00 where they were.
    vi.advanceTimersByTime(60_000);
    expect(orbel.asked('SUBS_TODAY_GAMES')).toHaveLength(requests);
    provider.dispose();
  });
});

// Two requests follow each other here: the first brings the ids of the suggested games, the second
// asks for the games with these ids.
it('asks what to suggest anew when a visitor logs in, with the former games in sight until then', async () => {
  const orbel = new ScriptedOrbel();
  const provider = new RecommendedSportProvider(orbel, { limit: 5, suggestedBets: true });
  orbel.answer('get_suggested_bets', { data: [{ game: 1 }] });
  // The ids are not handled in the same step as their answer, so the request for the games has to
  // be waited for.
  await vi.waitFor(() =>
    expect(where(orbel, 'GET_SUGGESTED_BETS_GAMES')).toMatchObject({ game: { id: { '@in': [1] } } }),
  );
  orbel.feed('GET_SUGGESTED_BETS_GAMES', {
    sport: { 1: { id: 1, game: { 1: { id: 1, market: { 1: { id: 1, event: { 1: { id: 1 } } } } } } } },
  });
  // Another person counts as a login, and the provider asks again at once.
  person.value = '7';
  expect(orbel.asked('get_suggested_bets')).toHaveLength(2);
  // The second question is still unanswered, so the game shown is the one from before the login.
  expect(provider.allGames.map(({ id }) => id)).toEqual([1]);
  provider.dispose();
  // Set back because other code shares this value, and only after the disposal, so that the
  // provider does not take it for another change of person.
  person.value = '';
});
