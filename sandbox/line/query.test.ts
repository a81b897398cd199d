/*
 * Checks the query engine from two sides. A tiny line made by hand, with ids and times simple
 * enough to work out, pins down conditions, the form of answers and the exact pushes. Then a
 * random world runs for many steps, while the merged pushes of each checked subscription are
 * compared with an answer made from scratch. In the small line nothing reaches subscribers until a
 * test changes the objects in place and then calls `tell`.
 */
import { describe, expect, it } from 'vitest';
import { deepMergeMap } from '../../src/core/orbel/merge';
import { type Fields, type Game, gameOfMarket, type Line, marketId, selectionId } from './model';
import { createQueryEngine, type Query } from './query';
import { Random } from './random';
import { createWorld } from './world';

/**
 * In seconds, like `start_ts`; the `now` of a line is in milliseconds.
 */
const NOW = 1_800_000_000;

/** Two sports, three games: 1 is live football, 2 starts in an hour, 3 is a coming basketball game. */
function smallLine() {
  const sport = (id: number, name: string, type = 0) => ({
    data: { id, name, alias: name, order: id, type },
  });
  const league = (id: number, name: string, of: ReturnType<typeof sport>) => ({
    data: { id, name, order: id, favorite: id === 10 },
    region: { sport: of, data: { id: id * 100, name: 'Spain', alias: 'spain', order: 1 } },
  });
  // Ids are built from the ids above them: game 2, market 0 is 2000, and its second selection is
  // 200001. `fields` comes last so that a market can replace the default display keys.
  const market = (game: number, index: number, type: string, fields: Fields, prices: number[]) => ({
    open: true,
    data: { id: marketId(game, index), type, display_key: 'WINNER', display_sub_key: 'MATCH', ...fields },
    events: prices.map((price, place) => ({
      id: selectionId(marketId(game, index), place),
      type: `P${place + 1}`,
      name: `W${place + 1}`,
      price,
    })),
  });
  // `fields` may override the defaults, so game 3, which gives no type, stays at type 0.
  const game = (id: number, competition: Game['competition'], seconds: number, fields: Fields): Game => ({
    competition,
    data: { id, start_ts: NOW + seconds, type: 0, is_blocked: 0, ...fields },
    markets: [
      market(id, 0, 'P1P2', { available_for_betbuilder: true }, [1.5, 2.5]),
      market(id, 1, 'OverUnder', { display_key: 'TOTALS', main_order: 2 }, [1.9]),
    ],
  });
  const football = league(10, 'Liga Alta', sport(1, 'Soccer'));
  const basketball = league(20, 'Cup', sport(3, 'Basketball', 1));
  const games = [
    game(1, football, -60, { type: 1, promoted: true, team1_id: 7, team1_name: 'Alba' }),
    game(2, football, 3600, { type: 2, visible_in_prematch: 1, team1_id: 8, team1_name: 'Mar' }),
    game(3, basketball, 7200, { team1_id: 9, team1_name: 'ALBANOVA' }),
  ];
  // Does nothing until `createQueryEngine` registers its listener below. There is room for one
  // listener, so a second engine on the same line would take the place of the first.
  let report = (_: ReadonlyMap<Game, boolean>): void => {};
  const line = {
    now: NOW * 1000,
    games: new Map(games.map((entry) => [entry.data.id, entry])),
    onChange: (listener: typeof report) => {
      report = listener;
    },
  } satisfies Line;
  return {
    line,
    engine: createQueryEngine(line),
    // The flag beside each game says whether more than its markets changed. With false, only feeds
    // that look at markets or selections take notice. Called with no games, it still lets the
    // engine see that time has moved on.
    tell: (...changed: [Game, boolean][]) => report(new Map(changed)),
  };
}

