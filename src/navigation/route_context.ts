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
  // Other news don't reach what is out of sight.
  return useSyncExternalStore(pageStack.addListener, () =>
    pageStack.routes.some((route) => route.id > id && isPage(route)),
  );
}

/** The guards of the page or main tab in which a view stands. */
export const GuardsContext = createContext<Pick<BackGuards, 'add'> | null>(null);

/** One and the same for all that stands in one page, sheet, dialog or main tab. */
export const usePlace = (): unknown => useContext(GuardsContext);

/** Closes the page, sheet or dialog in which the view stands, whatever lies above it. */
export function useClose(): (result?: unknown) => void {
  const route = useRoute();
  return useCallback((result) => route && pageStack.close(route, result), [route]);
}

/** For who comes back after a while: whether the page in which the view stands is there, with no other over it. */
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
 * For what goes on in steps on its page: a guard leads back through them. Each has an entry in the browser's history, since
 * a browser may skip one that was put back without a tap, and leave the client.
 */
export function useBackSteps(steps: number): void {
  const route = useRoute();
  useEffect(() => (route && steps ? pageStack.addSteps(route, steps) : undefined), [route, steps]);
}
