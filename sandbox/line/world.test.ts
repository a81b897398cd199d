/*
 * Drives seeded worlds through simulated time and direct commands, and checks games, results and
 * prices. A typical test picks a game, starts it, sets a score and ends it, then looks up outcomes
 * by selection id in what `onResult` delivered. The listener has to be there before the game ends.
 * A finished game leaves `world.games`, so tests that need it afterwards hold on to the game or
 * its markets from before.
 */
import { describe, expect, it } from 'vitest';
import { PRICES } from './prices';
import type { GameResult } from './results';
import { createWorld, type World } from './world';

/**
 * In milliseconds, while a game's `start_ts` is in seconds.
 */
const now = 1_800_000_000_000;

/** Only football, and one game to look at. */
function football(): { world: World; id: number; results: GameResult[] } {
  const world = createWorld({ seed: 4, sports: 1, live: 0, coming: 3, markets: [30, 30], now });
  const results: GameResult[] = [];
  world.onResult((result) => results.push(result));
  // Bets on a whole competition are games too, but have no second team and can't be played.
  const id = [...world.games.values()].find(({ data }) => data.team2_id)?.data.id ?? 0;
  return { world, id, results };
}

const infoOf = (world: World, id: number) =>
  world.games.get(id)?.data.info as
    | { current_game_state: string; score1: string; score2: string }
    | undefined;

it('plays a football match from its start time to its result', () => {
  const { world, id, results } = football();
  const game = world.games.get(id);
  // Stops one second before the start: for a game that starts 3600 s from now, this advances
  // 3,599,000 ms.
  world.advance((game?.data.start_ts ?? 0) * 1000 - now - 1000);
  expect(game?.data).toMatchObject({ type: 0, is_live: 0, info: { current_game_state: 'notstarted' } });

  const states: string[] = [];
  let goals = 0;
  // The two halves take 2 × 45 × 60 = 5400 seconds of play, so 8000 leave room for the break. A
  // match that never ends fails below instead of looping forever.
  for (let second = 0; second < 8000 && results.length === 0; second++) {
    world.advance(1000);
    const info = infoOf(world, id);
    // The step that ends the game also takes it out of the world, and then there is no info to
    // read.
    if (!info) continue;
    if (states.at(-1) !== info.current_game_state) states.push(info.current_game_state);
    const scored = Number(info.score1) + Number(info.score2);
    // A goal has to block betting within the same step in which the score changes.
    if (scored > goals) expect(game?.data.is_blocked).toBe(1);
    goals = scored;
    // Step 0 reaches the start itself, so step 60 is one minute into the match.
    if (second === 60) expect(game?.data).toMatchObject({ type: 1, is_live: 1 });
  }
  expect(states).toEqual(['set1', 'Half Time', 'set2']);
  expect(results[0]?.game).toBe(game);
  expect(world.games.has(id)).toBe(false);
});

it.each([
  {
    score: [2, 1],
    won: ['P1XP2 P1', 'OverUnder 2.5 Over', '1X12X2 12', 'BothTeamsToScore Yes', 'CorrectScore 2-1'],
  },
  {
    score: [1, 1],
    won: ['P1XP2 X', 'OverUnder 2.5 Under', '1X12X2 X2', 'OddEven Even', 'HalfTimeFullTime XX'],
  },
  { score: [0, 3], won: ['P1XP2 P2', 'Team2OverUnder 1.5 Over', 'BothTeamsToScore No', 'DrawNoBet P2'] },
])('settles every selection by the result $score', ({ score: [home = 0, away = 0], won }) => {
  const { world, id, results } = football();
  const markets = world.games.get(id)?.markets ?? [];
  world.kickOff(id);
  world.setScore(id, home, away);
  world.endGame(id);

  // Names each selection by market type, line and pick. Without a line the join leaves two spaces,
  // which become one: "1X12X2", "" and "12" give "1X12X2 12".
  const outcomes = markets.flatMap(({ kind, line, events }) =>
    events.map((event) => [
      [kind.type, line || '', event.type].join(' ').replace('  ', ' '),
      results[0]?.outcomes.get(event.id),
    ]),
  );
  // Only the listed selections are compared, so others may have won as well.
  expect(Object.fromEntries(outcomes)).toMatchObject(Object.fromEntries(won.map((name) => [name, 'won'])));
  const drawNoBet = outcomes
    .filter(([name]) => String(name).startsWith('DrawNoBet'))
    .map(([, outcome]) => outcome);
  // Only the 1:1 case is a draw, and only there may stakes on this market come back.
  expect(drawNoBet.includes('returned')).toBe(home === away);
});

