/*
 * Shows two tabs, with a row of buttons above their contents. Both parts read and set the same
 * index, so a tap on a button and a change in the view stay in step. `useReloaded` keeps the index
 * under `name`, so each pair of tabs needs a name of its own.
 */
import type { ReactNode } from 'react';
import { TabBarView } from '@/components/tab_bar/tab_bar_view';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { useReloaded } from '@/components/use_reloaded';
import styles from './two_tabs.module.css';

interface TwoTabsProps {
  /** Where the open tab is kept. */
  name: string;
  /**
   * In the order of `children`: the first title belongs to the first child.
   */
  titles: readonly [string, string];
  badgeCounts?: readonly number[];
  children: readonly [ReactNode, ReactNode];
}

/** Tabs within a tab of the bonuses. */
export function TwoTabs({ name, titles, badgeCounts, children }: TwoTabsProps) {
  const [index, setIndex] = useReloaded(name);
  return (
    <div className={styles.tabs}>
      <TextTabBarButton maxLines={2} tabs={titles} index={index} onTap={setIndex} badgeCounts={badgeCounts} />
      <TabBarView tabs={titles} index={index} onChanged={setIndex}>
        {children}
      </TabBarView>
    </div>
  );
}
