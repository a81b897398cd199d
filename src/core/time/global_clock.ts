import { locator } from '../locator';
import { ChangeNotifier, type Disposer } from '../notifier';
import { type Stream, Subject } from '../subject';
import { now } from './now';

/** Ticks with each new second for everything on screen that shows a time, and rests while nobody listens. */
export class GlobalClock extends ChangeNotifier {
  private readonly ticks = new Subject<Date>();
  private timer: ReturnType<typeof setTimeout> | undefined;

  /** Gives the time itself with each tick: a tab in the background misses ticks, so nobody may count them. */
  readonly listener: Stream<Date> = {
    subscribe: (hear) => {
      if (!this.ticks.observed) this.wait();
      const own = this.ticks.subscribe(hear);
      const unsubscribe = () => {
        own.unsubscribe();
        if (!this.ticks.observed) clearTimeout(this.timer);
      };
      return { unsubscribe };
    },
  };

  override readonly addListener = (listener: () => void): Disposer => {
    const ticks = this.listener.subscribe(listener);
    return () => ticks.unsubscribe();
  };

  private wait(): void {
    this.timer = setTimeout(
      () => {
        this.wait();
        this.version++;
        this.ticks.next(new Date());
      },
      1_000 - (now() % 1_000),
    );
  }
}

locator.register(GlobalClock, () => new GlobalClock(), 'client');
