/*
 * Switches match notifications on in the edition document and remembers in memory which events
 * each player chose for which game. One command adds choices and the other reads them back.
 */
import type { Player } from '../core/accounts';
import { merge } from '../core/documents';
import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';

/** Which matches players want to hear of. */
export function enter({ orbel, accounts, documents }: Sandbox): void {
  merge(documents.edition, { features: { subscribe_notifications: { enabled: true } } });
  const followed = new WeakMap<Player, Json>();

  orbel.commands.set('get_user_all_game_notifications', (_params, client) => ({
    result: 0,
    details: followed.get(accounts.requirePlayer(client)) ?? {},
  }));
  orbel.commands.set('set_games_notifications', ({ game_list, events }, client) => {
    const player = accounts.requirePlayer(client);
    const games = (Array.isArray(game_list) ? game_list : []) as Json[];
    const changes = Object.fromEntries(games.map(({ id }) => [String(id), { events }]));
    // A game named again gets its new events, while games missing from this request keep theirs.
    // On a first request there is nothing to spread, which is harmless.
    followed.set(player, { ...followed.get(player), ...changes });
    return { result: 0 };
  });
}
