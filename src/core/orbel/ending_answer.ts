import { spread } from '@/values/growing_pause';
import type { JsonMap } from '../json';
import { now } from '../time/now';
import { KeptAnswer } from './kept_answer';
import type { Orbel } from './orbel_hub';
import type { OrbelRequest } from './queries';

/** No timer of a browser runs for longer than 24 days. */
const DAY_MS = 86_400_000;
/**
 * Asked in the very moment that an offer ends, the back-end could still name it. And many end for all players at once:
 * at three on a Saturday.
 */
const AFTER_MS = 2_000;

/** An answer whose parts end at times of their own, like offers: it is asked for again after each of these ends. */
export class EndingAnswer<T> extends KeptAnswer<T> {
  private end: ReturnType<typeof setTimeout> | undefined;

  /** `endsOf`: when the parts end, in milliseconds. */
  constructor(
    orbel: Orbel,
    request: OrbelRequest | (() => OrbelRequest | null),
    read: (data: JsonMap) => T | null,
    private readonly endsOf: (data: T) => readonly number[],
  ) {
    super(orbel, request, read);
    this.own(() => clearTimeout(this.end));
  }

  override notifyListeners(): void {
    super.notifyListeners();
    clearTimeout(this.end);
    // An answer can still come once the player has left: a timer would keep it in memory for a day.
    if (this.isDisposed) return;
    // A part whose end has passed, and that is still named, would have it asked for without end.
    const left = this.data ? this.endsOf(this.data).flatMap((end) => (end > now() ? end - now() : [])) : [];
    if (left.length)
      this.end = setTimeout(() => this.growOld(), Math.min(DAY_MS, Math.min(...left) + spread(AFTER_MS)));
  }
}
