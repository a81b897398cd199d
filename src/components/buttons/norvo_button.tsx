import type { ReactNode } from 'react';
import { Spinner } from '../common/spinner';
import { Text } from '../text/text';
import { BlinkWell } from './blink_well';
import styles from './norvo_button.module.css';

export type NorvoButtonStyle = 'primary' | 'secondary' | 'text';

interface NorvoButtonProps {
  text: string;
  onTap?: () => unknown;
  /** Sends the form of this id. */
  form?: string;
  style?: NorvoButtonStyle;
  isEnabled?: boolean;
  /** Shows a spinner in place of the text, and takes no taps. */
  isLoading?: boolean;
  /** As wide as there is room. */
  isWide?: boolean;
  icon?: ReactNode;
  className?: string;
}

const wait = () => {};

export function NorvoButton({
  text,
  onTap,
  form,
  style = 'primary',
  isEnabled = true,
  isLoading = false,
  isWide = false,
  icon,
  className = '',
}: NorvoButtonProps) {
  return (
    <BlinkWell
      isSmall
      className={`${styles.button} ${styles[style]} ${isWide ? styles.wide : ''} ${className}`}
      // A button that is switched off while it works would lose the keyboard's place.
      onTap={isLoading || form ? wait : onTap}
      form={form}
      type={form ? 'submit' : 'button'}
      withBlink={!isLoading}
      isEnabled={isEnabled}
      label={isLoading ? text : undefined}
      aria-disabled={isLoading || undefined}
      data-loading={isLoading || undefined}
      data-testid={`CustomButton_${text}_(isEnabled=${isEnabled})`}
    >
      {icon}
      <Text style="btnS16" maxLines={1}>
        {text}
      </Text>
      {isLoading && <Spinner size={16} className={styles.spinner} />}
    </BlinkWell>
  );
}
