import type { AddressOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';
import { MainTabsService } from '@/navigation/main_tabs';

const openTab =
  (tab: 'home' | 'menu'): AddressOpeners[string] =>
  async () => {
    if (await MainNavigator.leaveAll()) MainTabsService.changeTab(tab);
  };

const openHome: AddressOpeners[string] = (pieces, origin) =>
  origin.isStart ? undefined : openTab('home')(pieces, origin);

export const addresses: AddressOpeners = {
  '': openHome,
  home: openHome,
  'index.html': openHome,
  more: openTab('menu'),
  // Brings the client to the front, as it is.
  open_app: () => {},
};
