/*
 * Tests the providers of games and of the prematch menu against a simulated world, with a query
 * engine that answers their requests. The scripted connection subscribes each request to the
 * engine and pushes later changes back under the same `rid`. The tests of the lists and of the
 * menu compare a provider that lived through changes with one that asks anew, so a lost or
 * misapplied change shows as a difference. The faked clock and the world start at the same moment
 * and have to move together, which `pass` sees to.
 */
import type { UserEvent } from '@/account/login/login_events';
import { Subject } from '@/core/subject';
import 'fake-indexeddb/auto';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { asMap } from '@/core/json';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { HiveService } from '@/core/storage/hive_service';
import { MAIN_MARKETS } from '@/line/line_query';
import type { MarketModel } from '@/line/market_model';
import { MarketType } from '@/line/market_type';
import type { SportType } from '@/line/sport_model';
import { createQueryEngine } from '../../../../sandbox/line/query';
import { createWorld, type World } from '../../../../sandbox/line/world';
import type { LeagueProps } from '../domain/league_props';
import { SportOrderingHelper } from '../domain/sport_ordering_helper';
import type { GamesProvider } from '../shared/games_provider';
import { RecommendedSportProvider } from './highlights/recommended_sport_provider';
import { LiveGamesProvider } from './live_games_provider';
import { PrematchGamesProvider } from './prematch_games_provider';
import { PrematchHighlightsProvider } from './prematch_highlights_provider';
import { PrematchLeagueProvider } from './prematch_league_provider';
import { BasicTodayBetsProvider } from './today/basic_today_bets_provider';

const visitor = { isLoggedIn: false, events: new Subject<UserEvent>() };

/**
 * Local noon, so that the ten minutes of `passAWhile` stay within one day. Months count from 0, so
 * the 2 is March.
 */
const NOW = new Date(2027, 2, 3, 12).getTime();
/**
 * Needs at least one character that isn't white space, so an empty name fails.
 */
const NAMED = expect.stringMatching(/\S/);

let world: World;
let orbel: ScriptedOrbel;
const ordering = () => new SportOrderingHelper(orbel, visitor);

beforeAll(() => HiveService.init());
// The world is built anew for each test, because tests move its time and change its games.
beforeEach(() => {
  vi.useFakeTimers({ now: NOW });
  world = createWorld({ seed: 6, sports: 14, live: 25, coming: 200, markets: [3, 6], now: NOW });
  const engine = createQueryEngine(world);
  orbel = new ScriptedOrbel({
    get: ({ params, rid = '' }) => {
      const { data } = engine.subscribe(params, (changes) => orbel.push(rid, changes));
      return { subid: orbel.hold(rid), data };
    },
  });
});
afterEach(() => vi.useRealTimers());

/**
 * The world moves first, so that the timers advanced afterwards can deliver what it changed. The
 * async form also lets promises settle between timers.
 */
const pass = async (ms: number) => {
  world.advance(ms);
  await vi.advanceTimersByTimeAsync(ms);
};

/**
 * 60 steps of 10 seconds make ten minutes, with changes arriving in many small rounds instead of a
 * single one.
 */
const passAWhile = async () => {
  for (let step = 0; step < 60; step++) await pass(10_000);
};

async function newMenu(type?: SportType): Promise<PrematchLeagueProvider> {
  const menu = new PrematchLeagueProvider(orbel, ordering(), type);
  // Without a filter named 'All' the test fails here, and not later over a menu that was narrowed
  // by time.
  menu.filterTimeChangeSelected(menu.findFilterTime('All') ?? expect.fail());
  await pass(100);
  return menu;
}

async function firstLeague(): Promise<LeagueProps> {
  const menu = await newMenu();
  const [sport] = menu.items;
  const region = sport?.regionsList[0];
  const competition = region?.competitions.at(-1);
  // Stops with a clear message, where an incomplete competition would only lead to a puzzling
  // comparison later.
  if (!sport || !region || !competition) throw new Error('The menu is empty');
  return {
    id: competition.id,
    name: competition.name,
    sport: sport.name,
    sportId: sport.id,
    region: region.name,
    regionAlias: region.alias,
    regionId: region.id,
    seconds: 0,
    leaguePageType: 'sport',
    subGames: 'prematch',
  };
}

