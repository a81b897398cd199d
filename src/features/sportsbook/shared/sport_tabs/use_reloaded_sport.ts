import { useLayoutEffect } from 'react';
import { useReloaded } from '@/components/use_reloaded';
import type { SportsProvider } from '../games_by_sport_provider';

/**
 * Has a reload come back to the sport that the player has chosen in a list. Gives the way to choose one. `name`: of the
 * list; `first`: the sport that is open first.
 */
export function useReloadedSport(provider: SportsProvider, name: string, first = 0) {
  const [chosenId, keep] = useReloaded(`${name}.sport`, first);
  useLayoutEffect(() => {
    if (chosenId) provider.changeSport(chosenId);
  }, [provider, chosenId]);
  return (id: number) => {
    keep(id);
    // It may be the chosen one already, for which another stood in.
    provider.changeSport(id);
  };
}
