import { defer, map, share, tap, timer } from 'rxjs';
import { locator } from '../locator';
import { ChangeNotifier, type Disposer } from '../notifier';

/** Ticks with each new second for everything on screen that shows a time, and rests while nobody listens. */
export class GlobalClock extends ChangeNotifier {
  /** Gives the time itself: a tab in the background misses ticks, so nobody may count them. */
  readonly listener = defer(() => timer(1_000 - (Date.now() % 1_000), 1_000)).pipe(
    tap(() => this.version++),
    map(() => new Date()),
    share(),
  );

  override readonly addListener = (listener: () => void): Disposer => {
    const ticks = this.listener.subscribe(listener);
    return () => ticks.unsubscribe();
  };
}

locator.register(GlobalClock, () => new GlobalClock());
