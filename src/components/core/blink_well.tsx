import { type ButtonHTMLAttributes, type ReactNode, useRef } from 'react';
import { log } from '@/core/log';
import styles from './blink_well.module.css';
import { Spinner } from './spinner';

interface BlinkWellProps extends Omit<ButtonHTMLAttributes<HTMLButtonElement>, 'onClick' | 'disabled'> {
  children: ReactNode;
  onTap?: () => unknown;
  isEnabled?: boolean;
  /** Dims the content under a spinner. */
  isLoading?: boolean;
  withBlink?: boolean;
  /** Needed where the content is a picture only. */
  label?: string;
}

/** The tap surface of every control. While its action runs it takes no further tap, so nothing starts twice. */
export function BlinkWell({
  children,
  onTap,
  isEnabled = true,
  isLoading = false,
  withBlink = true,
  label,
  className = '',
  ...rest
}: BlinkWellProps) {
  const inProgress = useRef(false);
  const tap = async () => {
    if (inProgress.current) return;
    inProgress.current = true;
    try {
      await onTap?.();
    } catch (error) {
      log('BlinkWell', 'a tap failed', error);
    } finally {
      inProgress.current = false;
    }
  };
  return (
    <button
      type="button"
      {...rest}
      className={`${styles.well} ${withBlink ? styles.blink : ''} ${className}`}
      aria-label={label}
      aria-busy={isLoading || undefined}
      disabled={!isEnabled || !onTap}
      onClick={(event) => {
        // Wells stand inside wells: a tap belongs to the innermost.
        event.stopPropagation();
        void tap();
      }}
    >
      {children}
      {isLoading && <Spinner size={36} className={styles.spinner} />}
    </button>
  );
}
