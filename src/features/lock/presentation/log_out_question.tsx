/*
 * Shows the question that stands between the player and logging out, worded by `reason`. It keeps
 * no state and does nothing itself: a tap goes to `onConfirmed` or `onCancelled`, and the parent
 * acts on it. After too many wrong tries logging out is the only button.
 */
import { useId } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import styles from './log_out_question.module.css';

/**
 * A `subTitle` of null leaves the second paragraph out, as for `cancel`.
 */
const TEXTS = {
  forgot: {
    title: 'ENTER_PASSCODE_PAGE.ALERT.FORGOT_PASSWORD_TITLE',
    subTitle: 'ENTER_PASSCODE_PAGE.ALERT_THREE_TIMES_SUBTITLE',
  },
  tries: {
    title: 'ENTER_PASSCODE_PAGE.ALERT_THREE_TIMES_TITLE',
    subTitle: 'ENTER_PASSCODE_PAGE.ALERT_THREE_TIMES_SUBTITLE',
  },
  cancel: { title: 'ENTER_PASSCODE_PAGE.CANCEL_ALERT_TITLE', subTitle: null },
};
/**
 * Taken from the keys of `TEXTS`, so a new entry there is a valid reason at once. It gets a cancel
 * button, too, since only `tries` goes without.
 */
export type LogOutReason = keyof typeof TEXTS;

interface LogOutQuestionProps {
  reason: LogOutReason;
  onConfirmed: () => unknown;
  /**
   * Not called for `tries`, which has no button for it.
   */
  onCancelled: () => void;
}

/** Stands on the lock itself: an alert of the client would lie beneath it. */
export function LogOutQuestion({ reason, onConfirmed, onCancelled }: LogOutQuestionProps) {
  const tr = useTr();
  const id = useId();
  const { title, subTitle } = TEXTS[reason];
  return (
    <div className={styles.question} role="alertdialog" aria-labelledby={id}>
      <Text as="h1" id={id} style="headingB18">
        {tr(title)}
      </Text>
      {subTitle && (
        <Text as="p" style="bodyR14_20" color="textSoft">
          {tr(subTitle)}
        </Text>
      )}
      <NorvoButton
        isWide
        style="secondary"
        text={tr('ENTER_PASSCODE_PAGE.CANCEL_ALERT_BUTTON')}
        data-act="log out"
        onTap={onConfirmed}
      />
      {reason !== 'tries' && (
        <NorvoButton
          isWide
          style="text"
          text={tr('SETTINGS.SECURITY.BIOMETRIC_SETUP_ALERT_CANCEL')}
          onTap={onCancelled}
        />
      )}
    </div>
  );
}
