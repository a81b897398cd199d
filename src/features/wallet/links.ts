/*
 * Maps the wallet's two addresses to the sections of the account page that they open.
 */
import { openAccountPage } from '@/features/profile/shared/open_account_page';
import type { AddressOpeners } from '@/navigation/links/links';

export const addresses: AddressOpeners = {
  'wallet/deposit': () => openAccountPage('deposit'),
  'wallet/balance-history': () => openAccountPage('history'),
};
