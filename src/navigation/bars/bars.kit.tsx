/*
 * Shows the navigation bars with fixed sample data. Each component keeps the chosen index in its
 * own state and feeds it back, so a tap moves the selection.
 */
import { useState } from 'react';
import type { MainTab } from '../main_tabs';
import {
  AppBarBottomSegmentedControl,
  AppBarBottomSegmentedControlV2,
} from './app_bar_bottom_segmented_control';
import { FloatTabBar } from './float_tab_bar';
import { MainBottomNavigationTabBar } from './main_bottom_navigation_tab_bar';

const TABS: readonly MainTab[] = ['home', 'sport', 'live_casino', 'promotions', 'bet_history'];

export function BottomBar() {
  const [index, setIndex] = useState(1);
  return <MainBottomNavigationTabBar tabs={TABS} currentIndex={index} onTap={setIndex} />;
}

export function FloatingTabs() {
  const [index, setIndex] = useState(0);
  // The two counters cover both ends: 1_234 is drawn as 999+, and 0 draws no number.
  return (
    <FloatTabBar
      titles={['Live', 'Prematch']}
      counters={[1_234, 0]}
      selectedIndex={index}
      onTap={(tab) => setIndex(tab.index ?? 0)}
    />
  );
}

export function Segments() {
  // One index drives both controls, so a tap on Greyhounds also selects Week.
  const [index, setIndex] = useState(0);
  return (
    <>
      <AppBarBottomSegmentedControl
        titles={['Horse racing', 'Greyhounds']}
        selectedIndex={index}
        onChanged={(segment) => setIndex(segment.index ?? 0)}
      />
      <AppBarBottomSegmentedControlV2
        titles={['Day', 'Week', 'Month']}
        selectedIndex={index}
        onTap={setIndex}
      />
    </>
  );
}