it.each([
  [2, 0, 'P1'],
  [1, 2, 'P2'],
  [0, 1, 'P2'],
])('settles a tennis match set to %i:%i by sets that fit its result', (home, away, winner) => {
  // Tennis is the second sport of the list, so two sports are enough to have it.
  const world = createWorld({ seed: 4, sports: 2, live: 0, coming: 20, markets: [30, 30], now });
  const game = [...world.games.values()].find(({ data }) => data.sport_alias === 'Tennis' && data.team2_id);
  const id = game?.data.id ?? 0;
  const won = new Map<string, string[]>();
  world.onResult(({ outcomes }) => {
    for (const { kind, events } of game?.markets ?? [])
      for (const event of events)
        if (outcomes.get(event.id) === 'won') won.set(kind.type, [...(won.get(kind.type) ?? []), event.type]);
  });
  world.kickOff(id);
  world.setScore(id, home, away);
  world.endGame(id);

  const { info, stats } = (game?.data ?? {}) as unknown as {
    info: { score1: string; score2: string };
    stats: Record<string, { team1_value: number; team2_value: number }>;
  };
  // Relies on the stats holding the first set first, since `sets[0]` is compared with the market
  // on set 1 below.
  const sets = Object.entries(stats)
    .filter(([name]) => name.startsWith('score_set'))
    .map(([, { team1_value, team2_value }]) => (team1_value > team2_value ? 'P1' : 'P2'));
  expect(won.get('P1P2')).toEqual([winner]);
  expect(won.get('P1P2Set1')).toEqual([sets[0]]);
  // The score is read from the game, not from `home` and `away`: 0:1 doesn't yet decide a best of
  // three. Final scores of 1:2 need one set for P1 and two for P2.
  expect([info.score1, info.score2].map(Number)).toEqual(
    ['P1', 'P2'].map((side) => sets.filter((set) => set === side).length),
  );
});

it('closes a market that the result has left behind, and pays any other score', () => {
  const { world, id, results } = football();
  world.kickOff(id);
  world.setScore(id, 5, 1);
  const market = world.games.get(id)?.markets.find(({ kind }) => kind.type === 'CorrectScore');
  expect(market?.open).toBe(false);
  world.endGame(id);
  // Selections of a closed market are settled like the rest, so bets placed before it closed still
  // get their outcome.
  const won = market?.events.filter((event) => results[0]?.outcomes.get(event.id) === 'won');
  expect(won?.map(({ type }) => type)).toEqual(['Other']);
});

describe('a race', () => {
  const create = () => {
    // Horse racing is tenth in the list of sports; with fewer, no race would be found.
    const world = createWorld({ seed: 4, sports: 10, live: 0, coming: 60, now });
    const race = [...world.games.values()].find(({ data }) => data.sport_alias === 'HorseRacing');
    const selections = race?.markets[0]?.events ?? [];
    const results: GameResult[] = [];
    world.onResult((result) => results.push(result));
    const id = race?.data.id ?? 0;
    // The favourite comes last in the winner market, after all the real runners.
    return { world, id, race, results, favourite: selections.at(-1), runners: selections.slice(0, -1) };
  };

  it('has one winner, who may be the favourite, and an order in which the runners came in', () => {
    const { world, id, results, favourite, runners } = create();
    expect(favourite).toMatchObject({ name: 'Unnamed Favourite', price: 0, sp_enabled: 1 });
    world.kickOff(id);
    const prices = runners.map(({ price }) => price);
    // The favourite has no price of its own before the start, then takes the lowest among the
    // runners.
    expect(favourite?.price).toBe(Math.min(...prices));
    world.endGame(id);
    const { outcomes, order = [] } = results[0] ?? {};
    // `sort` without a comparison goes by text, which fits the runners' rising ids as long as
    // these have equally many digits.
    expect([...order].sort()).toEqual(runners.map(({ id }) => id));
    expect(runners.filter(({ id }) => outcomes?.get(id) === 'won').map(({ id }) => id)).toEqual([order[0]]);
  });

  it('gives back what was staked on a runner that stayed away', () => {
    const { world, id, race, results, runners } = create();
    const [runner] = runners;
    // Read before the withdrawal, which sets the price of this same object to 0.
    const price = runner?.price;
    world.withdrawRunner(runner?.id ?? 0);
    expect(runner).toMatchObject({ nonrunner: 1, price: 0 });
    expect(runner?.extra_info).toEqual({ PriceHistory: [{ IsNonRunner: true, Price: price }] });
    world.endGame(id);
    const duel = race?.markets.find(({ kind }) => kind.type === 'MatchBet');
    // A duel can't be decided once one of its sides stays away, so both of its selections are
    // expected back along with the runner.
    const bets = [runner, ...(duel?.events ?? [])];
    expect(bets.map((event) => results[0]?.outcomes.get(event?.id ?? 0))).toEqual(bets.map(() => 'returned'));
    expect(results[0]?.order).not.toContain(runner?.id);
  });
});

