import type { AddressOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';
import { MainTabsService } from '@/navigation/main_tabs';

function openHome(): void {
  MainNavigator.popUntil();
  MainTabsService.changeTab('home');
}

export const addresses: AddressOpeners = { '': openHome, home: openHome };
