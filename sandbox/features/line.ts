import type { Sandbox } from '../core/sandbox';

/** The sports line, asked for with "get", and what may be done to its games. */
export function enter({ orbel, engine, world, control }: Sandbox): void {
  orbel.sources.set('betting', (query, client) =>
    query.subscribe ? client.subscribe((push) => engine.subscribe(query, push)) : { data: engine.get(query) },
  );

  control.set('freeze', ({ frozen }) => world.freeze(frozen !== false));
  control.set('kickOff', ({ game }) => world.kickOff(Number(game)));
  control.set('endGame', ({ game }) => world.endGame(Number(game)));
  control.set('suspendGame', ({ game, suspended }) => world.suspendGame(Number(game), suspended !== false));
  control.set('suspendMarket', ({ market, suspended }) =>
    world.suspendMarket(Number(market), suspended !== false),
  );
  control.set('setScore', ({ game, home, away }) => world.setScore(Number(game), Number(home), Number(away)));
  control.set('setPrice', ({ selection, price }) => world.setPrice(Number(selection), Number(price)));
}
