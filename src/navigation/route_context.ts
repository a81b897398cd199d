import { createContext, useCallback, useContext, useEffect, useLayoutEffect, useRef } from 'react';
import type { BackGuard, BackGuards } from './back_guards';
import { pageStack, type Route } from './page_stack';

/** The page, sheet or dialog in which a view stands; none in a main tab. */
export const RouteContext = createContext<Route | null>(null);

export const useRoute = (): Route | null => useContext(RouteContext);

/** Whether a view stands in a main tab, not in a page, sheet or dialog above it. */
export const useIsMainTab = (): boolean => useRoute() === null;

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
