import { createContext, useCallback, useContext, useEffect } from 'react';
import { type BackGuard, pageStack, type Route } from './page_stack';

/** The page, sheet or dialog in which a view stands; none in a main tab. */
export const RouteContext = createContext<Route | null>(null);

export const useRoute = (): Route | null => useContext(RouteContext);

/** Closes the page, sheet or dialog in which the view stands, whatever lies above it. */
export function useClose(): (result?: unknown) => void {
  const route = useRoute();
  return useCallback((result) => route && pageStack.close(route, result), [route]);
}

/** Asks `guard` when the player wants to go back. Where it answers false, the page stays. */
export function useBackGuard(guard: BackGuard): void {
  const route = useRoute();
  useEffect(() => (route ? pageStack.guard(route, guard) : undefined));
}