describe('conditions', () => {
  // One engine serves the whole table, because `get` leaves no subscription behind.
  const { engine } = smallLine();
  // Counts from the line's present time, with the upper end left out. Game 2 starts in exactly
  // 3600 seconds, so `within(3600)` misses it and `within(3601)` finds it.
  const within = (seconds: number) => ({ start_ts: { '@now': { '@gte': 0, '@lt': seconds } } });

  it.each<[string, Fields, number[]]>([
    ['none', {}, [1, 2, 3]],
    ['empty ones', { game: {}, sport: {}, competition: { id: {} } }, [1, 2, 3]],
    ['equality', { sport: { id: 1 }, game: { type: 1 } }, [1]],
    ['a flag asked for as a number', { game: { promoted: 1 } }, [1]],
    ['a number asked for as a flag', { game: { visible_in_prematch: true } }, [2]],
    ['@in', { game: { type: { '@in': [0, 2] } } }, [2, 3]],
    ['an empty @in', { game: { id: { '@in': [] } } }, []],
    ['@nin and @ne', { sport: { id: { '@nin': [181] }, type: { '@ne': 1 } } }, [1, 2]],
    [
      '@or beside another key',
      { game: { '@or': [{ type: 1 }, { team1_id: 9 }], promoted: { '@ne': true } } },
      [3],
    ],
    ['@and', { sport: { '@and': [{ type: { '@ne': 1 } }, { id: 3 }] } }, []],
    ['@now', { game: within(3600) }, []],
    ['@now, one second more', { game: within(3601) }, [2]],
    ['@now within @and', { game: { '@and': [within(9000)] } }, [2, 3]],
    ['plain times', { game: { start_ts: { '@gt': NOW - 60, '@lte': NOW + 3600 } } }, [2]],
    [
      '@like in any case and language',
      { game: { team1_name: { '@like': { eng: 'alba', deu: 'x' } } } },
      [1, 3],
    ],
    ['@limit of games: the earliest', { game: { '@limit': 2 } }, [1, 2]],
    ['@limit of sports: the first', { sport: { '@limit': 1 } }, [1, 2]],
    ['alternatives of whole conditions', { '@or': [{ sport: { id: 3 } }, { game: { type: 1 } }] }, [1, 3]],
    ['markets, which never drop a game', { market: { type: 'P1XP2' } }, [1, 2, 3]],
    ['a selection', { event: { id: 200001 } }, [2]],
  ])('%s', (_, where, ids) => {
    const { game } = engine.get({ what: { game: [['id']] }, where }) as { game: object };
    // Number-like keys of an object come in rising order, so this checks which games are found,
    // not the order in which they were chosen.
    expect(Object.keys(game).map(Number)).toEqual(ids);
  });

  it('refuses an operator it does not know', () => {
    expect(() => engine.get({ what: { game: [] }, where: { game: { id: { '@near': 1 } } } })).toThrow(
      '@near',
    );
  });
});

describe('answers', () => {
  const { engine } = smallLine();
  // The totals of the small line have `main_order` 2, so only the P1P2 market passes.
  const mainMarkets = { '@or': [{ type: 'P1P2' }, { display_key: 'TOTALS', main_order: 1 }] };

  // Only the levels asked for appear, nested in the order sport, region, competition, game,
  // market, event. Without a sport level the games stand at the top, and a count takes the place
  // of the map of games. Fields with a `#` are put in an object named after their level, and the
  // unknown field `nothing` adds nothing. A selection condition also trims the markets and
  // selections shown, not just the games.
  it.each<[string, Query, unknown]>([
    [
      'counts under every parent that has games',
      {
        what: { sport: ['name'], region: ['alias'], competition: ['id'], game: '@count' },
        where: { game: { type: { '@in': [1, 2] } } },
      },
      {
        sport: {
          1: {
            name: 'Soccer',
            region: { 1000: { alias: 'spain', competition: { 10: { id: 10, game: 2 } } } },
          },
        },
      },
    ],
    [
      'games under their sport, with fields of their competition and their main markets',
      {
        what: {
          sport: ['id'],
          game: [['id', '#competition:name', '#region:alias', 'nothing']],
          market: ['type'],
          event: ['price'],
        },
        where: { game: { id: 1 }, market: mainMarkets },
      },
      {
        sport: {
          1: {
            id: 1,
            game: {
              1: {
                id: 1,
                competition: { name: 'Liga Alta' },
                region: { alias: 'spain' },
                market: { 1000: { type: 'P1P2', event: { 100000: { price: 1.5 }, 100001: { price: 2.5 } } } },
              },
            },
          },
        },
      },
    ],
    [
      'one selection with all that stands above it',
      {
        what: { game: ['id'], market: ['id'], event: ['id', 'price'] },
        where: { game: { id: 2 }, event: { id: 200001 } },
      },
      {
        game: { 2: { id: 2, market: { 2000: { id: 2000, event: { 200001: { id: 200001, price: 2.5 } } } } } },
      },
    ],
    [
      'a selection alone, and all its fields',
      { what: { event: [] }, where: { event: { id: 100000 } } },
      { event: { 100000: { id: 100000, type: 'P1', name: 'W1', price: 1.5 } } },
    ],
    [
      'an empty level where nothing is found',
      { what: { game: [['id']] }, where: { game: { id: 99 } } },
      { game: {} },
    ],
    ['a bare count', { what: { game: '@count' }, where: { sport: { id: 1 } } }, { game: 2 }],
  ])('%s', (_, query, answer) => {
    expect(engine.get(query)).toEqual(answer);
  });
});

