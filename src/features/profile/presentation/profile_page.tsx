import { useEffect } from 'react';
import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon, type IconName } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { CMSConfig } from '@/core/config/cms_config';
import { PasscodeProvider } from '@/features/lock/shared/passcode_provider';
import { InboxMessagesProvider } from '@/features/messages/shared/messages_provider';
import { ProfileBonusBalance } from '@/features/wallet/shared/balance_cards/profile_bonus_balance';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { useClose } from '@/navigation/route_context';
import { ProfileHeader } from './profile_header';
import styles from './profile_page.module.css';

/** Who is logged in, what keeps the account safe, and the way out. */
export function ProfilePage() {
  const tr = useTr();
  const close = useClose();
  const user = useProvider(UserProvider);
  const passcode = useProvider(PasscodeProvider);
  const unread = useProvider(InboxMessagesProvider, ({ unreadCount }) => unreadCount);
  const { isLoggedIn } = user;
  // An address leads here too.
  useEffect(() => {
    if (!isLoggedIn) close();
  }, [isLoggedIn, close]);

  const openPasscode = () =>
    MainNavigator.push('PasscodePage', {
      isSetupFlow: !passcode.isPasscodeSetup,
      isSetupWithBiometric: passcode.isBiometricSupported,
    });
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
        <div className={styles.menu}>
          <Row
            icon="mail"
            title={tr('MESSAGES.TITLE')}
            count={unread}
            onTap={() => MainNavigator.push('MessagesPage')}
          />
          <Row
            icon="lock"
            title={tr('USER.USER_PAGE.TWO_FACTOR_AUTHENTICATION.TITLE')}
            onTap={() => MainNavigator.push('GoogleAuthenticationSetupPage')}
          />
          {CMSConfig.stakeAndEarnPages.length > 0 && (
            <Row
              icon="stakeAndEarn"
              title={tr('STAKE_AND_EARN.FAQ.TITLE')}
              onTap={() => MainNavigator.push('StakeAndEarnPage')}
            />
          )}
          {passcode.isOffered && (
            <Row icon="fingerprint" title={tr('SETTINGS.SECURITY.TITLE')} onTap={openPasscode} />
          )}
        </div>
        <NorvoButton isWide style="quiet" text={tr('MY_PROFILE.SIGN_OUT_BUTTON')} onTap={logOut} />
      </div>
    </Page>
  );
}

interface RowProps {
  icon: IconName;
  title: string;
  /** Of what is new; 0 shows none. */
  count?: number;
  onTap: () => unknown;
}

const Row = ({ icon, title, count = 0, onTap }: RowProps) => (
  <BlinkWell className={styles.row} onTap={onTap}>
    <Icon name={icon} />
    <Text style="bodyM14_24">{title}</Text>
    {count > 0 && (
      <Text style="bodyS12_16" className={styles.count}>
        {count}
      </Text>
    )}
    <Icon name="next" size={20} />
  </BlinkWell>
);
