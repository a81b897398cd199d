import type { JsonMap } from '../src/core/json';
import { LineHelper } from '../src/line/line_helper';

const STEPS = 20;
/** In each step, in games of their own. */
const UPDATES = 100;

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

    const { user } = process.cpuUsage();
    for (let step = 0; step < STEPS; step++) {
      for (let i = 0; i < UPDATES; i++) {
        const id = 1 + (((step * UPDATES + i) * 7919) % size);
        line.updateFlatLine({ game: { [id]: { market: { 3: { event: { 1: price(2 + step / 100) } } } } } });
      }
      await new Promise<void>((resolve) => {
        const stop = line.addListener(() => {
          stop();
          resolve();
        });
      });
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