/** The games without the marks of risen and fallen prices, which pass. */
const shown = (provider: GamesProvider) =>
  provider.games.map(({ id }) =>
    JSON.parse(JSON.stringify(provider.game(id), (key, value) => (key === 'status' ? undefined : value))),
  );

// The cases bring functions, not providers: `orbel` exists only after `beforeEach`, and the test
// creates a second provider when time has passed.
it.each<[string, () => Promise<GamesProvider>]>([
  ['live', async () => new LiveGamesProvider(orbel, ordering())],
  [
    'live e-sport',
    async () => new LiveGamesProvider(orbel, ordering(), { sportType: 'eSport', gameLimit: 3 }),
  ],
  ['promoted', async () => new PrematchHighlightsProvider(orbel)],
  ["today's", async () => new BasicTodayBetsProvider(orbel)],
  [
    'competition',
    async () => {
      const provider = new PrematchGamesProvider(orbel);
      // Replaces the 0 of `firstLeague` with a week, 604,800 seconds.
      provider.open({ ...(await firstLeague()), seconds: 7 * 86_400 });
      return provider;
    },
  ],
])('%s games are found, and stay as a new request would find them', async (_, create) => {
  const provider = await create();
  await pass(100);
  expect(provider.status).toBe('loaded');
  const cards = shown(provider);
  // An empty list fails here too, since undefined matches no object. Without this, two lists that
  // never had a game would pass as equal.
  expect(cards[0]).toMatchObject({
    team1Name: NAMED,
    leagueName: NAMED,
    regionName: NAMED,
    regionAlias: NAMED,
  });
  expect(cards.flatMap(({ market }) => market)[0]).toMatchObject({
    displayKey: 'WINNER',
    events: expect.anything(),
  });

  await passAWhile();
  // Asks only now and gets the present state in one answer, while `provider` came to it through
  // ten minutes of changes.
  const fresh = await create();
  await pass(100);
  expect(shown(provider)).toEqual(shown(fresh));
  expect(provider.sections).toEqual(fresh.sections);
});

it('recommended games show the market that the player chose', async () => {
  const provider = new RecommendedSportProvider(orbel, { limit: 20 }, MAIN_MARKETS);
  await pass(100);
  // No time passes between the choice and the reading, so the switch has to work with the markets
  // that are already here.
  provider.headMarket.marketChanged(MarketType.total);
  const keys = shown(provider).flatMap(({ market }) =>
    market.map(({ displayKey }: MarketModel) => displayKey),
  );
  // A list without markets fails as well, because an empty set differs from this one.
  expect(new Set(keys)).toEqual(new Set(['TOTALS']));
});

it('asks for more recommended games only while there may be any', async () => {
  const matches = [...world.games.values()].filter(({ data }) => data.sport_alias === 'Soccer');
  // All marks go first, so that the matches marked next are the only promoted games.
  for (const { data } of world.games.values()) data.promoted = false;
  for (const { data } of matches.slice(0, 5)) data.promoted = true;
  const provider = new RecommendedSportProvider(orbel, { limit: 3 });
  for (let i = 0; i < 3; i++) {
    await pass(100);
    provider.showMore();
  }
  const limits = orbel
    .asked('GET_RECOMMENDED_GAMES')
    .map(({ params }) => asMap(asMap(params.where).game)['@limit']);
  // Three games fill the first limit of 3, so `showMore` raises it to 6. That brings only the five
  // there are, and as 5 is less than 6 the other two calls ask for nothing.
  expect(limits).toEqual([3, 6]);
});

it.each(['sport', 'eSport'] as const)(
  'the prematch menu (%s) counts the games that are left',
  async (type) => {
    const menu = await newMenu(type);
    expect(menu.tabs[0]).toMatchObject({ sportName: NAMED, gamesCount: expect.any(Number) });
    await passAWhile();
    // The old menu, counted on through the changes, has to equal one that has just been asked for.
    expect(menu.items).toEqual((await newMenu(type)).items);
  },
);
