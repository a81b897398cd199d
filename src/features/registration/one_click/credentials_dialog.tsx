/*
 * Presents a freshly made username and password with three ways to keep them: copying, a text file
 * and a picture. Each way runs through one wrapper that turns a failure into a toast and leaves
 * the dialog open for another try. While the dialog is mounted, leaving the page raises the
 * browser's own question. The hidden form at the end serves the password manager, and submitting
 * it closes the dialog.
 */
import { type ReactNode, useEffect } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { MessageDialog } from '@/navigation/dialog/message_dialog';
import { MainNavigator } from '@/navigation/main_navigator';
import { useClose } from '@/navigation/route_context';
import { copyText } from '@/platform/clipboard';
import { saveFile } from '@/platform/save_file';
import styles from './credentials_dialog.module.css';
import { type Credentials, credentialsFile, credentialsPicture, credentialsText } from './export_credentials';

const TEXTS = 'ONE_CLICK_REGISTRATION_SUCCESS';

/**
 * Shows the new password, which the player never sees again: so the dialog closes by its button alone, and offers
 * ways to keep the password.
 */
export function CredentialsDialog(credentials: Credentials) {
  const tr = useTr();
  const close = useClose();
  // The whole object is kept as well, since the export functions take it as one.
  const { username, password } = credentials;
  useWarningBeforeLeaving();

  // The action is awaited inside the `try`: without that, a rejected promise would slip past the
  // `catch` and the player would take the password for saved. Building the picture happens within
  // the action too, so its failure is told in the same way.
  const tryTo = async (action: () => Promise<void>) => {
    try {
      await action();
    } catch {
      MainNavigator.showToast(tr(`${TEXTS}.SAVING_ERROR`), { type: 'error' });
    }
  };
  const copy = () =>
    tryTo(async () => {
      // Success is told after the copying has resolved. If it fails, the error toast appears
      // instead, never both.
      await copyText(credentialsText(credentials));
      MainNavigator.showToast(tr(`${TEXTS}.COPIED`), { type: 'success' });
    });

  return (
    <MessageDialog title={tr(`${TEXTS}.TITLE`)} text={tr(`${TEXTS}.MESSAGE`)}>
      <div className={styles.box}>
        <dl>
          <Line label={tr(`${TEXTS}.USERNAME`)}>{username}</Line>
          <Line label={tr(`${TEXTS}.PASSWORD`)}>{password}</Line>
        </dl>
        <BlinkWell isSmall className={styles.copy} label={tr(`${TEXTS}.COPY`)} onTap={copy}>
          <Icon name="copy" size={22} />
        </BlinkWell>
      </div>
      <BlinkWell className={styles.save} onTap={() => tryTo(() => saveFile(credentialsFile(credentials)))}>
        <Icon name="download" size={20} />
        <Text style="bodyS14">{tr(`${TEXTS}.SAVE_AS_FILE`)}</Text>
      </BlinkWell>
      <BlinkWell
        className={styles.save}
        onTap={() => tryTo(async () => saveFile(await credentialsPicture(credentials)))}
      >
        <Icon name="download" size={20} />
        <Text style="bodyS14">{tr(`${TEXTS}.SAVE_AS_PICTURE`)}</Text>
      </BlinkWell>
      {/* A form, so that the browser offers to remember the password. */}
      <form
        id="credentials"
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and load a page, and the
          // password would be gone with the dialog.
          event.preventDefault();
          close();
        }}
      >
        <div className={styles.remembered} aria-hidden>
          <input autoComplete="username" value={username} readOnly tabIndex={-1} />
          <input type="password" autoComplete="new-password" value={password} readOnly tabIndex={-1} />
        </div>
        <NorvoButton isWide style="secondary" form="credentials" text={tr(`${TEXTS}.OK`)} />
      </form>
    </MessageDialog>
  );
}

/**
 * `bdi` sets the value apart from the text around it, so that in a right-to-left language the
 * signs and digits of a password keep their order.
 */
const Line = ({ label, children }: { label: string; children: ReactNode }) => (
  <div>
    <Text as="dt" style="bodyR12_16" color="textSoft">
      {label}
    </Text>
    <Text as="dd" style="bodyS16">
      <bdi>{children}</bdi>
    </Text>
  </div>
);

/** A page can't prevent a reload, but the browser asks the player first. */
function useWarningBeforeLeaving(): void {
  // The empty dependencies tie the listener to the life of the dialog. If it stayed after closing,
  // the browser would go on asking on later pages.
  useEffect(() => {
    const warn = (event: BeforeUnloadEvent) => event.preventDefault();
    addEventListener('beforeunload', warn);
    // Removing works only with the very function that was added, hence the shared `warn`.
    return () => removeEventListener('beforeunload', warn);
  }, []);
}
