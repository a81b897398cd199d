import type { AddressOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';

export const addresses: AddressOpeners = {
  'sport/multiple-of-the-day': () => MainNavigator.push('PredefinedMultiplesPage', {}),
};
