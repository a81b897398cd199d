import { type ReactNode, useEffect, useSyncExternalStore } from 'react';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import type { MainTab } from '../main_tabs';
import { NavigationValueNotifier } from '../navigation_value_notifier';
import { useIsCovered } from '../route_context';
import styles from './foreign_page.module.css';
import { Page } from './page';

interface ForeignPageProps {
  appBar: ReactNode;
  /** As which of them it stands in the main shell. */
  tab?: MainTab | false;
  children: ReactNode;
}

const { appIndex } = NavigationValueNotifier;

/**
 * For a page of others that plays or pays with the player's money. It goes on when our connection is lost, so nothing may
 * cover it: the bar says what is old, and the way back works.
 */
export function ForeignPage({ appBar, tab = false, children }: ForeignPageProps) {
  const tr = useTr();
  const isCovered = useIsCovered();
  const current = useSyncExternalStore(appIndex.addListener, () => appIndex.value);
  const isInSight = !isCovered && (!tab || tab === current);
  const spare = useProvider(AppStateProvider, (state) => state.spareForeignPage);
  useEffect(() => (isInSight ? spare() : undefined), [isInSight, spare]);
  const isLost = useProvider(AppStateProvider, ({ loss }) => loss !== null);
  const bar = (
    <>
      {appBar}
      <Text as="div" role="status" style="bodyM12_16" className={styles.loss}>
        {isLost && tr('CONNECTION.LOST_BESIDE')}
      </Text>
    </>
  );
  return (
    <Page isFilled appBar={bar}>
      {children}
    </Page>
  );
}
