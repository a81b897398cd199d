import type { Player } from '../core/accounts';

const MOST = 12;
const played = new WeakMap<Player, readonly number[]>();

/** The games that a player has played, by the numbers that start them, the latest first. */
export const playedBy = (player: Player): readonly number[] => played.get(player) ?? [];

export function notePlayed(player: Player, externalId: number): void {
  const others = playedBy(player).filter((id) => id !== externalId);
  played.set(player, [externalId, ...others].slice(0, MOST));
}
