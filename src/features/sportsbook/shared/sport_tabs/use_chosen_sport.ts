import { useCallback, useEffect, useRef } from 'react';
import { useNotifier } from '@/components/use_provider';
import type { SportsTabModel } from '@/line/sport_tabs';
import { getSportOptionFromId } from '@/line/tables/sports';
import {
  NavigationValueNotifier,
  type NavigationValueNotifierType,
  type TabNavigationIndexModel,
} from '@/navigation/navigation_value_notifier';

type Tabs = readonly SportsTabModel[];

/** Lists in which the player also chooses the matches, as by day or time: with others the chosen sport comes back. */
const CHANGED_BY_PLAYER: readonly NavigationValueNotifierType[] = [
  'prematchIndex',
  'ePrematchIndex',
  'liveCalendarIndex',
  'searchSportIndex',
];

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
  const note = useCallback(
    (id: number, isUsual?: boolean) => {
      const index = tabs.findIndex(({ sportId }) => sportId === id);
      NavigationValueNotifier.setValue(type, isUsual ? { id, index, isUsual } : { id, index });
    },
    [type, tabs],
  );
  const choose = useCallback((id: number) => note(id), [note]);
  const isSteady = !CHANGED_BY_PLAYER.includes(type);
  const met = useRef<number>(undefined);
  useEffect(() => {
    if (!chosen) return;
    if (wanted.id === chosen.sportId) met.current = wanted.id;
    // Notes the sport that is shown as the chosen one. Else a pin that moves another sport to the front would choose
    // that. And a player who has seen another sport in place of one without games reads on there, though that has
    // games again. But a list that hasn't shown the sport since it was chosen may not know it yet, or never have it,
    // while another list does.
    else if (wanted.id === undefined || (isSteady && wanted.id === met.current))
      note(chosen.sportId, wanted.isUsual || (wanted.id ?? wanted.key ?? wanted.index) === undefined);
  });
  return [chosen?.sportId, choose];
}
