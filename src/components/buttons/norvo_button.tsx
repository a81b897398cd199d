import { type ReactNode, useState } from 'react';
import { Spinner } from '../common/spinner';
import { Text } from '../text/text';
import { BlinkWell } from './blink_well';
import styles from './norvo_button.module.css';

/**
 * At most one button of a page is filled: its next step. The others are tinted or quiet. "neutral" has none of the
 * partner's colours.
 */
export type NorvoButtonStyle = 'primary' | 'secondary' | 'neutral' | 'tinted' | 'quiet' | 'text';

interface NorvoButtonProps {
  text: string;
  onTap?: () => unknown;
  /** The id of the form that the button sends. What happens then, the form says. */
  form?: string;
  /** Also tapped by Enter, or "Go" on a phone's keyboard, in a field of the `<form>` around it. */
  isSubmit?: boolean;
  style?: NorvoButtonStyle;
  isEnabled?: boolean;
  /** Shows a spinner in place of the text, and takes no taps. */
  isLoading?: boolean;
  /** Shows a spinner while its action runs. For actions that the back-end answers, not for those that open a page. */
  withWait?: boolean;
  /** As wide as there is room, and higher: the main action. */
  isWide?: boolean;
  icon?: ReactNode;
  className?: string;
  /** What a tap does, and to what, where several of the same name stand in one list. See `guardTaps`. */
  'data-act'?: string;
}

const wait = () => {};

export function NorvoButton({
  text,
  onTap,
  form,
  isSubmit = false,
  withWait = isSubmit,
  style = 'primary',
  isEnabled = true,
  isLoading: isBusy = false,
  isWide = false,
  icon,
  className = '',
  'data-act': act,
}: NorvoButtonProps) {
  const [isRunning, setRunning] = useState(false);
  const isLoading = isBusy || isRunning;
  const runAndWait = async () => {
    setRunning(true);
    try {
      await onTap?.();
    } finally {
      setRunning(false);
    }
  };
  return (
    <BlinkWell
      isSmall
      className={`${styles.button} ${styles[style]} ${isWide ? styles.wide : ''} ${className}`}
      // A button that is switched off while it works would lose the keyboard's place.
      onTap={isLoading || form ? wait : withWait && onTap ? runAndWait : onTap}
      form={form}
      type={form || isSubmit ? 'submit' : 'button'}
      withBlink={!isLoading}
      isEnabled={isEnabled}
      label={isLoading ? text : undefined}
      aria-disabled={isLoading || undefined}
      data-loading={isLoading || undefined}
      // A button that sends something is guarded against taps that weren't meant for it.
      data-act={act ?? (withWait || form ? text : undefined)}
      data-testid={`CustomButton_${text}_(isEnabled=${isEnabled})`}
    >
      {icon}
      <Text style="btnS16" dir="auto" className={styles.label}>
        {text}
      </Text>
      {isLoading && <Spinner size={16} className={styles.spinner} />}
    </BlinkWell>
  );
}
