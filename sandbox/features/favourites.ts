/*
 * Keeps named JSON documents for each player in memory and serves them through four orbel
 * commands. Documents are written and read by name but deleted by the id they got when first set.
 * The commands share one map of players, reached through `of`, and one counter for ids.
 */
import type { Player } from '../core/accounts';
import { type Json, Refusal } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';

const SCOPE = 'cms_pro';
const WRONG_DATA = 8;
const NOT_FOUND = 16;

const isObject = (value: unknown): value is Json =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** What players keep with their account, such as starred matches: documents that only the client reads. */
export function enter({ orbel, accounts }: Sandbox): void {
  const kept = new WeakMap<Player, Map<string, Json>>();
  // On first use this stores the empty map it returns, so that a later write lands in the map the
  // next command reads.
  const of = (player: Player) => {
    const documents = kept.get(player) ?? new Map<string, Json>();
    kept.set(player, documents);
    return documents;
  };
  const requireScope = ({ scope }: Json) => {
    if (scope !== SCOPE) throw new Refusal(WRONG_DATA);
  };
  let count = 0;

  orbel.commands.set('get_user_resources_personalization', (params, client) => {
    requireScope(params);
    return { details: { data: [...of(accounts.requirePlayer(client)).keys()] } };
  });
  orbel.commands.set('get_user_data_personalization', (params, client) => {
    requireScope(params);
    const documents = of(accounts.requirePlayer(client));
    const wanted = Array.isArray(params.resource) ? params.resource.map(String) : [];
    // One unknown name refuses the whole request, and so does a `resource` that is empty or not an
    // array.
    if (!wanted.length || wanted.some((name) => !documents.has(name))) throw new Refusal(NOT_FOUND);
    return { details: { data: Object.fromEntries(wanted.map((name) => [name, documents.get(name)])) } };
  });
  orbel.commands.set('set_user_data_personalization', (params, client) => {
    requireScope(params);
    const { resource, configs } = params;
    const documents = of(accounts.requirePlayer(client));
    if (typeof resource !== 'string' || !resource || !isObject(configs)) throw new Refusal(WRONG_DATA);
    // Overwriting keeps the old id, so an id that a client already holds still works for deletion.
    // New documents get `kept1`, `kept2` and so on, counted across players.
    const document = { _id: documents.get(resource)?._id ?? `kept${++count}`, configs };
    documents.set(resource, document);
    return { details: { data: { resource, ...document } } };
  });
  orbel.commands.set('delete_user_resources_personalization', ({ _id }, client) => {
    const documents = of(accounts.requirePlayer(client));
    // The map is keyed by name, so an id has to be searched for. The empty array leaves `name`
    // undefined when nothing matches.
    const [name] = [...documents].find(([, document]) => document._id === _id) ?? [];
    if (name === undefined) throw new Refusal(NOT_FOUND);
    documents.delete(name);
    return {};
  });
}
