import type { AddressOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';
import { MainTabsService } from '@/navigation/main_tabs';

const openTab =
  (tab: 'home' | 'games' | 'menu'): AddressOpeners[string] =>
  async () => {
    if (await MainNavigator.leaveAll()) MainTabsService.changeTab(tab);
  };

const openHome: AddressOpeners[string] = (pieces, origin) =>
  origin.isStart ? undefined : openTab('home')(pieces, origin);

export const addresses: AddressOpeners = {
  '': openHome,
  home: openHome,
  homepage: openHome,
  'index.html': openHome,
  // Where the bar has the games, "More" is their older name.
  more: (...given) => openTab(MainTabsService.existsInBottomNav('games') ? 'games' : 'menu')(...given),
  // Brings the client to the front, as it is.
  open_app: () => {},
};
