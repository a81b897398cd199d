import {
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import { locator, type Type } from '@/core/locator';
import type { ChangeNotifier, Disposer } from '@/core/notifier';

const Provided = createContext<ReadonlyMap<unknown, ChangeNotifier>>(new Map());

/** Tells views whether they are in sight. Out of it they hear no news, and are brought up to date once they are back. */
export class NewsGate {
  private isOpen = true;
  private readonly watches = new Set<{ start(): Disposer; stop?: Disposer }>();

  /** `outer`: the gate of the part around. While that is out of sight, all that stands in it is, too. */
  constructor(private readonly outer?: NewsGate) {}

  /** Runs `start` whenever the views come into sight, and the function that it returns once they are out of sight. */
  whileShown(start: () => Disposer): Disposer {
    const begin = () => {
      const watch = { start, ...(this.isOpen && { stop: start() }) };
      this.watches.add(watch);
      return () => {
        this.watches.delete(watch);
        watch.stop?.();
      };
    };
    return this.outer ? this.outer.whileShown(begin) : begin();
  }

  listen(notifier: ChangeNotifier, listener: () => void): Disposer {
    let heard = notifier.version;
    return this.whileShown(() => {
      const end = notifier.addListener(listener);
      if (notifier.version !== heard) listener();
      return () => {
        heard = notifier.version;
        end();
      };
    });
  }

  get isShown(): boolean {
    return this.isOpen && this.outer?.isShown !== false;
  }

  close(): void {
    this.isOpen = false;
    for (const watch of this.watches) {
      watch.stop?.();
      watch.stop = undefined;
    }
  }

  open(): void {
    this.isOpen = true;
    // A watch that starts can end others.
    for (const watch of [...this.watches]) if (this.watches.has(watch)) watch.stop ??= watch.start();
  }
}

export const NewsContext = createContext(new NewsGate());

/**
 * A provider of the surrounding `<Provide>`, or else the one that the whole client shares, for a view that only calls
 * it: nothing that the provider tells draws the view anew.
 */
export function useProviderItself<T extends ChangeNotifier>(type: Type<T>): T {
  return (useContext(Provided).get(type) as T | undefined) ?? locator.get(type);
}

/**
 * What the view shows of a provider. With `select` the view is drawn anew only when what it selects changes; it must
 * select a plain value or an object that keeps its identity, never one made on the spot.
 */
export function useProvider<T extends ChangeNotifier>(type: Type<T>): T;
export function useProvider<T extends ChangeNotifier, S>(type: Type<T>, select: (provider: T) => S): S;
export function useProvider<T extends ChangeNotifier, S>(type: Type<T>, select?: (provider: T) => S): T | S {
  const provider = useProviderItself(type);
  const selected = useNotifier<T, S | number>(provider, select ?? (({ version }) => version));
  return select ? (selected as S) : provider;
}

/** Redraws the view when what `select` reads from this notifier changes. */
export function useNotifier<T extends ChangeNotifier, S>(notifier: T, select: (notifier: T) => S): S {
  const news = useContext(NewsContext);
  const subscribe = useCallback((listener: () => void) => news.listen(notifier, listener), [news, notifier]);
  return useSyncExternalStore(subscribe, () => select(notifier));
}

interface ProvideProps<T extends ChangeNotifier> {
  type: Type<T>;
  create?: () => T;
  children: ReactNode;
}

/** Gives a page a provider of its own, which ends with it. */
export function Provide<T extends ChangeNotifier>({ type, create, children }: ProvideProps<T>) {
  const outer = useContext(Provided);
  const own = useRef<T>(null);
  const [provided, setProvided] = useState<ReadonlyMap<unknown, ChangeNotifier>>();
  // The provider is built once the view is mounted: a draw that React throws away would leave subscriptions behind.
  useLayoutEffect(() => {
    // The effect runs again when a view below has been waiting for its code.
    if (own.current) return;
    own.current = create ? create() : locator.create(type);
    setProvided(new Map(outer).set(type, own.current));
  }, [type, create, outer]);
  useEffect(() => () => own.current?.dispose(), []);
  return provided && <Provided value={provided}>{children}</Provided>;
}
