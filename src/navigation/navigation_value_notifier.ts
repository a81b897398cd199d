import type { MainTabName } from '@/core/config/config';
import { ValueNotifier } from '@/core/notifier';
import { playerStorage } from '@/core/player';
import { OF_PLAYER } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';

/** Which tab of an inner bar to open: by position, by the id of its item, or by a key. */
export interface TabNavigationIndexModel {
  readonly index?: number;
  readonly id?: number;
  readonly key?: string;
  /** Nobody has chosen this sport: it stood first in the list. */
  readonly isUsual?: boolean;
}

export const TabNavigationIndexModel = {
  /** The position that `model` means among `items`; −1 when there are none. */
  tabIndex<T>(
    { index = 0, id, key }: TabNavigationIndexModel,
    readId: (item: T) => number | undefined,
    readKey: (item: T) => string | undefined,
    items: readonly T[],
  ): number {
    const find = (isWanted: (item: T) => boolean) => Math.max(0, items.findIndex(isWanted));
    let position = index;
    if (id !== undefined) position = find((item) => readId(item) === id);
    else if (key !== undefined) position = find((item) => readKey(item) === key);
    return Math.min(position, items.length - 1);
  },
};

const TYPES = [
  'casinoTabBarIndex',
  'casinoLiveTabBarIndex',
  'sportIndex',
  'racingIndex',
  'eSportIndex',
  'ePrematchIndex',
  'liveIndex',
  'eLivePageIndex',
  'livePageIndex',
  'favoriteIndex',
  'todayIndex',
  'prematchIndex',
  'searchSportIndex',
  'promotionsScreenIndex',
  'virtualSportsIndex',
  'liveCalendarIndex',
  'prematchTabsScreenIndex',
  'liveTabsScreenIndex',
  'lastBigWinIndex',
  'prematchTimeFilterIndex',
] as const;
export type NavigationValueNotifierType = (typeof TYPES)[number];

/** Where the player is in each bar: a reload comes back to it. */
const keyOf = (type: NavigationValueNotifierType) => `${OF_PLAYER}place.${type}`;
const kept = (type: NavigationValueNotifierType): TabNavigationIndexModel => TabStore.get(keyOf(type), {});

const innerBars = Object.fromEntries(
  TYPES.map((type) => [type, new ValueNotifier<TabNavigationIndexModel>(kept(type))]),
) as Record<NavigationValueNotifierType, ValueNotifier<TabNavigationIndexModel>>;

playerStorage.addListener(() => {
  for (const type of TYPES) {
    const { id, index, key } = innerBars[type].value;
    if ((id ?? index ?? key) !== undefined && !TabStore.get(keyOf(type), null)) innerBars[type].value = {};
  }
});

/** The tab wanted in every bar that can be set from elsewhere. Set it first, then open the page. */
export const NavigationValueNotifier = {
  ...innerBars,
  appIndex: new ValueNotifier<MainTabName>('home'),

  setValue(type: NavigationValueNotifierType, wanted: TabNavigationIndexModel = {}): void {
    const bar = innerBars[type];
    const { index, id, key, isUsual } = bar.value;
    const isSame =
      wanted.key === key &&
      wanted.isUsual === isUsual &&
      (type === 'prematchTimeFilterIndex' || (wanted.index === index && wanted.id === id));
    // Asking for the same tab again means something to the live page.
    if (!isSame || type === 'livePageIndex') bar.value = { ...wanted };
    TabStore.set(keyOf(type), wanted);
  },
};
