import { QuickActionsProvider } from '@/account/quick_actions_provider';
import { UserProvider } from '@/account/user_provider';
import { AnimatedFlipCounter } from '@/components/animations/animated_flip_counter';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { getCurrencySymbol } from '@/core/session/session_currency';
import { toMoney } from '@/values/money';
import { MainNavigator } from '../main_navigator';
import styles from './main_app_bar_logged_in_widget.module.css';

/** The player's balance, with the way to a deposit. */
export function MainAppBarLoggedInWidget({ showProfile }: { showProfile: boolean }) {
  const tr = useTr();
  return (
    <div className={styles.account}>
      <span className={styles.money}>
        <BlinkWell isSmall className={styles.balance} onTap={() => MainNavigator.push('WalletsPage')}>
          <Balance />
        </BlinkWell>
        <BlinkWell
          isSmall
          className={styles.deposit}
          label={tr('USER.USER_WIDGET.DEPOSIT')}
          onTap={() => MainNavigator.push('WalletsPage', { page: 'deposit' })}
        >
          <Icon name="plus" size={20} />
        </BlinkWell>
      </span>
      {showProfile && (
        <BlinkWell
          isSmall
          className={styles.profile}
          label={tr('MY_PROFILE')}
          onTap={() => MainNavigator.push('ProfilePage')}
        >
          <Icon name="profile" size={22} />
        </BlinkWell>
      )}
    </div>
  );
}

function Balance() {
  const tr = useTr();
  const user = useProvider(UserProvider, ({ userModel }) => userModel);
  const isSwitching = useProvider(UserProvider, ({ isSwitchingSession }) => isSwitchingSession);
  const isIncognito = useProvider(QuickActionsProvider, (actions) => actions.isIncognito);
  // Without a network the player is known, but not what they have.
  if (!user.id || isSwitching) return <SkeletonBlock width={56} height={14} />;
  const symbol = getCurrencySymbol(user.currency);
  return (
    <Text style="bodyS14_16" aria-label={isIncognito ? tr('USER.HIDDEN_BALANCE') : undefined}>
      {isIncognito ? (
        '*'.repeat(`${toMoney(user.balance)} ${symbol}`.length)
      ) : (
        <AnimatedFlipCounter value={user.balance} suffix={symbol} />
      )}
    </Text>
  );
}
