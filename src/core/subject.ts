import { log } from './log';

export interface Listening {
  unsubscribe(): void;
}

/** A source of values that can be listened to: answers, events, each new second. */
export interface Stream<T> {
  subscribe(hear: (value: T) => void): Listening;
}

/** Tells each value to whoever listens at that moment. Where only the change counts, a `ChangeNotifier` does. */
export class Subject<T> implements Stream<T> {
  private readonly listeners = new Set<{ hear: (value: T) => void }>();

  get observed(): boolean {
    return this.listeners.size > 0;
  }

  subscribe(hear: (value: T) => void): Listening {
    const own = { hear };
    this.listeners.add(own);
    return { unsubscribe: () => void this.listeners.delete(own) };
  }

  next(value: T): void {
    for (const own of [...this.listeners]) {
      // Another listener may have ended this one.
      if (!this.listeners.has(own)) continue;
      try {
        own.hear(value);
      } catch (error) {
        // One broken listener must not keep the others from the news.
        log('Subject', 'a listener failed', error);
      }
    }
  }
}
