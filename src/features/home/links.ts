import type { AddressOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';
import { MainTabsService } from '@/navigation/main_tabs';

function openHome(): void {
  MainNavigator.popUntil();
  MainTabsService.changeTab('home');
}

export const addresses: AddressOpeners = {
  '': openHome,
  home: openHome,
  more: () => MainTabsService.changeTab('menu'),
  // Brings the client to the front, as it is.
  open_app: () => {},
};
