import { log } from '@/core/log';
import type { Disposer } from '@/core/notifier';

/** May this close? Asked when the player wants to leave, not when the client closes it. */
export type BackGuard = () => boolean | Promise<boolean>;

/** What a page and its parts have to say before the player leaves it. */
export class BackGuards {
  private guards: readonly BackGuard[] = [];

  get isEmpty(): boolean {
    return this.guards.length === 0;
  }

  add(guard: BackGuard): Disposer {
    this.guards = [...this.guards, guard];
    return () => {
      this.guards = this.guards.filter((other) => other !== guard);
    };
  }

  /** Asks the latest first, until one refuses. One that fails must not keep the player for ever. */
  async allow(): Promise<boolean> {
    for (const guard of this.guards.toReversed()) {
      try {
        if (!(await guard())) return false;
      } catch (error) {
        log('BackGuards', 'a guard failed', error);
      }
    }
    return true;
  }
}
