import { useCallback, useEffect } from 'react';
import { useNotifier } from '@/components/use_provider';
import type { SportsTabModel } from '@/line/sport_tabs';
import { getSportOptionFromId } from '@/line/tables/sports';
import {
  NavigationValueNotifier,
  type NavigationValueNotifierType,
  type TabNavigationIndexModel,
} from '@/navigation/navigation_value_notifier';

type Tabs = readonly SportsTabModel[];

function findTab(tabs: Tabs, { index, id, key }: TabNavigationIndexModel): SportsTabModel | undefined {
  if (id !== undefined) return tabs.find(({ sportId }) => sportId === id);
  if (key !== undefined) return tabs.find(({ sportId }) => getSportOptionFromId(sportId).alias === key);
  return index === undefined ? undefined : tabs[index];
}

/**
 * The sport chosen among `tabs`, and the way to choose another. Other screens do it with
 * `NavigationValueNotifier.setValue(type, { id })`. `shown`: the same tabs as they stand on screen; the first of them
 * stands in for a sport that has no games any more.
 */
export function useChosenSport(
  type: NavigationValueNotifierType,
  tabs: Tabs,
  shown: Tabs = tabs,
): [number | undefined, (sportId: number) => void] {
  const wanted = useNotifier(NavigationValueNotifier[type], ({ value }) => value);
  const chosen = findTab(tabs, wanted) ?? shown[0];
  const choose = useCallback(
    (id: number) =>
      NavigationValueNotifier.setValue(type, { id, index: tabs.findIndex(({ sportId }) => sportId === id) }),
    [type, tabs],
  );
  // Else a pin that moves another sport to the front would choose that. What stands in for a sport without games is no
  // choice: the player's own comes back with its games.
  useEffect(() => {
    if (chosen && wanted.id === undefined) choose(chosen.sportId);
  });
  return [chosen?.sportId, choose];
}
