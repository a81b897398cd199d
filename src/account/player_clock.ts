import { OF_PLAYER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';
import { isTimeKnown, now } from '@/core/time/now';

/**
 * Counts for how long a player has been at something. What protects players depends on it, so neither a reload nor a
 * second tab nor the device's clock changes it: there is one beginning, by the back-end's clock, until the logout.
 */
export class PlayerClock {
  private readonly key: string;

  constructor(name: string) {
    this.key = `${OF_PLAYER}clock_${name}`;
  }

  /** In milliseconds. It begins when it is first asked, and anew when it counts towards another aim. */
  elapsed(aim = ''): number {
    if (!isTimeKnown()) return 0;
    const { since, towards } = Store.get(this.key, { since: Number.POSITIVE_INFINITY, towards: '' });
    if (since <= now() && towards === aim) return now() - since;
    this.restart(aim);
    return 0;
  }

  restart(aim = '', since = now()): void {
    Store.set(this.key, { since, towards: aim });
  }

  stop(): void {
    Store.delete(this.key);
  }
}
