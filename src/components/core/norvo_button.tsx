/*
 * Draws a button with a text on top of `BlinkWell`, which runs the action and ignores further taps
 * until it has ended. While loading, the action is withheld, which disables the well, and the text
 * becomes its label.
 */
import type { ReactNode } from 'react';
import { Text } from '../text/text';
import { BlinkWell } from './blink_well';
import styles from './norvo_button.module.css';
import { Spinner } from './spinner';

interface NorvoButtonProps {
  /**
   * Also part of `data-testid`, together with `isEnabled`, which loading doesn't change.
   */
  text: string;
  onTap?: () => unknown;
  style?: 'primary' | 'secondary' | 'text';
  isEnabled?: boolean;
  /** Shows a spinner in place of the text, and takes no taps. */
  isLoading?: boolean;
  icon?: ReactNode;
  className?: string;
}

export function NorvoButton({
  text,
  onTap,
  style = 'primary',
  isEnabled = true,
  isLoading = false,
  icon,
  className = '',
}: NorvoButtonProps) {
  return (
    <BlinkWell
      className={`${styles.button} ${styles[style]} ${className}`}
      onTap={isLoading ? undefined : onTap}
      isEnabled={isEnabled}
      label={isLoading ? text : undefined}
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
