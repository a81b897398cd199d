import type { ReactNode } from 'react';
import styles from './tab_bar_button.module.css';
import { TabList, type TabListProps } from './tab_list';
import { TextTabBarBadge } from './text_tab_bar_badge';

export interface TabBarButtonProps extends TabListProps {
  tabs: readonly ReactNode[];
  /** A tab with a count above 0 has a dot. */
  badgeCounts?: readonly number[];
  /** Tabs keep their own width and scroll; otherwise they share the width. */
  isScrollable?: boolean;
  testIds?: readonly string[];
}

/** Tabs over a line, the selected one underlined. */
export const TabBarButton = ({
  tabs,
  badgeCounts,
  isScrollable = false,
  className = '',
  ...rest
}: TabBarButtonProps) => (
  <TabList
    {...rest}
    className={`${styles.bar} ${isScrollable ? '' : styles.shared} ${className}`}
    tabClassName={styles.tab}
    tabs={tabs.map((tab, i) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a tab is its place
      <span key={i} className={styles.title}>
        {tab}
        <TextTabBarBadge count={badgeCounts?.[i] ?? 0} className={styles.badge} />
      </span>
    ))}
  />
);
