import { useEffect } from 'react';
import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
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

/** Who is logged in, what keeps the account safe, and the way out. */
export function ProfilePage() {
  const tr = useTr();
  const close = useClose();
  const user = useProvider(UserProvider);
  const { isLoggedIn } = user;
  // An address leads here too.
  useEffect(() => {
    if (!isLoggedIn) close();
  }, [isLoggedIn, close]);

  const logOut = () =>
    MainNavigator.showAlert(tr('MY_PROFILE.SIGN_OUT.ALERT.TITLE'), {
      confirmButton: {
        title: tr('MY_PROFILE.SIGN_OUT.ALERT.BUTTON_OK'),
        style: 'destructive',
        onTap: () => void user.logOutUser(),
      },
      cancelButton: { title: tr('MY_PROFILE.SIGN_OUT.ALERT.BUTTON_CANCEL'), style: 'cancel' },
    });
  return (
    <Page appBar={<MainAppBar title={tr('MY_PROFILE')} showBalance />}>
      <div className={styles.page}>
        <div className={styles.top}>
          <ProfileHeader />
          <ProfileBonusBalance />
        </div>
        <AccountMenu />
        <NorvoButton isWide style="quiet" text={tr('MY_PROFILE.SIGN_OUT_BUTTON')} onTap={logOut} />
      </div>
    </Page>
  );
}
