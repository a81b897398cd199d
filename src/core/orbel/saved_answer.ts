import type { JsonMap } from '../json';
import { accountId } from '../player';
import { KeptAnswer } from './kept_answer';
import type { Orbel } from './orbel_hub';

/** Some back-ends give the old state for so long after they have accepted a change. */
const LATE_MS = 40_000;

interface Correction {
  readonly orbel: Orbel;
  readonly of: string;
  readonly change: (data: unknown) => unknown;
}

/** Those of the last moments. A page that is left and opened again asks anew, and may still be given the old state. */
const corrections = new Set<Correction>();

/**
 * An answer that the player changes by what they save. Each `correct` is laid over the next answers, too, which may not
 * know of the change yet: what is saved next is made from them, and would undo it. An answer that does know has to come
 * out of it as it is.
 */
export class SavedAnswer<T> extends KeptAnswer<T> {
  override correct(change: (data: T) => T, none?: T): void {
    const correction = { orbel: this.orbel, of: this.key, change: change as Correction['change'] };
    corrections.add(correction);
    setTimeout(() => {
      corrections.delete(correction);
      // Another device may have changed the same again meanwhile.
      this.growOld();
    }, LATE_MS);
    super.correct(change, none);
  }

  protected override tryToRead(answer: JsonMap): T | null {
    const data = super.tryToRead(answer);
    if (data === null) return null;
    const own = [...corrections].filter(({ orbel, of }) => orbel === this.orbel && of === this.key);
    return own.reduce<unknown>((all, { change }) => change(all), data) as T;
  }

  private get key(): string {
    const request = typeof this.request === 'function' ? this.request() : this.request;
    return `${accountId.value} ${request?.command}`;
  }
}
