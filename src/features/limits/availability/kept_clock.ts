import { OF_PLAYER_OPEN } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';

const KEY = `${OF_PLAYER_OPEN}time_off_clock`;

const clockNow = () => ({
  zone: Intl.DateTimeFormat().resolvedOptions().timeZone,
  behindUtc: new Date().getTimezoneOffset(),
});

/**
 * Remembers how far this device's clock is from UTC. The back-end keeps the hours off in UTC: when summer time begins
 * or ends, they move on the player's clock.
 */
export const keepClock = (): void => Store.set(KEY, clockNow());

/**
 * Whether summer time has begun or ended since the last `keepClock`. Another time zone doesn't count: players who
 * have travelled know why their hours have moved. Hours can be chosen on another device, so this one remembers its
 * clock from the first login on.
 */
export function hasClockChanged(): boolean {
  const kept = Store.get(KEY, { zone: '', behindUtc: 0 });
  if (!kept.zone) keepClock();
  const { zone, behindUtc } = clockNow();
  return kept.zone === zone && kept.behindUtc !== behindUtc;
}
