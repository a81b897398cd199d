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

  /** Those whose news this one hands on, with the last that it has heard. */
  private readonly sources = new Map<ChangeNotifier, { heard: number; stop?: Disposer }>();

  /** Counts the notifications, so that a view can tell two states apart. */
  version = 0;

  get isDisposed(): boolean {
    return this.disposed;
  }

  protected get isHeard(): boolean {
    return this.listeners.size > 0;
  }

  /** An arrow function, so that it can be handed on as it is. */
  readonly addListener = (listener: () => void): Disposer => {
    this.listeners.add(listener);
    if (this.listeners.size === 1) this.onHeard();
    return () => {
      if (this.listeners.delete(listener) && !this.isHeard) this.stopHandingOn();
    };
  };

  /**
   * Tells the news of `source` as its own. It listens there only while somebody listens here, so that `source` can
   * rest as well.
   */
  protected handOn<T extends ChangeNotifier>(source: T): T {
    this.sources.set(source, { heard: source.version });
    return source;
  }

  /** Somebody listens, after a time when nobody did. */
  protected onHeard(): void {
    for (const [source, own] of this.sources) {
      if (source.version !== own.heard) this.version++;
      own.stop = source.addListener(() => this.notifyListeners());
    }
  }

  private stopHandingOn(): void {
    for (const [source, own] of this.sources) {
      own.stop?.();
      own.heard = source.version;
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
    for (const owned of this.owned.splice(0).reverse()) end(owned);
    this.listeners.clear();
    this.stopHandingOn();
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
