import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';
import { noteWhereabouts } from '@/navigation/still_here';
import { PaymentServices } from './payment_services';
import type { PaymentSystemModel } from './payment_system';

/** Opens the deposit form of a payment system, for the first balance that it serves. */
export const openDepositForm = ({ paymentId }: PaymentSystemModel) =>
  MainNavigator.push('DepositMakeMethod', { paymentId });

/** Opens the deposit form of a payment system, or the wallet if this player can't pay by that system. */
export async function openDepositBy(isMeant: (system: PaymentSystemModel) => boolean): Promise<void> {
  const isStillHere = noteWhereabouts();
  const services = locator.get(PaymentServices);
  await services.untilAnswered();
  if (!isStillHere()) return;
  const system = services.systemsFor('deposit').find(isMeant);
  if (system) void openDepositForm(system);
  else void MainNavigator.push('WalletsPage', { page: 'deposit' });
}
