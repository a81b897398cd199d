import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import type { ChangeNotifier } from '@/core/notifier';
import { locator, type Type } from '@/init/locator';

const Provided = createContext<ReadonlyMap<unknown, ChangeNotifier>>(new Map());

/** False around what is kept but out of sight: it hears of no change, and catches up when it is shown again. */
export const ShownContext = createContext(true);

/**
 * A provider of the surrounding `<Provide>`, or else the one that the whole client shares. With `select` the view
 * is drawn anew only when what it selects changes; it must select a plain value or an object that keeps its
 * identity, never one made on the spot.
 */
export function useProvider<T extends ChangeNotifier>(type: Type<T>): T;
export function useProvider<T extends ChangeNotifier, S>(type: Type<T>, select: (provider: T) => S): S;
export function useProvider<T extends ChangeNotifier, S>(type: Type<T>, select?: (provider: T) => S): T | S {
  const provider = (useContext(Provided).get(type) as T | undefined) ?? locator.get(type);
  const selected = useNotifier<T, S | number>(provider, select ?? ((own) => own.version));
  return select ? (selected as S) : provider;
}

const hearNothing = () => () => {};

/** The same for a notifier at hand. */
export function useNotifier<T extends ChangeNotifier, S>(notifier: T, select: (notifier: T) => S): S {
  const isShown = useContext(ShownContext);
  return useSyncExternalStore(isShown ? notifier.addListener : hearNothing, () => select(notifier));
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
  // Built once mounted: a draw that React throws away would leave its subscriptions behind.
  useLayoutEffect(() => {
    // Runs again when a view below has been waiting for its code.
    if (own.current) return;
    own.current = create ? create() : locator.create(type);
    setProvided(new Map(outer).set(type, own.current));
  }, [type, create, outer]);
  useEffect(() => () => own.current?.dispose(), []);
  return provided && <Provided value={provided}>{children}</Provided>;
}
