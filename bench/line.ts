/*
 * Measures how long the line's model takes to absorb price changes and give them back to a reader.
 * Both measurements fill a fresh LineHelper, send it changes, wait until its listener is called,
 * and then read games or market groups again. They return rows for a table, with the helper
 * disposed of first.
 */
import type { JsonMap } from '../src/core/json';
import { LineHelper } from '../src/line/line_helper';
import { getMarketsByGroup } from '../src/line/market_groups';

const STEPS = 10;
/** Updates in each step: so many that the timer between steps doesn't count. */
const UPDATES = 1_000;
const CARDS = 20;

const price = (value: number) => ({ price: value });

const game = (id: number, markets = 10, events = 3): JsonMap => ({
  id,
  type: 1,
  team1_name: `Home ${id}`,
  team2_name: `Away ${id}`,
  market: Object.fromEntries(
    Array.from({ length: markets }, (_, market) => [
      market,
      {
        id: market,
        order: market,
        name: `Market ${market}`,
        event: Object.fromEntries(
          Array.from({ length: events }, (_, event) => [event, { id: event, order: event, ...price(2) }]),
        ),
      },
    ]),
  ),
});

/** What one update of one price costs, from the merge to the new model, in lines of different size. */
export async function measureLine() {
  const rows = [];
  for (const size of [100, 1_000, 10_000]) {
    const line = new LineHelper();
    const games = Object.fromEntries(Array.from({ length: size }, (_, id) => [id + 1, game(id + 1)]));
    const start = performance.now();
    line.setFlatLine({ game: games });
    const first = performance.now() - start;

    // 7919 shares no factor with any of the sizes, so the updates visit every game once before one
    // comes again. With 100 games, updates 0, 1 and 2 hit games 1, 20 and 39.
    const gameOf = (update: number) => 1 + ((update * 7919) % size);
    const { user } = process.cpuUsage();
    for (let step = 0; step < STEPS; step++) {
      for (let i = 0; i < UPDATES; i++) {
        const change = { market: { 3: { event: { 1: price(2 + step / 100) } } } };
        line.updateFlatLine({ game: { [gameOf(step * UPDATES + i)]: change } });
      }
      await new Promise<void>((resolve) => {
        const stop = line.addListener(() => {
          stop();
          resolve();
        });
      });
      // Reads some games, as the cards on screen do.
      for (let i = 0; i < CARDS; i++) line.game(gameOf(step * UPDATES + i));
    }
    // User CPU time comes in microseconds and leaves out idle waiting, so dividing by steps and
    // updates gives µs directly.
    const spent = process.cpuUsage().user - user;
    line.dispose();
    rows.push({
      'games in the line': size,
      'first answer, ms': Number(first.toFixed(1)),
      'one update, µs': Number((spent / STEPS / UPDATES).toFixed(1)),
    });
  }
  return rows;
}

/** What the event page pays ten times a second: 25 prices of one game with 400 markets have moved. */
export async function measureBigGame() {
  const line = new LineHelper();
  line.setFlatLine({ game: { 1: game(1, 400, 10) } });
  const start = performance.now();
  const markets = () => getMarketsByGroup(line.game(1)?.market ?? [], 0);
  let shown = markets();
  const first = performance.now() - start;
  let spent = 0;
  let anew = 0;
  for (let step = 0; step < 4 * STEPS; step++) {
    // Strides of 16 over 400 markets give 25 different keys, so none overwrites another: step 1
    // runs 31, 47 and on to 399, then 15. Prices start at 2.01, because the game was built with 2.
    const moved = Array.from({ length: 25 }, (_, index) => [
      (step * 31 + index * 16) % 400,
      { event: { [index % 10]: price(2 + (step + 1) / 100) } },
    ]);
    await new Promise<void>((resolve) => {
      const stop = line.addListener(() => {
        stop();
        resolve();
      });
      line.updateFlatLine({ game: { 1: { market: Object.fromEntries(moved) } } });
    });
    const since = performance.now();
    const next = markets();
    spent += performance.now() - since;
    // Compares by identity and position: a market is new when another object stands in its place.
    // Each step overwrites the count, so the row shows that of the last step.
    anew = next.filter((market, index) => market !== shown[index]).length;
    shown = next;
  }
  line.dispose();
  return [
    {
      'first look, ms': Number(first.toFixed(1)),
      'one step, ms': Number((spent / 4 / STEPS).toFixed(2)),
      'markets made anew': anew,
    },
  ];
}
