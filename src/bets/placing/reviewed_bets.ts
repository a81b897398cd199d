import { accountId } from '@/core/player';
import { OF_PLAYER_OPEN } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';
import { Subject } from '@/core/subject';

const KEY = `${OF_PLAYER_OPEN}reviewed_bets`;
/** How many are remembered at most: each is looked up by a request of its own. */
const MOST = 20;

const kept = (): string[] => Store.get(KEY, []);
const nameOf = (id: number | string, account = accountId.value) => `${account} ${id}`;

/** Bets that the bookmaker looks at, until the player has heard how that ended, be it in another tab. */
export const reviewedBets = {
  /** Tells of new ones. Where the answer to a bet was lost, the bookmaker may have had their say already. */
  added: new Subject<void>(),
  add(ids: readonly number[], account: string): void {
    Store.set(KEY, [...kept(), ...ids.map((id) => nameOf(id, account))].slice(-MOST));
    reviewedBets.added.next();
  },
  has: (id: number | string): boolean => kept().includes(nameOf(id)),
  /** Those of the account in use: no other can tell of them. */
  all: (): string[] => {
    const own = nameOf('');
    return kept().flatMap((name) => (name.startsWith(own) ? name.slice(own.length) : []));
  },
  remove(id: number | string): void {
    if (!reviewedBets.has(id)) return;
    const others = kept().filter((name) => name !== nameOf(id));
    if (others.length) Store.set(KEY, others);
    else Store.delete(KEY);
  },
};
