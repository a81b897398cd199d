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
  /** 56 for tabs that stand alone under an app bar. */
  height?: 56 | 48 | 44;
  /** `before` and `after` share the line with the tabs. */
  before?: ReactNode;
  after?: ReactNode;
  testIds?: readonly string[];
}

/** Tabs over a line, the selected one underlined. */
export const TabBarButton = ({
  tabs,
  badgeCounts,
  isScrollable = false,
  height = 56,
  before,
  after,
  className = '',
  ...rest
}: TabBarButtonProps) => (
  <div className={`${styles.bar} ${className}`} style={{ height }}>
    {before}
    <TabList
      {...rest}
      className={`${styles.tabs} ${isScrollable ? '' : styles.shared}`}
      tabClassName={styles.tab}
      tabs={tabs.map((tab, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a tab is its place
        <span key={i} className={styles.title}>
          {tab}
          <TextTabBarBadge count={badgeCounts?.[i] ?? 0} className={styles.badge} />
        </span>
      ))}
    />
    {after}
  </div>
);
