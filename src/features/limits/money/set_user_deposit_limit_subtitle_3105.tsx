/*
 * Renders one sentence from three translated pieces, the middle one a button that leads to the
 * chat. The pieces have to read on from one another in each language.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { useClose } from '@/navigation/route_context';
import styles from './limits.module.css';

const TEXTS = 'USER.USER_PAGE.DEPOSIT-LIMITS.ERROR_3105_DESCRIPTION';

/** Why a limit can't be changed yet, and who can help. */
export function SetUserDepositLimitSubtitle3105() {
  const tr = useTr();
  const close = useClose();
  // Closes the current route before it pushes the chat page, so the two calls have to stay in this
  // order.
  const chat = () => {
    close();
    return MainNavigator.push('ChatPage');
  };
  return (
    <Text as="p" style="bodyR13" color="textSoft">
      {tr(`${TEXTS}_1`)}{' '}
      <BlinkWell className={styles.chat} onTap={chat}>
        {tr(`${TEXTS}_2`)}
      </BlinkWell>
      {tr(`${TEXTS}_3`)}
    </Text>
  );
}
