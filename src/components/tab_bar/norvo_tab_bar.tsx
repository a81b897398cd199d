/*
 * Turns items into tiles of equal width and hands them to `TabList`, which deals with selection,
 * arrow keys and scrolling.
 */
import type { ReactNode } from 'react';
import surfaces from '../common/surfaces.module.css';
import { Text } from '../text/text';
import styles from './norvo_tab_bar.module.css';
import { TabList, type TabListProps } from './tab_list';

export interface NorvoTabBarItem {
  /**
   * Also the key of the tile's content, which is built anew when the title changes.
   */
  title: string;
  /** 24 pixels high, in the colour of the text. */
  icon?: ReactNode;
}

interface NorvoTabBarProps extends TabListProps {
  items: readonly NorvoTabBarItem[];
  /**
   * Pixels at a root font size of 16: the default 90 becomes 5.625rem, so tiles grow with the root
   * size.
   */
  tabWidth?: number;
}

/** Tabs as glass tiles with a picture each. */
export const NorvoTabBar = ({ items, tabWidth = 90, ...rest }: NorvoTabBarProps) => (
  <TabList
    {...rest}
    className={`${styles.bar} ${rest.className ?? ''}`}
    tabClassName={`${surfaces.frosted} ${styles.tile}`}
    tabs={items.map(({ title, icon }) => (
      <span key={title} className={styles.content} style={{ width: `${tabWidth / 16}rem` }}>
        {icon}
        <Text style="bodyS10_16" maxLines={2} className={styles.title}>
          {title}
        </Text>
      </span>
    ))}
  />
);
