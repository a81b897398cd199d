import { UserProvider } from '@/account/user_provider';
import { canMoveToCasino, hasProductChoice, type ProductType, usualProduct } from '@/account/wallets';
import { locator } from '@/core/locator';
import { MainNavigator } from './main_navigator';

/** Opens a deposit, which is what starts a bonus, too. With some partners, players choose the balance for it. */
export const openDeposit = (productType: ProductType = usualProduct()): Promise<unknown> =>
  hasProductChoice()
    ? MainNavigator.push('DepositTransferWrapper', { productType })
    : MainNavigator.push('WalletsPage', { page: 'deposit' });

/** For players who need money for games: from their other balance, where that has some, or from outside. */
export const openCasinoDeposit = (): Promise<unknown> =>
  canMoveToCasino(locator.get(UserProvider).userModel)
    ? MainNavigator.push('WalletsPage', { page: 'transfer' })
    : openDeposit('casino');

/** For players who need money in the balance that they look at. */
export const openDepositFor = (product: ProductType): Promise<unknown> =>
  product === 'casino' ? openCasinoDeposit() : openDeposit();
