import type { Player } from './tournament_model';

/** The leaderboard as it is shown: the best, and the player among them. */
export interface Board {
  users: readonly Player[];
  /** The player's position in `users`; -1 for a player who doesn't take part. */
  myIndex: number;
}

/** Puts a player who isn't among the best where their place is, or else at the end. */
export function prepareUsersList(best: readonly Player[], me: Player): Board {
  // For somebody who doesn't take part, some back-ends write an empty player.
  if (!me.playerId && !me.externalIdMasked && !me.place) return { users: best, myIndex: -1 };
  // Some back-ends hide the numbers of players, or those of all but who asks.
  const isMe = ({ playerId, externalIdMasked, place }: Player) =>
    playerId && me.playerId
      ? playerId === me.playerId
      : externalIdMasked === me.externalIdMasked && place === me.place;
  const known = best.findIndex(isMe);
  if (known >= 0) return { users: best, myIndex: known };
  const behind = me.place ? best.findIndex(({ place }) => place > me.place) : -1;
  const myIndex = behind < 0 ? best.length : behind;
  return { users: [...best.slice(0, myIndex), me, ...best.slice(myIndex)], myIndex };
}

/** A player who has no place yet stands behind all others. */
export const writePlace = ({ place }: Player, count: number): string =>
  place ? String(place) : count < 100 ? '99+' : '100+';
