import { hasProductChoice, type ProductType } from '@/account/wallets';
import { MainNavigator } from './main_navigator';

/** For players who need money: in the balance that the page they come from plays with. */
export const openDeposit = (productType: ProductType = 'sport'): Promise<unknown> =>
  hasProductChoice()
    ? MainNavigator.push('DepositTransferWrapper', { productType })
    : MainNavigator.push('WalletsPage', { page: 'deposit' });
