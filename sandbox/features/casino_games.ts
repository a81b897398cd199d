/*
 * Serves the pages and files of the casino games, the product pages and the professional
 * sportsbook, and plays the rounds that the games ask for. A launch goes from the game's id to a
 * page made for the player's language, currency and free spins. The frames' origin is put into the
 * configuration once the server listens.
 */
import { findGame, isBlocked } from '../casino/play/find_game';
import { gameFile, gamePage } from '../casino/play/page';
import { proSportsbook } from '../casino/play/pro_sportsbook';
import { productPage } from '../casino/play/products';
import { Rounds } from '../casino/play/rounds';
import { merge } from '../core/documents';
import { readJson } from '../core/http';
import type { Sandbox } from '../core/sandbox';

/** The games themselves, on the host of those who make them. Each of the catalogue can be played. */
export function enter(sandbox: Sandbox): void {
  const { server, documents, routes, accounts, orbel } = sandbox;
  server.once('listening', () => {
    merge(documents.edition, {
      casino: { games_url: sandbox.framesOrigin, products_url: `${sandbox.framesOrigin}/products` },
    });
  });
  merge(documents.settings, { liveCasino: { enableCategoriesFilter: true } });

  routes.set('LaunchGame', (_path, request) => {
    const query = new URL(`http://sandbox${request.url}`).searchParams;
    const id = query.get('gameId') ?? '';
    const game = findGame(id);
    // A game that is unknown or blocked gives undefined instead of a page, before the token is
    // looked at.
    if (!game || isBlocked(game, sandbox)) return undefined;
    const player = accounts.ofToken(query.get('token') ?? '');
    // A launch without a known player still gets a page: it is shown in EUR and has no free spins.
    const currency = player?.profile.currency ?? 'EUR';
    const spins = player && sandbox.bonuses.spinsFor(player, Number(id))?.amount;
    return gamePage(game, query.get('language') ?? '', id, currency, spins);
  });
  routes.set('products', ([place = ''], request) =>
    productPage(sandbox, place, new URL(`http://sandbox${request.url}`).searchParams),
  );
  routes.set('pro_sportsbook', ([sport]) => proSportsbook(sandbox.world, sport === 'esport'));
  // Requires a logged-in player, then names the address of the route above. Its last segment,
  // `esport` or `sport`, is what that route reads to choose the section.
  orbel.commands.set('pinnacle_login', ({ is_esport }, client) => {
    accounts.requirePlayer(client);
    return {
      details: { loginUrl: `${sandbox.framesOrigin}/pro_sportsbook/${is_esport ? 'esport' : 'sport'}` },
    };
  });
  routes.set('casino_game', ([name = '']) => gameFile(name));
  // One instance serves all round requests, so whatever it keeps between rounds is shared by them.
  const rounds = new Rounds(sandbox);
  routes.set('casino_rounds', async (_path, request) => rounds.play(await readJson(request)));
}
