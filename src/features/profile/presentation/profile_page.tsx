import { useEffect } from 'react';
import { UserProvider } from '@/account/user_provider';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { ProfileBonusBalance } from '@/features/wallet/shared/balance_cards/profile_bonus_balance';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { useClose } from '@/navigation/route_context';
import { AccountMenu } from './account_menu';
import { ProfileHeader } from './profile_header';
import styles from './profile_page.module.css';

/** The player's name, what they have, and the way to all that is theirs. */
export function ProfilePage() {
  const tr = useTr();
  const close = useClose();
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  // An address can open this page while nobody is logged in.
  useEffect(() => {
    if (!isLoggedIn) close();
  }, [isLoggedIn, close]);
  return (
    <Page appBar={<MainAppBar pageName={tr('MY_PROFILE')} />}>
      <div className={styles.page}>
        <div className={styles.top}>
          <ProfileHeader isOverview onTap={() => MainNavigator.push('MyProfilePage')} />
          <ProfileBonusBalance />
        </div>
        <AccountMenu />
      </div>
    </Page>
  );
}
