import { QuickActionsProvider } from '@/account/quick_actions_provider';
import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { copy } from '@/navigation/copy';
import styles from './profile_header.module.css';

/** The player's name and number, and whether their account is verified. */
export function ProfileHeader() {
  const tr = useTr();
  const { id, fullName, isVerified } = useProvider(UserProvider, ({ userModel }) => userModel);
  const isIncognito = useProvider(QuickActionsProvider, (actions) => actions.isIncognito);
  return (
    <div className={styles.header}>
      <Icon name="profile" size={40} />
      <div className={styles.who}>
        <Text as="h2" style="headingS16_24" maxLines={1}>
          {isIncognito ? '*'.repeat(fullName.length) : fullName}
        </Text>
        <div className={styles.line}>
          <BlinkWell isSmall className={styles.id} onTap={() => copy(id, 'USER.USER_WIDGET.ID_IN_BUFFER')}>
            <Text style="bodyR12_16" color="textSoft">
              ID {id}
            </Text>
            <Icon name="copy" size={16} />
          </BlinkWell>
          <Text style="bodyM12_16" color={isVerified ? 'success' : 'danger'}>
            {tr(isVerified ? 'USER.USER_PAGE.VERIFIED' : 'USER.USER_PAGE.NOT_VERIFIED')}
          </Text>
        </div>
      </div>
    </div>
  );
}
