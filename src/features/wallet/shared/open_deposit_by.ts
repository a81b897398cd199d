import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';
import { PaymentConfig } from './payment_config';

/** Opens the form of the payment system with this technical name. False: the partner has none. */
export async function openDepositBy(name: string): Promise<boolean> {
  const systems = locator.get(PaymentConfig);
  if (!systems.data) await systems.load();
  const system = systems.data?.find((one) => one.name === name);
  if (system) void MainNavigator.push('DepositMakeMethod', { paymentId: system.paymentId });
  return system !== undefined;
}
