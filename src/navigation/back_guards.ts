import { log } from '@/core/log';
import type { Disposer } from '@/core/notifier';

/**
 * Answers whether a page may close. Asked when the player wants to leave, not when the client closes the page.
 * `isAway`: they leave by a link that leads away from all that is open, not by a step back.
 */
export type BackGuard = (isAway: boolean) => boolean | Promise<boolean>;

interface Entry {
  guard: BackGuard;
  hasUnsaved?: () => boolean;
}

/** The guards of a page and of its parts, which are asked before the player leaves it. */
export class BackGuards {
  private entries: readonly Entry[] = [];
  private asked: Promise<boolean> | null = null;

  get isEmpty(): boolean {
    return this.entries.length === 0;
  }

  /** Whether leaving would lose something. The player isn't asked. */
  get hasUnsaved(): boolean {
    return this.entries.some((entry) => entry.hasUnsaved?.());
  }

  add(guard: BackGuard, hasUnsaved?: () => boolean): Disposer {
    const entry = { guard, ...(hasUnsaved && { hasUnsaved }) };
    this.entries = [...this.entries, entry];
    return () => {
      this.entries = this.entries.filter((other) => other !== entry);
    };
  }

  /** Who follows a second link while they are still being asked answers for both. */
  allow(isAway = false): Promise<boolean> {
    this.asked ??= this.ask(isAway).finally(() => {
      this.asked = null;
    });
    return this.asked;
  }

  /** Asks the latest guard first, until one refuses. A guard that fails must not keep the player for ever. */
  private async ask(isAway: boolean): Promise<boolean> {
    for (const { guard } of [...this.entries].reverse()) {
      try {
        if (!(await guard(isAway))) return false;
      } catch (error) {
        log('BackGuards', 'a guard failed', error);
      }
    }
    return true;
  }
}
