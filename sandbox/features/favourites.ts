import type { Player } from '../core/accounts';
import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';

/** What players keep with their account, such as starred matches: documents that only the client reads. */
export function enter({ orbel, accounts }: Sandbox): void {
  const kept = new WeakMap<Player, Json>();
  const of = (player: Player) => kept.get(player) ?? {};

  orbel.commands.set('get_user_data_personalization', ({ resource }, client) => {
    const wanted = Array.isArray(resource) ? resource : [];
    const entries = Object.entries(of(accounts.requirePlayer(client)));
    return { details: { data: Object.fromEntries(entries.filter(([name]) => wanted.includes(name))) } };
  });
  orbel.commands.set('set_user_data_personalization', ({ resource, configs }, client) => {
    const player = accounts.requirePlayer(client);
    const name = String(resource);
    const document = { _id: `${player.id}_${name}`, configs };
    kept.set(player, { ...of(player), [name]: document });
    return { details: { data: { resource, ...document } } };
  });
}
