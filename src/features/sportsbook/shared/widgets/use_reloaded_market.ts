import { useEffect, useLayoutEffect } from 'react';
import { useReloaded } from '@/components/use_reloaded';
import type { HeadMarket } from '@/line/head_market';
import { MarketType } from '@/line/market_type';

/** Has a reload come back to the market that the player has chosen for the cards of a list. `name`: of the list. */
export function useReloadedMarket(headMarket: HeadMarket, name: string): void {
  const [chosen, keep] = useReloaded(`${name}.market`, headMarket.type.value);
  useLayoutEffect(() => {
    const type = Object.values(MarketType).find(({ value }) => value === chosen);
    if (type) headMarket.marketChanged(type);
  }, [headMarket, chosen]);
  useEffect(() => headMarket.addListener(() => keep(headMarket.type.value)), [headMarket, keep]);
}
