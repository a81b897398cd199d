import { MenuHelper } from '@/account/menu_helper';
import { UserProvider } from '@/account/user_provider';
import { hasProductChoice } from '@/account/wallets';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';
import { openDeposit } from '@/navigation/open_deposit';

/** Money for games: from the player's other balance, where there is one that has some, or from outside. */
export function openCasinoDeposit(): Promise<unknown> {
  const { balance } = locator.get(UserProvider).userModel;
  const canMove = balance > 0 && MenuHelper.pages('balance').includes('transfer');
  return canMove && !hasProductChoice()
    ? MainNavigator.push('WalletsPage', { page: 'transfer' })
    : openDeposit('casino');
}
