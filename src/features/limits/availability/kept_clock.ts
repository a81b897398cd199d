import { OF_PLAYER_OPEN } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';
import { now, onOwnClock } from '@/core/time/now';
import { timeZone } from '@/core/time/time_zone';

/** Not by the device's own date: one that is wrong by months shows winter time in summer. */
const offset = (): number => onOwnClock(now()).getTimezoneOffset();

const KEY = `${OF_PLAYER_OPEN}time_off_clock`;

/** How far the device's clock was from UTC in each time zone, by its name. */
const keptClocks = (): Record<string, number> => Store.get(KEY, {});

/**
 * Remembers how far this device's clock is from UTC. The back-end keeps the hours off in UTC: when summer time begins
 * or ends, they move on the player's clock.
 */
export const noteClock = (): void => Store.set(KEY, { ...keptClocks(), [timeZone()]: offset() });

/** For hours off that have just been saved: they have moved in no zone. */
export function keepClock(): void {
  Store.delete(KEY);
  noteClock();
}

/**
 * Whether summer time has begun or ended since the clock was last remembered in this time zone. Another zone alone
 * doesn't count: players who have travelled know why their hours have moved. Hours can be chosen on another device, so
 * this one remembers its clock from the first login on.
 */
export function hasClockChanged(): boolean {
  const kept = keptClocks()[timeZone()];
  if (kept === undefined) noteClock();
  return kept !== undefined && kept !== offset();
}
