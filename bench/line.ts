import type { JsonMap } from '../src/core/json';
import { LineHelper } from '../src/line/line_helper';

const STEPS = 10;
/** In each step. So many that the timer between steps doesn't count. */
const UPDATES = 1_000;
const CARDS = 20;

const price = (value: number) => ({ price: value });

const game = (id: number): JsonMap => ({
  id,
  type: 1,
  team1_name: `Home ${id}`,
  team2_name: `Away ${id}`,
  market: Object.fromEntries(
    Array.from({ length: 10 }, (_, market) => [
      market,
      {
        id: market,
        order: market,
        event: Object.fromEntries(
          [0, 1, 2].map((event) => [event, { id: event, order: event, ...price(2) }]),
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
      // As the cards on screen do.
      for (let i = 0; i < CARDS; i++) line.game(gameOf(step * UPDATES + i));
    }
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
