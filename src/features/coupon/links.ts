/*
 * Maps two addresses to their openers; the booking code is imported only when its address is
 * opened.
 */
import type { AddressOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';

export const addresses: AddressOpeners = {
  'booking/:id': async ({ id = '' }) => (await import('./booking/open_booking')).openLinkedBooking(id),
  'sport/multiple-of-the-day': () => MainNavigator.push('PredefinedMultiplesPage', {}),
};
