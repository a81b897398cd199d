import { OF_PLAYER_OPEN } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';

const KEY = `${OF_PLAYER_OPEN}time_off_clock`;

const clockNow = () => ({
  zone: Intl.DateTimeFormat().resolvedOptions().timeZone,
  behindUtc: new Date().getTimezoneOffset(),
});

/** The back-end keeps the hours in UTC: for the other half of the year they move on the player's clock. */
export const keepClock = (): void => Store.set(KEY, clockNow());

/**
 * Whether it has since been put forward or back. Who has travelled knows why their hours are others. Hours can be chosen on
 * another device: this one keeps its clock from its first login on.
 */
export function hasClockChanged(): boolean {
  const kept = Store.get(KEY, { zone: '', behindUtc: 0 });
  if (!kept.zone) keepClock();
  const { zone, behindUtc } = clockNow();
  return kept.zone === zone && kept.behindUtc !== behindUtc;
}
