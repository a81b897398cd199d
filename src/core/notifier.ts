import { log } from './log';

export type Disposer = () => void;

/** Anything that ends with a call: a subscription, a socket request, a disposer. */
export type Owned = Disposer | { unsubscribe(): void } | { dispose(): void };

function end(owned: Owned): void {
  if (typeof owned === 'function') owned();
  else if ('unsubscribe' in owned) owned.unsubscribe();
  else owned.dispose();
}

/** State that tells its listeners when something they can see has changed. */
export class ChangeNotifier {
  private readonly listeners = new Set<() => void>();
  private readonly owned: Owned[] = [];
  private disposed = false;

  /** Work that runs only while somebody listens: what starts it, and what ends it. */
  private readonly attended: { start(): Disposer; stop?: Disposer }[] = [];

  /** Counts the notifications, so that a view can tell two states apart. */
  version = 0;

  get isDisposed(): boolean {
    return this.disposed;
  }

  protected get isHeard(): boolean {
    return this.listeners.size > 0;
  }

  /** An arrow function, so that it can be passed on by itself. */
  readonly addListener = (listener: () => void): Disposer => {
    this.listeners.add(listener);
    if (this.listeners.size === 1) this.onHeard();
    return () => {
      if (this.listeners.delete(listener) && !this.isHeard) this.endAttended();
    };
  };

  /** Runs `start` whenever somebody begins to listen, and the function that it gives once nobody listens any more. */
  protected whileHeard(start: () => Disposer): void {
    this.attended.push({ start, ...(this.isHeard && { stop: start() }) });
  }

  /**
   * Tells the news of `source` as this object's own. It listens to `source` only while somebody listens here, so
   * that `source` can rest as well.
   */
  protected handOn<T extends ChangeNotifier>(source: T): T {
    let heard = source.version;
    this.whileHeard(() => {
      if (source.version !== heard) this.version++;
      const stop = source.addListener(() => this.notifyListeners());
      return () => {
        stop();
        heard = source.version;
      };
    });
    return source;
  }

  /** Called when somebody listens, after a time when nobody did. */
  protected onHeard(): void {
    for (const one of this.attended) one.stop = one.start();
  }

  private endAttended(): void {
    for (const one of this.attended) {
      one.stop?.();
      one.stop = undefined;
    }
  }

  notifyListeners(): void {
    if (this.disposed) return;
    this.version++;
    for (const listener of [...this.listeners]) {
      try {
        listener();
      } catch (error) {
        // One broken listener must not keep the others from the news.
        log(this.constructor.name, 'a listener failed', error);
      }
    }
  }

  /** Ends `owned` together with this object. Call it on the line that sets something up. */
  protected own<T extends Owned>(owned: T): T {
    if (this.disposed) end(owned);
    else this.owned.push(owned);
    return owned;
  }

  /** Runs `action` every `ms` for as long as this object lives. */
  protected every(ms: number, action: () => void): Disposer {
    const timer = setInterval(action, ms);
    return this.own(() => clearInterval(timer));
  }

  dispose(): void {
    if (this.disposed) return;
    this.disposed = true;
    this.listeners.clear();
    this.endAttended();
    for (const owned of this.owned.splice(0).reverse()) end(owned);
  }
}

/** One observable value. Setting it to what it already is tells nobody. */
export class ValueNotifier<T> extends ChangeNotifier {
  constructor(private current: T) {
    super();
  }

  get value(): T {
    return this.current;
  }

  set value(next: T) {
    if (Object.is(next, this.current)) return;
    this.current = next;
    this.notifyListeners();
  }
}
