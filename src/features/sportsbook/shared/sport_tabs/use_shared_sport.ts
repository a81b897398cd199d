import { useLayoutEffect } from 'react';
import { useNotifier } from '@/components/use_provider';
import type { SportsTabModel } from '@/line/sport_tabs';
import type { NavigationValueNotifierType } from '@/navigation/navigation_value_notifier';
import type { SportsProvider } from '../games_by_sport_provider';
import { useChosenSport } from './use_chosen_sport';

/** The sports as they stand on screen: the pinned ones first. */
export function useShownTabs(provider: SportsProvider): readonly SportsTabModel[] {
  const tabs = useNotifier(provider, (own) => own.tabs);
  useNotifier(provider, ({ pinned }) => pinned?.ids);
  return provider.pinned?.first(tabs, ({ sportId }) => sportId) ?? tabs;
}

/** Has a provider follow the sport that is chosen here or on other screens. Gives the way to choose one. */
export function useSharedSport(
  provider: SportsProvider,
  type: NavigationValueNotifierType,
): (sportId: number) => void {
  const tabs = useNotifier(provider, (own) => own.tabs);
  const [chosenId, choose] = useChosenSport(type, tabs, useShownTabs(provider));
  // The provider moves on by itself when a sport ends, also while this view hears nothing.
  const selectedId = useNotifier(provider, ({ selectedSportId }) => selectedSportId);
  useLayoutEffect(() => {
    if (chosenId !== undefined && chosenId !== selectedId) provider.changeSport(chosenId);
  }, [provider, chosenId, selectedId]);
  return choose;
}
