import {
  createContext,
  type ReactNode,
  useContext,
  useLayoutEffect,
  useState,
  useSyncExternalStore,
} from 'react';
import type { ChangeNotifier } from '@/core/notifier';
import { locator, type Type } from '@/init/locator';

const Provided = createContext<ReadonlyMap<unknown, ChangeNotifier>>(new Map());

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

/** The same for a notifier at hand. */
export function useNotifier<T extends ChangeNotifier, S>(notifier: T, select: (notifier: T) => S): S {
  return useSyncExternalStore(notifier.addListener, () => select(notifier));
}

interface ProvideProps<T extends ChangeNotifier> {
  type: Type<T>;
  create?: () => T;
  children: ReactNode;
}

/** Gives a page a provider of its own, which ends with it. */
export function Provide<T extends ChangeNotifier>({ type, create, children }: ProvideProps<T>) {
  const outer = useContext(Provided);
  const [provided, setProvided] = useState<ReadonlyMap<unknown, ChangeNotifier>>();
  // Built once mounted: a draw that React throws away would leave its subscriptions behind.
  // biome-ignore lint/correctness/useExhaustiveDependencies: one provider for the life of the page
  useLayoutEffect(() => {
    const provider = create ? create() : locator.create(type);
    setProvided(new Map(outer).set(type, provider));
    return () => provider.dispose();
  }, []);
  return provided && <Provided value={provided}>{children}</Provided>;
}
