/*
 * Lays out tabs through TabList, each a title with an optional number beside it. It keeps no
 * state: a tap is wrapped as `{ index }` for the caller, and the chosen title turns to a heavier
 * text style once `selectedIndex` comes back changed.
 */
import { TabList } from '@/components/tab_bar/tab_list';
import { Text } from '@/components/text/text';
import type { TabNavigationIndexModel } from '../navigation_value_notifier';
import styles from './float_tab_bar.module.css';

interface FloatTabBarProps {
  /** Translated. */
  titles: readonly string[];
  /** One for each title; 0 shows nothing. */
  counters: readonly number[];
  selectedIndex: number;
  onTap: (tab: TabNavigationIndexModel) => void;
}

/**
 * 999 is still written out; 1000 becomes 999+.
 */
const gameCounterText = (count: number) => (count > 999 ? '999+' : String(count));

/** A small strip of tabs that floats over the content. */
export const FloatTabBar = ({ titles, counters, selectedIndex, onTap }: FloatTabBarProps) => (
  <TabList
    className={styles.bar}
    tabClassName={styles.tab}
    index={selectedIndex}
    onTap={(index) => onTap({ index })}
    tabs={titles.map((title, index) => {
      // Where `counters` is shorter than `titles`, the tabs left over count as 0 and stand without
      // a number.
      const count = counters[index] ?? 0;
      return (
        <span key={title} className={styles.item}>
          <Text style={index === selectedIndex ? 'bodyM12_16' : 'bodyR12_16'} maxLines={1}>
            {title}
          </Text>
          {count > 0 && (
            <Text style="bodyS11_16" dir="ltr">
              {gameCounterText(count)}
            </Text>
          )}
        </span>
      );
    })}
  />
);
