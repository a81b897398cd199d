import type { AddressInfo } from 'node:net';
import { findGame, isBlocked } from '../casino/play/find_game';
import { gameFile, gamePage } from '../casino/play/page';
import { Rounds } from '../casino/play/rounds';
import { merge } from '../core/documents';
import { readJson } from '../core/http';
import type { Sandbox } from '../core/sandbox';

/** The games themselves, on the host of those who make them. Each of the catalogue can be played. */
export function enter(sandbox: Sandbox): void {
  const { server, documents, routes, accounts } = sandbox;
  server.once('listening', () => {
    // By another name than the client's own host, as all pages in frames.
    const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
    merge(documents.edition, { casino: { games_url: url } });
  });

  routes.set('LaunchGame', (_path, request) => {
    const query = new URL(`http://sandbox${request.url}`).searchParams;
    const game = findGame(query.get('gameId') ?? '');
    if (!game || isBlocked(game, sandbox)) return undefined;
    const currency = accounts.ofToken(query.get('token') ?? '')?.profile.currency ?? 'EUR';
    return gamePage(game, query.get('language') ?? 'en', currency === 'EUR' ? '€' : currency);
  });
  routes.set('casino_game', ([name = '']) => gameFile(name));
  const rounds = new Rounds(sandbox);
  routes.set('casino_rounds', async (_path, request) => rounds.play(await readJson(request)));
}
