import { type ReactNode, useSyncExternalStore } from 'react';
import type { MainTab } from '../main_tabs';
import { NavigationValueNotifier } from '../navigation_value_notifier';
import { useIsCovered } from '../route_state';
import { LossLine } from './loss_line';
import { Page } from './page';

interface ForeignPageProps {
  appBar: ReactNode;
  /** The main tab as which the page stands in the main shell. */
  tab?: MainTab | false;
  children: ReactNode;
}

const { appIndex } = NavigationValueNotifier;

/**
 * For a page of others that plays or pays with the player's money, or talks with them. Such a page goes on when our
 * connection is lost, so nothing may cover it: the bar says what is old, and the way back works.
 */
export function ForeignPage({ appBar, tab = false, children }: ForeignPageProps) {
  const isCovered = useIsCovered();
  const current = useSyncExternalStore(appIndex.addListener, () => appIndex.value);
  const bar = (
    <>
      {appBar}
      <LossLine isInSight={!isCovered && (!tab || tab === current)} />
    </>
  );
  return (
    <Page isFilled appBar={bar}>
      {children}
    </Page>
  );
}
