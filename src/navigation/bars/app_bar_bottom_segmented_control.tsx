/*
 * Draws two looks of the same row of text segments on top of TabList. Both are controlled: the
 * caller holds the index, and the selection moves only when a new one is passed in. The first
 * hands its count and index to the stylesheet as `--count` and `--selected`, drops a tap on the
 * chosen segment and reports `{ index }`. The second gives the caller's `onTap` to TabList as it
 * is.
 */
import type { CSSProperties } from 'react';
import { TabList } from '@/components/tab_bar/tab_list';
import { Text } from '@/components/text/text';
import type { TabNavigationIndexModel } from '../navigation_value_notifier';
import styles from './app_bar_bottom_segmented_control.module.css';

/**
 * The titles double as React keys, so two equal ones would clash.
 */
interface SegmentedControlProps {
  /** Translated. */
  titles: readonly string[];
  /**
   * Counts from 0.
   */
  selectedIndex: number;
}

/** Stands under a page's app bar. A thumb slides under the chosen segment. */
export const AppBarBottomSegmentedControl = ({
  titles,
  selectedIndex,
  onChanged,
}: SegmentedControlProps & { onChanged: (segment: TabNavigationIndexModel) => void }) => (
  <div
    className={styles.control}
    style={{ '--count': titles.length, '--selected': selectedIndex } as CSSProperties}
  >
    <TabList
      className={styles.segments}
      tabClassName={styles.segment}
      index={selectedIndex}
      onTap={(index) => index !== selectedIndex && onChanged({ index })}
      testIds={titles.map((title) => `AppBarBottomSegmentedControl_${title}`)}
      tabs={titles.map((title) => (
        <Text key={title} style="bodyS14" maxLines={1}>
          {title}
        </Text>
      ))}
    />
  </div>
);

/** The quiet form, for a second level below tabs: without the partner's colour. */
export const AppBarBottomSegmentedControlV2 = ({
  titles,
  selectedIndex,
  onTap,
}: SegmentedControlProps & { onTap: (index: number) => void }) => (
  <TabList
    className={styles.pills}
    tabClassName={styles.pill}
    index={selectedIndex}
    onTap={onTap}
    tabs={titles.map((title) => (
      <Text key={title} style="bodyM14_16" maxLines={1}>
        {title}
      </Text>
    ))}
  />
);
