import { useBackGuard, useRoute } from './route_context';
import { useBackSteps } from './route_state';

/**
 * For what the player has opened within a page, like a search: back closes that first, and only then the page. A main
 * tab goes without: who comes back to it finds all as it was.
 */
export function useClosedByBack(isOpen: boolean, close: () => void): void {
  const isStep = useRoute() !== null && isOpen;
  const leave = (isAway: boolean) => {
    if (!isAway) close();
    return isAway;
  };
  useBackGuard(isStep ? leave : undefined);
  useBackSteps(isStep ? 1 : 0);
}
