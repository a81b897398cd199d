import type { AddressOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';
import { MainTabsService } from '@/navigation/main_tabs';

async function openHome(): Promise<void> {
  if (await MainNavigator.leaveAll()) MainTabsService.changeTab('home');
}

export const addresses: AddressOpeners = {
  '': openHome,
  home: openHome,
  more: () => MainTabsService.changeTab('menu'),
  // Brings the client to the front, as it is.
  open_app: () => {},
};
