import {
  createContext,
  useCallback,
  useContext,
  useEffect,
  useLayoutEffect,
  useRef,
  useSyncExternalStore,
} from 'react';
import type { BackGuard, BackGuards } from './back_guards';
import { isPage, pageStack, type Route } from './page_stack';

/** The page, sheet or dialog in which a view stands; none in a main tab. */
export const RouteContext = createContext<Route | null>(null);

export const useRoute = (): Route | null => useContext(RouteContext);

/** Whether another page lies over the one in which the view stands. What plays there has to stop by itself. */
export function useIsCovered(): boolean {
  const { id } = useRoute() ?? { id: 0 };
  // Not by `useNotifier`: its news don't reach a view that is out of sight.
  return useSyncExternalStore(pageStack.addListener, () =>
    pageStack.routes.some((route) => route.id > id && isPage(route)),
  );
}

/** The guards of the page or main tab in which a view stands. */
export const GuardsContext = createContext<Pick<BackGuards, 'add'> | null>(null);

/** The same object for all that stands in one page, sheet, dialog or main tab. */
export const usePlace = (): unknown => useContext(GuardsContext);

/** Closes the page, sheet or dialog in which the view stands, whatever lies above it. */
export function useClose(): (result?: unknown) => void {
  const route = useRoute();
  return useCallback((result) => route && pageStack.close(route, result), [route]);
}

/**
 * For whatever takes a while: tells whether the page in which the view stands is still open, with no other over it.
 */
export function useIsInFront(): () => boolean {
  const route = useRoute();
  return useCallback(() => route !== null && pageStack.routes.findLast(isPage) === route, [route]);
}

/**
 * Asks `guard` when the player wants to go back, or to another main tab. Where it answers false, the page stays. A page
 * and its parts may each have one. `hasUnsaved` tells whether leaving would lose something, without asking anybody.
 */
export function useBackGuard(guard: BackGuard | undefined, hasUnsaved?: () => boolean): void {
  const guards = useContext(GuardsContext);
  const latest = useRef({ guard, hasUnsaved });
  useLayoutEffect(() => {
    latest.current = { guard, hasUnsaved };
  });
  const isOn = guard !== undefined;
  useEffect(() => {
    if (!isOn) return undefined;
    return guards?.add(
      (isAway) => latest.current.guard?.(isAway) ?? true,
      () => latest.current.hasUnsaved?.() ?? false,
    );
  }, [guards, isOn]);
}

/**
 * For a page on which something goes on in steps, with a guard that leads back through them. Each step has an entry
 * in the browser's history: a browser may skip an entry that was put back without a tap, and leave the client.
 */
export function useBackSteps(steps: number): void {
  const route = useRoute();
  useEffect(() => (route && steps ? pageStack.addSteps(route, steps) : undefined), [route, steps]);
}
