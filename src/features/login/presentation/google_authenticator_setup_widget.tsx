/*
 * Lists the steps for pairing an authenticator app and shows among them the secret to copy, or a
 * refresh button while the secret is empty. The widget keeps no state: `onRefresh` only asks, and
 * a new secret has to come back as a prop. The app's name is a link where the build gives a store
 * address, and plain text elsewhere.
 */
import type { ReactNode } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { openOutside } from '@/navigation/links/open_outside';
import { MainNavigator } from '@/navigation/main_navigator';
import { copyText } from '@/platform/clipboard';
import styles from './two_factor.module.css';

const TEXTS = 'USER.USER_PAGE.TWO_FACTOR_AUTHENTICATION';

/** The page of an authenticator app in a store. */
const STORE_PAGE: string = import.meta.env.VITE_AUTHENTICATOR_APP || '';

interface SetupProps {
  /**
   * Empty while there is none, which brings up the refresh button in its place.
   */
  secret: string;
  /** Asks for another secret, where none has come. */
  onRefresh?: () => unknown;
}

/** How to set up an authenticator app with `secret`. */
export function GoogleAuthenticatorSetupWidget({ secret, onRefresh }: SetupProps) {
  const tr = useTr();
  const name = tr(`${TEXTS}.MARKET_NAME_ANDROID`);
  // Takes a node and not just a string, because the first instruction has a link inside it.
  const line = (text: ReactNode) => (
    <Text as="p" style="bodyR14_20">
      {text}
    </Text>
  );
  return (
    <div className={styles.setUp}>
      {line(
        <>
          {tr(`${TEXTS}.INSTRUCTION_PART_ONE`)}{' '}
          <span className={styles.store}>
            {STORE_PAGE ? (
              <BlinkWell isSmall role="link" onTap={() => openOutside(STORE_PAGE)}>
                {name}
              </BlinkWell>
            ) : (
              name
            )}
            .
          </span>
        </>,
      )}
      {line(tr(`${TEXTS}.INSTRUCTION_PART_TWO`))}
      {line(tr(`${TEXTS}.INSTRUCTION_PART_THREE`))}
      {line(tr(`${TEXTS}.INSTRUCTION_PART_FOUR`))}
      {secret ? (
        <GoogleAuthenticationSecretWidget secret={secret} />
      ) : (
        <NorvoButton style="quiet" text={tr(`${TEXTS}.ACTION_REFRESH`)} onTap={onRefresh} />
      )}
      {line(tr(`${TEXTS}.INSTRUCTION_PART_FIVE`))}
    </div>
  );
}

function GoogleAuthenticationSecretWidget({ secret }: { secret: string }) {
  const tr = useTr();
  const copy = async () => {
    // The alert waits for the copying: if `copyText` rejects, nobody is told that the secret is in
    // the clipboard.
    await copyText(secret);
    await MainNavigator.showAlert(tr(`${TEXTS}.SECRET_IN_BUFFER`));
  };
  // The whole row is the target for a tap. `dir="ltr"` keeps the characters of the secret in their
  // order on right-to-left pages too.
  return (
    <BlinkWell className={styles.secret} onTap={copy}>
      <Text style="bodyS14" dir="ltr">
        {secret}
      </Text>
      <Icon name="copy" size={18} />
    </BlinkWell>
  );
}
