import { useEffect } from 'react';
import { afterFrame } from '@/components/after_frame';
import { useIsInSight } from '@/components/shown';
import { useNotifier } from '@/components/use_provider';
import { locator } from '@/core/locator';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { CMSPopupProvider } from './cms_popup_provider';

const { appIndex, sportIndex } = NavigationValueNotifier;

/** The partner's pop-ups for a tab that is named like a page, each time it comes into sight. Null for none. */
export function usePopupsOfTab(place: string | null): void {
  const isInSight = useIsInSight();
  const mainTab = useNotifier(appIndex, ({ version }) => version);
  const side = useNotifier(sportIndex, ({ version }) => version);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change may have brought the tab into sight
  useEffect(() => {
    // The tab that is being left hears of the change, too, and is in sight until the other one is drawn.
    if (place) return afterFrame(() => isInSight() && locator.get(CMSPopupProvider).visit(place));
  }, [place, isInSight, mainTab, side]);
}
