/*
 * Examples of the tab bars, with text tabs and with tiles. Each example holds the selected index
 * itself and passes its setter as `onTap`, so a tap comes back to the bar as a new `index`.
 */
import { useState } from 'react';
import { Icon } from '../icons/icon';
import { CustomSwitchWidget } from '../switchers/custom_switch_widget';
import { Text } from '../text/text';
import { NorvoTabBar } from './norvo_tab_bar';
import styles from './tab_bar.kit.module.css';
import { TabBarView } from './tab_bar_view';
import { TextTabBarButton } from './text_tab_bar_button';

export function TextsWithPages() {
  // Bar and pages share this index: a tap on a tab turns the page, and a swipe selects the tab.
  const [index, setIndex] = useState(0);
  const tabs = ['Live', 'Prematch', 'Results'];
  return (
    <div className={styles.page}>
      <TextTabBarButton tabs={tabs} index={index} onTap={setIndex} badgeCounts={[0, 3, 0]} />
      <TabBarView tabs={tabs} index={index} onChanged={setIndex}>
        {tabs.map((tab) => (
          <Text key={tab} as="p" style="bodyR14" color="textSoft">
            {tab}: swipe to the next page
          </Text>
        ))}
      </TabBarView>
    </div>
  );
}

export function MoreThanFit() {
  // Starts at "Players", the sixth tab: an index above 0 makes the strip scroll towards that tab
  // when it first appears.
  const [index, setIndex] = useState(5);
  return (
    <TextTabBarButton
      isScrollable
      tabs={['All markets', 'Goals', 'Corners', 'Cards', 'Halves', 'Players', 'Specials']}
      index={index}
      onTap={setIndex}
    />
  );
}

/**
 * The icon and the switch stand outside the strip of tabs, so they stay put while the tabs scroll
 * between them.
 */
export function BesideOtherThings() {
  const [index, setIndex] = useState(0);
  return (
    <TextTabBarButton
      isScrollable
      height={48}
      tabs={['All', 'Goals', 'Corners', 'Cards', 'Halves', 'Players']}
      index={index}
      onTap={setIndex}
      before={<Icon name="search" size={22} />}
      after={<CustomSwitchWidget title="Bet builder" isTitleHidden value={false} onChanged={() => {}} />}
    />
  );
}

/**
 * The last item has no icon, which shows a tile with its title alone.
 */
export function Tiles() {
  const [index, setIndex] = useState(1);
  return (
    <NorvoTabBar
      index={index}
      onTap={setIndex}
      items={[
        { title: 'All games', icon: <Icon name="grid" /> },
        { title: 'Popular', icon: <Icon name="popular" /> },
        { title: 'New', icon: <Icon name="new" /> },
        { title: 'Jackpots', icon: <Icon name="jackpot" /> },
        { title: 'Favourites' },
      ]}
    />
  );
}
