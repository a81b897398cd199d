import { MenuHelper } from '@/account/menu_helper';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon, type IconName } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { PasscodeProvider } from '@/features/lock/shared/passcode_provider';
import { InboxMessagesProvider } from '@/features/messages/shared/messages_provider';
import { MainNavigator } from '@/navigation/main_navigator';
import styles from './profile_page.module.css';

interface RowProps {
  icon: IconName;
  /** A key. */
  title: string;
  onTap: () => unknown;
  /** Of what is new; 0 shows none. */
  count?: number;
}

/** What leads on from the account, by the partner's words for its sections and for the pages of the profile. */
const ROWS: Readonly<Record<string, RowProps>> = {
  messages: {
    icon: 'mail',
    title: 'ACCOUNT_NAVIGATION.MY_MESSAGES',
    onTap: () => MainNavigator.push('MessagesPage'),
  },
  history: {
    icon: 'betHistory',
    title: 'ACCOUNT_NAVIGATION.MY_BETS',
    onTap: () => MainNavigator.push('BetHistoryPage'),
  },
  balance: {
    icon: 'wallet',
    title: 'ACCOUNT_NAVIGATION.WALLET',
    onTap: () => MainNavigator.push('WalletsPage'),
  },
  'stake-and-earn': {
    icon: 'stakeAndEarn',
    title: 'ACCOUNT_NAVIGATION.STAKE_AND_EARN',
    onTap: () => MainNavigator.push('StakeAndEarnPage'),
  },
  'two-factor-authentication': {
    icon: 'lock',
    title: 'USER.USER_PAGE.TWO_FACTOR_AUTHENTICATION.TITLE',
    onTap: () => MainNavigator.push('GoogleAuthenticationSetupPage'),
  },
};

/** The account as the partner has arranged it. */
export function AccountMenu() {
  const passcode = useProvider(PasscodeProvider);
  const unread = useProvider(InboxMessagesProvider, ({ unreadCount }) => unreadCount);
  const openPasscode = () =>
    MainNavigator.push('PasscodePage', { isSetupWithBiometric: passcode.isBiometricSupported });
  const entries = MenuHelper.sections().flatMap((section) =>
    section === 'profile' ? MenuHelper.myProfile() : section,
  );
  return (
    <div className={styles.menu}>
      {entries.map((entry) => {
        const row = ROWS[entry];
        return row && <Row key={entry} {...row} count={entry === 'messages' ? unread : 0} />;
      })}
      {passcode.isOffered && entries.includes('security') && (
        <Row icon="fingerprint" title="SETTINGS.SECURITY.TITLE" onTap={openPasscode} />
      )}
    </div>
  );
}

function Row({ icon, title, count = 0, onTap }: RowProps) {
  return (
    <BlinkWell className={styles.row} onTap={onTap}>
      <Icon name={icon} />
      <Text style="bodyM14_24">{useTr()(title)}</Text>
      {count > 0 && (
        <Text style="bodyS12_16" className={styles.count}>
          {count}
        </Text>
      )}
      <Icon name="next" size={20} />
    </BlinkWell>
  );
}
