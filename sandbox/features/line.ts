/*
 * Serves the sports line from the engine, once or as a subscription, and suggests matches to bet
 * on. Data is translated into the client's language on its way out. The control commands hand
 * their parameters to `world`, mostly after turning ids and sums into numbers.
 */
import type { Sandbox } from '../core/sandbox';
import { idsOf } from '../line/filter';
import { isMap } from '../line/model';
import { translate } from '../line/translate';

const SUGGESTED = 5;

/** The sports line, asked for with "get", and what may be done to its games. */
export function enter({ orbel, accounts, engine, world, control }: Sandbox): void {
  orbel.sources.set('betting', (query, client) => {
    const { language } = client;
    // Without `subscribe` the client gets a single answer and nothing is left to end.
    if (!query.subscribe) return { data: translate(engine.get(query), language) };
    // Games that have left the line don't come back: there is nothing to follow, and no "subid".
    const gameIds = idsOf(isMap(query.where) && query.where.game);
    // One listed game that is still there is enough to subscribe, and a query that names no games
    // skips this check.
    if (gameIds && !gameIds.some((id) => world.games.has(id))) return { data: {} };
    return client.subscribe((push) => {
      // The first data and later changes use the language read when the query came in. Passing
      // `end` on lets the engine's subscription be ended together with the client's.
      const { data, end } = engine.subscribe(query, (changes) => push(translate(changes, language)));
      return { data: translate(data, language), end };
    });
  });

  // Players are suggested other matches than visitors.
  orbel.commands.set('get_suggested_bets', (_, client) => {
    // Visitors get the first five matches and players the next five, so a player gets none when
    // there are five or fewer.
    const from = accounts.playerOf(client) ? SUGGESTED : 0;
    const coming = [...world.games.values()].filter(({ data }) => data.type === 0 && data.show_type === '');
    return { data: coming.slice(from, from + SUGGESTED).map(({ data }) => ({ game: data.id })) };
  });

  // Only an explicit false unfreezes; leaving the flag out freezes. The two suspend commands read
  // theirs in the same way.
  control.set('freeze', ({ frozen }) => world.freeze(frozen !== false));
  control.set('kickOff', ({ game }) => world.kickOff(Number(game)));
  control.set('endGame', ({ game }) => world.endGame(Number(game)));
  control.set('abandonGame', ({ game }) => world.abandonGame(Number(game)));
  // The result of `relistGame` is handed back as `game`, so the caller can go on with it.
  control.set('relistGame', ({ game }) => ({ game: world.relistGame(Number(game)) }));
  control.set('withdrawRunner', ({ selection }) => world.withdrawRunner(Number(selection)));
  control.set('suspendGame', ({ game, suspended }) => world.suspendGame(Number(game), suspended !== false));
  control.set('suspendMarket', ({ market, suspended }) =>
    world.suspendMarket(Number(market), suspended !== false),
  );
  control.set('moveGame', ({ game, changes }) => world.moveGame(Number(game), Number(changes)));
  control.set('setScore', ({ game, home, away }) => world.setScore(Number(game), Number(home), Number(away)));
  // The id is split off, and the remaining parameters are passed on unconverted as the fields to
  // change.
  control.set('changeGame', ({ game, ...fields }) => world.changeGame(Number(game), fields));
  control.set('changeSelection', ({ selection, ...fields }) =>
    world.changeSelection(Number(selection), fields),
  );
  control.set('setPrice', ({ selection, price }) => world.setPrice(Number(selection), Number(price)));
}