it('gives back all stakes of a game that is abandoned', () => {
  const { world, id, results } = football();
  world.kickOff(id);
  world.abandonGame(id);
  // The set shrinks equal outcomes to one, so a single other outcome, or none at all, would fail.
  expect(new Set(results[0]?.outcomes.values())).toEqual(new Set(['returned']));
  expect(world.games.has(id)).toBe(false);
});

describe('prices', () => {
  it('add up to a margin of 5 to 7 %, in every sport and at every score', () => {
    // All 44 sports of the list, so that every kind of rules gets priced.
    const world = createWorld({ seed: 8, sports: 44, live: 60, coming: 60, now });
    world.advance(600_000);
    const markets = [...world.games.values()].flatMap((game) => game.markets);
    // 0 stands for a selection without a price, such as a favourite before the start.
    const known = new Set([0, ...PRICES]);
    expect(markets.flatMap(({ events }) => events).filter(({ price }) => !known.has(price))).toEqual([]);

    // The margin is the sum of 1 / price, less 1: two prices of 1.9 give 0.526 + 0.526 - 1, about
    // 0.053. The limits below lie half a point outside 5 to 7 % because prices come in steps.
    const margins = markets
      // A double chance wins twice, and long odds come in steps too coarse to tell.
      .filter(({ open, kind }) => open && kind.type !== '1X12X2')
      .map(({ kind, events }) => ({ name: kind.name, prices: events.map(({ price }) => price) }))
      .filter(({ prices }) => prices.every((price) => price >= 1.05 && price <= 20))
      .map((market) => ({ ...market, margin: market.prices.reduce((sum, price) => sum + 1 / price, -1) }));
    // Without enough markets left after the filters, the empty list expected next would prove
    // little.
    expect(margins.length).toBeGreaterThan(500);
    expect(margins.filter(({ margin }) => margin < 0.045 || margin > 0.075)).toEqual([]);
  });

  it('follow the score', () => {
    const { world, id } = football();
    // A function, since the price has to be read anew after each change of score.
    const home = () => world.games.get(id)?.markets[0]?.events[0]?.price ?? 0;
    world.kickOff(id);
    const before = home();
    world.setScore(id, 1, 0);
    const ahead = home();
    world.setScore(id, 1, 2);
    expect([ahead < before, home() > before]).toEqual([true, true]);
  });
});

it('does what it is told, also while time stands still', () => {
  const { world, id } = football();
  let changed: number[] = [];
  world.onChange((games) => {
    // Keeps only the latest batch of changes, not a history.
    changed = [...games.keys()].map(({ data }) => data.id);
  });
  const game = world.games.get(id);
  const market = game?.markets[0];
  const selection = market?.events[0];
  world.freeze(true);
  world.advance(0);

  world.setPrice(selection?.id ?? 0, 7.77);
  world.suspendMarket(market?.data.id ?? 0, true);
  world.suspendGame(id, true);
  // Taken while the market is suspended, so reopening it must add exactly one.
  const count = game?.data.markets_count;
  world.advance(60_000);
  // The clock hasn't moved, yet the changes made by hand were reported and applied.
  expect([world.now, changed, market?.open, game?.data.is_blocked]).toEqual([now, [id], false, 1]);

  world.freeze(false);
  world.suspendMarket(market?.data.id ?? 0, false);
  world.suspendGame(id, false);
  world.advance(60_000);
  // The price set by hand outlasts a minute of running time.
  expect([selection?.price, market?.open, game?.data.is_blocked]).toEqual([7.77, true, 0]);
  expect(game?.data.markets_count).toBe(Number(count) + 1);
  expect(() => world.endGame(1)).toThrow('No game 1');
});

it('is the same again with the same seed', () => {
  const story = () => {
    const world = createWorld({ seed: 11, live: 10, coming: 10, now });
    // Both runs take the same 200 steps of two seconds, and each builds its own world, so nothing
    // carries over between them.
    for (let step = 0; step < 200; step++) world.advance(2000);
    return [...world.games.values()].map(({ data, markets }) => [data, markets.map(({ events }) => events)]);
  };
  expect(story()).toEqual(story());
});
