import { MobileNetworkChecker } from '@/core/http/mobile_network_checker';
import { OF_PLAYER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';
import { isTimeKnown, now } from '@/core/time/now';
import type { UserModel } from './user_model';
import type { UserProvider } from './user_provider';

/**
 * How often it is stored when the clock was last asked. Every second would be much to write. Shorter rests need it more
 * often, or the clock would take its own silence for one.
 */
const NOTE_MS = 20_000;

const ASK_MS = 20_000;
let askedForTimeAt = 0;

/**
 * Asks for the host's time. The start has asked for it, too, but that answer may be lost: nobody
 * would ever be reminded of anything.
 */
async function askForTime(): Promise<boolean> {
  if (performance.now() - askedForTimeAt < ASK_MS) return false;
  askedForTimeAt = performance.now();
  return MobileNetworkChecker.hasConnection();
}

type AimOwner = Pick<UserProvider, 'userModel' | 'isSwitchingSession' | 'parentCurrency'>;

/**
 * Counts for how long a player has been at something. What protects players depends on it, so neither a reload nor a
 * second tab nor the device's clock changes it: there is one beginning, by the back-end's clock, until the logout.
 */
export class PlayerClock {
  private readonly key: string;
  private readonly aimKey: string;
  /** A stored beginning that lies ahead of now, also by the time that the host has just told. */
  private impossible = 0;

  constructor(name: string) {
    this.key = `${OF_PLAYER}clock_${name}`;
    this.aimKey = `${OF_PLAYER}aim_${name}`;
  }

  /**
   * The time after which the player wants to be reminded. `own` reads it from their record. The records
   * of their other wallets don't have it, and what was chosen in the main account goes on holding there.
   * Null while the record isn't here.
   */
  aimOf(
    { userModel, isSwitchingSession, parentCurrency }: AimOwner,
    own: (user: UserModel) => number,
  ): number | null {
    if (!userModel.id || isSwitchingSession) return null;
    if (parentCurrency) return Store.get(this.aimKey, 0);
    const aim = Math.max(0, own(userModel));
    if (aim !== Store.get(this.aimKey, 0)) Store.set(this.aimKey, aim);
    return aim;
  }

  /**
   * In milliseconds. The clock begins when it is first asked. It begins anew when it counts towards another aim, or
   * when nobody has asked for `restMs`: the client was closed, and the player had their break.
   */
  elapsed(aim = '', restMs = Number.POSITIVE_INFINITY): number {
    if (!isTimeKnown()) {
      void askForTime();
      return 0;
    }
    const kept = Store.get(this.key, { since: Number.POSITIVE_INFINITY, towards: '', askedAt: 0 });
    const { since, towards, askedAt = since } = kept;
    if (since > now() && since !== Number.POSITIVE_INFINITY && since !== this.impossible) {
      void this.doubt(since);
      return 0;
    }
    if (since > now() || towards !== aim || now() - askedAt >= restMs) {
      this.restart(aim);
      return 0;
    }
    if (now() - askedAt >= Math.min(NOTE_MS, restMs / 2))
      Store.set(this.key, { since, towards, askedAt: now() });
    return now() - since;
  }

  /**
   * A beginning that lies ahead can mean that this tab's time is wrong: it stood still while the device slept, and
   * the tab in sight has learnt it anew since. To begin anew here would look like a break there, and both tabs
   * would do so for ever. So the host is asked first.
   */
  private async doubt(since: number): Promise<void> {
    if ((await askForTime()) && since > now()) this.impossible = since;
  }

  restart(aim = '', since = now()): void {
    Store.set(this.key, { since, towards: aim, askedAt: now() });
  }

  stop(): void {
    Store.delete(this.key);
  }
}
