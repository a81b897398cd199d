import { MenuHelper } from '@/account/menu_helper';
import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';

/** Money for games: from the player's other balance, where there is one that has some, or from outside. */
export function openCasinoDeposit(): Promise<unknown> {
  const { balance } = locator.get(UserProvider).userModel;
  const canMove = balance > 0 && MenuHelper.pages('balance').includes('transfer');
  return MainNavigator.push('WalletsPage', { page: canMove ? 'transfer' : 'deposit' });
}
