import { useContext, useLayoutEffect } from 'react';
import { PlaceContext } from '@/components/place_context';
import type { HeadMarket } from '@/line/head_market';

/** Has a reload come back to the market that the player has chosen for the cards of a page. `name`: of their list. */
export function useReloadedMarket(headMarket: HeadMarket, name: string): void {
  const { name: place, isNew } = useContext(PlaceContext);
  useLayoutEffect(() => headMarket.keepAs(`${name} ${place}`, isNew), [headMarket, name, place, isNew]);
}
