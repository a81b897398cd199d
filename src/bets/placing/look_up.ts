import type { JsonMap } from '@/core/json';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import type { OrbelRequest } from '@/core/orbel/queries';
import { accountId } from '@/core/player';
import { now } from '@/core/time/now';

export interface LookUpTimes {
  /** Between two looks. */
  pauseMs: number;
  /** For so long an order may still arrive: live bets are held back for some seconds. */
  leastMs: number;
  mostMs: number;
}

/** An order that has left, and can be looked up. */
export interface Traceable {
  sentAt: number;
  /** The account that it left from: no other knows of it. */
  account: string;
  /** Its key in what all tabs share. Null where the browser has no locks, or it was never kept there. */
  copy: string | null;
}

/** Some histories show a bet, and what was cashed out of it, only this long after. */
export const LATE_MS = 40_000;

/** How long an order may still turn up in a history that doesn't have it yet. */
export const lateFor = ({ sentAt }: Traceable): number => Math.min(LATE_MS, sentAt + LATE_MS - now());

const TIMES: LookUpTimes = { pauseMs: 3_000, leastMs: 20_000, mostMs: 60_000 };

/** Finds out what has become of a request whose answer was lost, without ever sending it again. */
export class LookUp {
  private isOver = false;
  private readonly waiting = new Set<() => void>();

  constructor(
    private readonly orbel: Orbel,
    private readonly times = TIMES,
  ) {}

  /**
   * Asks until `read` is sure that the request was carried out. If it never is, gives what there is at a time when
   * nothing can arrive any more, or after `forMs`. While the player uses another account, it waits. A back-end that
   * goes on refusing counts as one that has nothing new: before the search ends, the player can't bet.
   */
  async find<T>(
    { sentAt, account }: Traceable,
    request: OrbelRequest,
    read: (data: JsonMap) => { found: T; isSure: boolean },
    forMs?: number,
  ): Promise<T> {
    const { pauseMs, leastMs, mostMs } = this.times;
    // By `performance.now()`: a jump of the device's clock must not end the search.
    let givenUpAt: number | null = null;
    let refusedAt: number | null = null;
    let latest: JsonMap = {};
    while (!this.isOver) {
      const canAsk = this.orbel.inSession && accountId.value === account;
      const askedAt = performance.now();
      const answer = canAsk ? await askOrbel(this.orbel, request) : null;
      const isTold = answer && !answer.madeUp && accountId.value === account;
      refusedAt = isTold && answer.error ? (refusedAt ?? askedAt) : null;
      if (refusedAt !== null && askedAt - refusedAt >= Math.max(forMs ?? mostMs, leastMs))
        return read(latest).found;
      if (isTold && !answer.error) {
        latest = answer.data;
        const { found, isSure } = read(latest);
        // A lost connection may still deliver the request, after pauses that grow with the time it was away.
        givenUpAt ??= performance.now() + (forMs ?? Math.min(Math.max(now() - sentAt, leastMs), mostMs));
        // A slow answer, or one that a sleeping tab finds late, may be older than the order that it is to tell of.
        if (isSure || askedAt >= givenUpAt) return found;
      }
      await this.pause(pauseMs);
    }
    // The player has left, and with them the page that waited.
    return new Promise(() => {});
  }

  /** Looks at once, without waiting for the end of the pause. */
  readonly lookNow = (): void => {
    for (const wake of [...this.waiting]) wake();
  };

  dispose(): void {
    this.isOver = true;
    this.lookNow();
  }

  private pause(ms: number): Promise<void> {
    return new Promise((resolve) => {
      const wake = () => {
        clearTimeout(timer);
        this.waiting.delete(wake);
        resolve();
      };
      const timer = setTimeout(wake, ms);
      this.waiting.add(wake);
    });
  }
}
