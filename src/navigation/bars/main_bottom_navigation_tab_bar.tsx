/*
 * Draws the main tabs as a row of buttons and passes a tap on a closed one to the caller, which
 * owns the index. Two effects follow the navigation: news from `appIndex` brings hidden bars back
 * through the scroll handler, and a new `currentIndex` scrolls its button to the middle of the
 * row.
 */
import { useEffect, useRef } from 'react';
import { afterFrame } from '@/components/after_frame';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MAIN_TABS, type MainTab } from '../main_tabs';
import { NavigationValueNotifier } from '../navigation_value_notifier';
import styles from './main_bottom_navigation_tab_bar.module.css';
import { PrimaryScrollHandlerProvider } from './primary_scroll_handler_provider';

interface MainBottomNavigationTabBarProps {
  /**
   * Their order gives `currentIndex` and `onTap` their meaning: both are places in this list.
   */
  tabs: readonly MainTab[];
  currentIndex: number;
  /** Not called for the tab that is open. */
  onTap: (index: number) => void;
}

export function MainBottomNavigationTabBar({ tabs, currentIndex, onTap }: MainBottomNavigationTabBarProps) {
  const tr = useTr();
  const scrollHandler = useProviderItself(PrimaryScrollHandlerProvider);
  // However a tab has been opened, the bars have to be in sight there.
  useEffect(
    () => NavigationValueNotifier.appIndex.addListener(() => void scrollHandler.showIfHidden()),
    [scrollHandler],
  );
  // The effect below finds the open tab by its place among this box's children. Another element
  // put before the buttons would shift it to the wrong one.
  const items = useRef<HTMLDivElement>(null);
  useEffect(
    // Scrolls after the frame: before it, the whole page would be laid out for this.
    () =>
      afterFrame(() =>
        items.current?.children[currentIndex]?.scrollIntoView({ block: 'nearest', inline: 'center' }),
      ),
    [currentIndex],
  );
  return (
    <nav className={styles.bar} aria-label={tr('NAVIGATION.MAIN_TABS')}>
      <div ref={items} className={styles.items}>
        {tabs.map((tab, index) => {
          const { title, icon } = MAIN_TABS[tab];
          // An index outside the list marks no tab as open, and then a tap on whichever tab is
          // passed on.
          const isCurrent = index === currentIndex;
          return (
            <BlinkWell
              key={tab}
              className={styles.item}
              aria-current={isCurrent ? 'page' : undefined}
              onTap={() => !isCurrent && onTap(index)}
              data-testid={`MainBottomNavigationTabBar_inactiveIcon_${tr(title)}`}
            >
              <span className={styles.icon}>
                <Icon name={icon} size={26} />
              </span>
              <Text style="bodyM14_16" maxLines={1} dir="auto" className={styles.label}>
                {tr(title)}
              </Text>
            </BlinkWell>
          );
        })}
      </div>
    </nav>
  );
}
