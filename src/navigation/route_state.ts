import { useCallback, useEffect, useSyncExternalStore } from 'react';
import { isPage, pageStack } from './page_stack';
import { useRoute } from './route_context';

/** Whether another page lies over the one in which the view stands. What plays there has to stop by itself. */
export function useIsCovered(): boolean {
  const { id } = useRoute() ?? { id: 0 };
  // Not by `useNotifier`: its news don't reach a view that is out of sight.
  return useSyncExternalStore(pageStack.addListener, () =>
    pageStack.routes.some((route) => route.id > id && isPage(route)),
  );
}

/**
 * For whatever takes a while: tells whether the page in which the view stands is still open, with no other over it.
 */
export function useIsInFront(): () => boolean {
  const route = useRoute();
  return useCallback(() => route !== null && pageStack.routes.findLast(isPage) === route, [route]);
}

/**
 * For a page on which something goes on in steps, with a guard that leads back through them. Each step has an entry
 * in the browser's history: a browser may skip an entry that was put back without a tap, and leave the client.
 */
export function useBackSteps(steps: number): void {
  const route = useRoute();
  useEffect(() => (route && steps ? pageStack.addSteps(route, steps) : undefined), [route, steps]);
}