describe('subscriptions', () => {
  it('push only what changed, one message a step, and nothing when nothing did', () => {
    // A line of its own, since this test changes its games.
    const { line, engine, tell } = smallLine();
    const pushes: unknown[] = [];
    const query = {
      what: { sport: ['id'], game: [['id']], market: ['id'], event: ['price'] },
      where: { game: { type: 1 } },
    };
    const { end } = engine.subscribe(query, (changes) => pushes.push(changes));
    const [live, coming] = [...line.games.values()] as [Game, Game];

    // The game is reported but unchanged, so the comparison of old and new parts finds nothing to
    // push.
    tell([live, false]);
    expect(pushes).toEqual([]);

    // The price changes in the very object the line holds, so a push depends on the feed having
    // kept the old price in its own part. The closed market leaves the answer as null, in the same
    // message.
    const selection = live.markets[0]?.events[0];
    if (selection) selection.price = 1.6;
    const closed = live.markets[1];
    if (closed) closed.open = false;
    tell([live, false]);
    // `splice(0)` also empties the list, so that the next check sees only newer pushes.
    expect(pushes.splice(0)).toEqual([
      {
        sport: {
          1: { game: { 1: { market: { 1000: { event: { 100000: { price: 1.6 } } }, 1001: null } } } },
        },
      },
    ]);

    // One game leaves as another of the same sport enters. Told together, they leave the sport in
    // place, and only the games below it change.
    line.games.delete(live.data.id);
    coming.data.type = 1;
    tell([live, true], [coming, true]);
    // A partial match, because the new game also brings its markets.
    expect(pushes.splice(0)).toMatchObject([{ sport: { 1: { game: { 1: null, 2: { id: 2 } } } } }]);

    coming.data.type = 0;
    tell([coming, true]);
    // That was the last game of the sport in this answer, so the null stands at the sport and not
    // at the game.
    expect(pushes.splice(0)).toEqual([{ sport: { 1: null } }]);

    // The game matches again afterwards, so a listener still attached would get a push.
    end();
    coming.data.type = 1;
    tell([coming, true]);
    expect(pushes).toEqual([]);
  });

  it('notice a game that only time brings into the window', () => {
    const { line, engine, tell } = smallLine();
    const pushes: unknown[] = [];
    const where = { game: { start_ts: { '@now': { '@gte': 0, '@lt': 3600 } } } };
    engine.subscribe({ what: { game: [['id']] }, where }, (changes) => pushes.push(changes));
    // Game 2 now starts in 3599 seconds and enters the window, though no game was reported as
    // changed.
    line.now += 1000;
    tell();
    // Game 2 started a second ago and leaves, while game 3 is 3599 seconds away and enters. The
    // jump of an hour shows that the whole span since the last step is searched for crossed edges,
    // not just the newest second.
    line.now += 3600_000;
    tell();
    expect(pushes).toEqual([{ game: { 2: { id: 2 } } }, { game: { 2: null, 3: { id: 3 } } }]);
  });
});

const GAME = [
  'id',
  'type',
  'start_ts',
  'info',
  'stats',
  'live_events',
  'is_blocked',
  'markets_count',
  '#competition:name',
];
const EVENT = ['id', 'price', 'base'];
const SPORT = ['id', 'name'];
const MAIN = {
  '@or': [
    { display_key: 'WINNER', display_sub_key: 'MATCH' },
    { display_key: 'TOTALS', display_sub_key: 'MATCH', main_order: 1 },
  ],
};
/**
 * The start is included and the end is not: `window(600, 7200)` takes a game starting in exactly
 * ten minutes, but not one starting in exactly two hours.
 */
const window = (from: number, to: number) => ({ start_ts: { '@now': { '@gte': from, '@lt': to } } });

