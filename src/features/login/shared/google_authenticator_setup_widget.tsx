/*
 * Shows the steps for setting up an authenticator app as lines of translated text, with the secret
 * between the fourth and the fifth. A tap on the secret copies it and then says so in an alert.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { copyText } from '@/platform/clipboard';
import styles from './two_factor.module.css';

const TEXTS = 'USER.USER_PAGE.TWO_FACTOR_AUTHENTICATION';

/** How to set up an authenticator app with `secret`. */
export function GoogleAuthenticatorSetupWidget({ secret }: { secret: string }) {
  const tr = useTr();
  // Called as a function, not rendered as a component: a component made anew in each render would
  // be mounted anew too.
  const line = (text: string) => (
    <Text as="p" style="bodyR14_20">
      {text}
    </Text>
  );
  return (
    <div className={styles.setUp}>
      {line(`${tr(`${TEXTS}.INSTRUCTION_PART_ONE`)} ${tr(`${TEXTS}.MARKET_NAME_ANDROID`)}.`)}
      {line(tr(`${TEXTS}.INSTRUCTION_PART_TWO`))}
      {line(tr(`${TEXTS}.INSTRUCTION_PART_THREE`))}
      {line(tr(`${TEXTS}.INSTRUCTION_PART_FOUR`))}
      <GoogleAuthenticationSecretWidget secret={secret} />
      {line(tr(`${TEXTS}.INSTRUCTION_PART_FIVE`))}
    </div>
  );
}

function GoogleAuthenticationSecretWidget({ secret }: { secret: string }) {
  const tr = useTr();
  const copy = async () => {
    // Awaited before the alert, so that a copy that throws isn't told as done.
    await copyText(secret);
    await MainNavigator.showAlert(tr(`${TEXTS}.SECRET_IN_BUFFER`));
  };
  // The secret keeps its order from left to right, also where the language runs the other way.
  return (
    <BlinkWell className={styles.secret} onTap={copy}>
      <Text style="bodyS14" dir="ltr">
        {secret}
      </Text>
      <Icon name="copy" size={18} />
    </BlinkWell>
  );
}
