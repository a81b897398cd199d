import { ChangeNotifier } from '../notifier';
import { onNewSession } from './new_session';
import type { Orbel } from './orbel_hub';

/**
 * Something that is good for one session: a new session follows a change of the language, a logout and a lost
 * connection. It is asked for again in the next session while somebody listens, or else once somebody does:
 * closed pages ask for nothing.
 */
export abstract class OfSession extends ChangeNotifier {
  protected isOld = false;

  constructor(orbel: Orbel) {
    super();
    this.own(onNewSession(orbel, () => this.growOld()));
  }

  /** Whether an answer is still owed to whoever has asked. */
  protected abstract get isAwaited(): boolean;

  /** Asks again. Does nothing where nobody has asked yet. */
  protected abstract askAgain(): void;

  protected override onHeard(): void {
    super.onHeard();
    this.renewOld();
  }

  /** What is kept no longer holds: it is asked for again now, or once somebody listens. */
  protected growOld(): void {
    this.isOld = true;
    if (this.isHeard || this.isAwaited) this.renewOld();
  }

  private renewOld(): void {
    if (!this.isOld) return;
    this.isOld = false;
    this.askAgain();
  }
}
