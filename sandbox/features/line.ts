import type { Sandbox } from '../core/sandbox';
import { translate } from '../line/translate';

/** The sports line, asked for with "get", and what may be done to its games. */
export function enter({ orbel, engine, world, control }: Sandbox): void {
  orbel.sources.set('betting', (query, client) => {
    const { language } = client;
    if (!query.subscribe) return { data: translate(engine.get(query), language) };
    return client.subscribe((push) => {
      const { data, end } = engine.subscribe(query, (changes) => push(translate(changes, language)));
      return { data: translate(data, language), end };
    });
  });

  control.set('freeze', ({ frozen }) => world.freeze(frozen !== false));
  control.set('kickOff', ({ game }) => world.kickOff(Number(game)));
  control.set('endGame', ({ game }) => world.endGame(Number(game)));
  control.set('abandonGame', ({ game }) => world.abandonGame(Number(game)));
  control.set('withdrawRunner', ({ selection }) => world.withdrawRunner(Number(selection)));
  control.set('suspendGame', ({ game, suspended }) => world.suspendGame(Number(game), suspended !== false));
  control.set('suspendMarket', ({ market, suspended }) =>
    world.suspendMarket(Number(market), suspended !== false),
  );
  control.set('moveGame', ({ game, changes }) => world.moveGame(Number(game), Number(changes)));
  control.set('setScore', ({ game, home, away }) => world.setScore(Number(game), Number(home), Number(away)));
  control.set('setPrice', ({ selection, price }) => world.setPrice(Number(selection), Number(price)));
}
