import { noteWallet } from '../in_this_wallet';
import type { JsonMap } from '../json';
import { accountId, playerNumber } from '../player';
import { OF_PLAYER } from '../storage/of_player';
import { Store } from '../storage/store';
import { now } from '../time/now';
import { type ActOptions, type ActOutcome, act } from './act';
import { KeptAnswer } from './kept_answer';
import type { Orbel } from './orbel_hub';
import type { OrbelRequest } from './queries';

/** Some back-ends give the old state for so long after they have accepted a change. */
export const LATE_MS = 40_000;
/** Names the answer that was changed last: other tabs read it anew. */
const CHANGED = `${OF_PLAYER}changed_answer`;

interface Correction {
  readonly orbel: Orbel;
  readonly of: string;
  readonly change: (data: unknown) => unknown;
}

/** Those of the last moments. A page that is left and opened again asks anew, and may still be given the old state. */
const corrections = new Set<Correction>();
playerNumber.addListener(() => corrections.clear());

/**
 * An answer that the player changes by what they save. Each `correct` is laid over the next answers, too, until one
 * knows of the change: what is saved next is made from them, and would undo it. An answer that does know has to come out
 * of it as it is.
 */
export class SavedAnswer<T> extends KeptAnswer<T> {
  constructor(...rest: ConstructorParameters<typeof KeptAnswer<T>>) {
    super(...rest);
    this.own(
      Store.onChangeElsewhere(CHANGED, () => {
        if (!Store.get(CHANGED, '').startsWith(`${this.key} `)) return;
        // What was saved here may have been changed back there.
        for (const correction of this.corrections) corrections.delete(correction);
        this.growOld();
      }),
    );
  }

  /** Sends `request`, by which the back-end makes `change`. */
  async carryOut(request: OrbelRequest, change: (data: T) => T, options: ActOptions): Promise<ActOutcome> {
    const isSameWallet = noteWallet();
    const outcome = await act(this.orbel, request, options);
    if (outcome.is === 'done' && isSameWallet()) this.correct(change);
    return outcome;
  }

  override correct(change: (data: T) => T, none?: T): void {
    const correction = { orbel: this.orbel, of: this.key, change: change as Correction['change'] };
    corrections.add(correction);
    // Another device may have changed the same again meanwhile.
    setTimeout(() => corrections.delete(correction) && this.growOld(), LATE_MS);
    super.correct(change, none);
    Store.set(CHANGED, `${this.key} ${now()}`);
  }

  protected override tryToRead(answer: JsonMap): T | null {
    let data = super.tryToRead(answer);
    if (data === null) return null;
    for (const correction of this.corrections) {
      const corrected = correction.change(data) as T;
      if (JSON.stringify(corrected) === JSON.stringify(data)) corrections.delete(correction);
      data = corrected;
    }
    return data;
  }

  private get corrections(): Correction[] {
    return [...corrections].filter(({ orbel, of }) => orbel === this.orbel && of === this.key);
  }

  private get key(): string {
    const request = typeof this.request === 'function' ? this.request() : this.request;
    return `${accountId.value} ${request?.rid}`;
  }
}