it('the first answer with all pushes merged in always equals a new answer', () => {
  // Its own seed, apart from that of the world, so a failing run can be repeated step for step.
  const random = new Random(7);
  const world = createWorld({
    seed: 3,
    sports: 14,
    live: 20,
    coming: 40,
    markets: [3, 12],
    changes: 10,
    now: NOW * 1000,
  });
  const engine = createQueryEngine(world);
  // Gives a random market, from a game that has at least one, since `pick` throws on an empty
  // list.
  const selection = () =>
    random.pick(random.pick([...world.games.values()].filter((game) => game.markets.length)).markets);
  // Made anew for each subscription, because two of the queries name a game or selection that must
  // exist at that moment. The others are fixed, so the same text is often open more than once,
  // which also tests listeners that share a feed.
  const queries = (): Query[] => {
    const market = selection();
    return [
      {
        what: { sport: SPORT, region: [], competition: ['id'], game: '@count' },
        where: { game: { type: { '@in': [0, 2] } } },
      },
      {
        what: { sport: SPORT, game: '@count' },
        where: { game: { type: 1 }, sport: { id: { '@in': [4, 1, 2, 31] }, '@limit': 3 } },
      },
      {
        what: { sport: ['id'], game: [GAME], market: ['id', 'main_order'], event: EVENT },
        where: { game: { type: 1 }, sport: { id: 1 }, market: MAIN },
      },
      {
        what: { sport: ['id'], game: [GAME], market: ['id'], event: EVENT },
        where: { game: { type: 1, '@limit': 4 }, market: MAIN },
      },
      {
        what: { game: [GAME], market: ['id'], event: EVENT },
        where: { game: { '@limit': 5, ...window(0, 900) } },
      },
      { what: { sport: SPORT, game: '@count' }, where: { game: window(600, 7200) } },
      {
        what: { game: [], market: [], event: [] },
        where: { game: { id: gameOfMarket(market.data.id) } },
      },
      {
        what: { sport: ['id'], game: ['id', 'is_blocked'], market: ['id'], event: EVENT },
        where: { event: { id: market.events[0]?.id } },
      },
      { what: { event: EVENT }, where: { market: { type: 'P1XP2' }, sport: { id: 1 } } },
    ];
  };
  const open: { query: Query; data: Fields; end(): void }[] = [];
  // Copies a tree as a message would carry it. Without the copy, merging would write into trees
  // that the engine shares with other listeners. Fields that are undefined drop out on the way.
  const asSent = <T>(tree: T): T => JSON.parse(JSON.stringify(tree));

  const games = () => [...world.games.keys()];
  // Changes from outside, on top of what the world does by itself. The last one ends a random
  // subscription, so feeds are also taken down and built again during the run.
  const actions = [
    () => world.endGame(random.pick(games())),
    () => world.kickOff(random.pick(games())),
    () => world.setScore(random.pick(games()), random.whole(0, 4), random.whole(0, 4)),
    () => world.suspendGame(random.pick(games()), random.chance(0.5)),
    () => world.suspendMarket(selection().data.id, random.chance(0.5)),
    () => world.setPrice(selection().events[0]?.id ?? 0, random.whole(2, 9)),
    () => open.splice(random.whole(0, open.length - 1), 1)[0]?.end(),
  ];

  for (let step = 0; step < 2000; step++) {
    // At most one is added each step, so subscriptions begin at many different states of the
    // world.
    if (open.length < 12) {
      const query = random.pick(queries());
      // The entry exists before `subscribe` so that the listener can reach it. The first answer is
      // then put into this same object, and later pushes merge into what is checked below.
      const entry = { query, data: {} as Fields, end: () => {} };
      const { data, end } = engine.subscribe(query, (changes) => deepMergeMap(entry.data, asSent(changes)));
      open.push(Object.assign(entry, { data: asSent(data), end }));
    }
    if (random.chance(0.3)) random.pick(actions)();
    // In milliseconds. Steps range from no time at all to 20 seconds, which can carry several
    // starts across the edge of a window at once.
    world.advance(random.pick([0, 250, 250, 1000, 20_000]));
    const checked = random.pick(open);
    // `get` builds its answer from the line alone, without the parts and counts a subscribed feed
    // has carried along, so a drift in those shows up here. A null in a push must remove its key
    // when merged, since the new answer lacks that key. The query is the message, to tell which
    // one failed.
    expect(checked.data, JSON.stringify(checked.query)).toEqual(asSent(engine.get(checked.query)));
  }
}, 30_000);
