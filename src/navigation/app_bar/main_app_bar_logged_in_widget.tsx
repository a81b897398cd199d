/*
 * Draws the balance box of a logged-in player and, when showProfile is set, a button to the
 * profile page. A tap on the balance either opens the wallet panel, which gets the box's
 * rectangle, or goes to a deposit for the same product. The deposit and the profile page are
 * reached through MainTabsService.leaveOver; the panel is shown without it.
 */
import { UserProvider } from '@/account/user_provider';
import { isWalletSwitcherAvailable, type ProductType, usualProduct } from '@/account/wallets';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { useTr } from '@/components/use_tr';
import { locator } from '@/core/locator';
import { MainNavigator } from '../main_navigator';
import { MainTabsService } from '../main_tabs';
import { openDepositFor } from '../open_deposit';
import { BalanceBox } from './balance_box';
import styles from './main_app_bar_logged_in_widget.module.css';

interface MainAppBarLoggedInWidgetProps {
  product: ProductType | undefined;
  showProfile: boolean;
}

/** The player's balance, with the way to a deposit. */
export function MainAppBarLoggedInWidget({
  product = usualProduct(),
  showProfile,
}: MainAppBarLoggedInWidgetProps) {
  const tr = useTr();
  const openWallets = (box: DOMRect) => {
    // Read at the tap, not at render: the choice follows the user model and currency held at that
    // moment.
    const user = locator.get(UserProvider);
    return isWalletSwitcherAvailable(user.userModel, user.parentCurrency)
      ? MainNavigator.showDialog('BalancePanel', { box, product }, { isBare: true })
      : MainTabsService.leaveOver(() => openDepositFor(product));
  };
  return (
    <div className={styles.account}>
      <BalanceBox product={product} onTap={openWallets} />
      {showProfile && (
        <BlinkWell
          isSmall
          className={styles.profile}
          label={tr('MY_PROFILE')}
          onTap={() => MainTabsService.leaveOver(() => MainNavigator.push('ProfilePage'))}
        >
          <Icon name="profile" size={22} />
        </BlinkWell>
      )}
    </div>
  );
}
