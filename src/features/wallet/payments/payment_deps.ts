/*
 * Gathers what a payment form needs to check the profile, choose a shop and send. A new object is
 * made on each call, around shared providers.
 */
import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { PaymentServices } from '../shared/payment_services';
import { unlockPayment } from '../unlock/unlock_payment';
import type { PaymentDeps } from './payment_method_provider';
import { Payments } from './payments';

/** What a payment form stands on. */
export const paymentDeps = (): PaymentDeps => ({
  orbel: OrbelSocket,
  user: locator.get(UserProvider),
  payments: locator.get(Payments),
  unlock: unlockPayment,
  // Read again whenever asked, so shops that arrive later still appear.
  cities: () => locator.get(PaymentServices).betShops.data ?? [],
});
