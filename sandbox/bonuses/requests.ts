/*
 * Takes players' requests for a bonus and settles each one on a timer. The first command puts a
 * request at the front of the player's list, and the timer later changes that same object, so the
 * second command shows the new state with no further bookkeeping. The lists live in memory, keyed
 * by the player object, and are gone when the process ends.
 */
import type { Player } from '../core/accounts';
import { Refusal, WRONG_INPUT } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { freeBet, promoSpins } from './offers';

const SPORT = 1;
const CASINO = 2;
const IN_PROCESS = 0;
const GRANTED = 1;
const NOT_FOR_PLAYER = 2495;
const REVIEW_MS = 15_000;

interface Request {
  id: number;
  source: number;
  state: number;
  created: number;
  modified: number;
}

/** Bonuses that players ask for. Support looks at each, and grants the first of each kind. */
export function enterBonusRequests({ orbel, accounts, bonuses }: Sandbox): void {
  const requests = new WeakMap<Player, Request[]>();
  const of = (player: Player) => requests.get(player) ?? [];
  let nextId = 51_200;

  orbel.commands.set('create_client_bonus_request', ({ bonus_source: source }, client) => {
    const player = accounts.requirePlayer(client);
    if (source !== SPORT && source !== CASINO) throw new Refusal(WRONG_INPUT);
    if (player.profile.currency !== 'NVT') throw new Refusal(NOT_FOR_PLAYER);
    const now = Math.floor(Date.now() / 1000);
    const request = { id: nextId++, source, state: IN_PROCESS, created: now, modified: now };
    // Worked out before the request joins the list, or it would find itself there. A second
    // request with the same source doesn't count as first even while the earlier one is still in
    // process.
    const isFirst = !of(player).some((other) => other.source === source);
    requests.set(player, [request, ...of(player)]);
    const review = () => {
      request.state = isFirst ? GRANTED : 2;
      request.modified = Math.floor(Date.now() / 1000);
      if (isFirst) bonuses.give(player, source === SPORT ? freeBet : promoSpins);
    };
    // Without unref, a waiting timer would keep the process from ending.
    setTimeout(review, REVIEW_MS).unref();
  });
  // The only command that takes milliseconds.
  orbel.commands.set('get_client_bonus_requests', ({ from_date, to_date }, client) => ({
    details: of(accounts.requirePlayer(client))
      .filter(({ created }) => created * 1000 >= Number(from_date) && created * 1000 <= Number(to_date))
      .map(({ id, source, state, created, modified }) => ({
        Id: id,
        Type: 1,
        State: state,
        Created: created,
        Modified: modified,
        BonusSource: source,
      })),
  }));
}
