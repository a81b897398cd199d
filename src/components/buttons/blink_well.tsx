import { type ButtonHTMLAttributes, type MouseEvent, type PointerEvent, type ReactNode, useRef } from 'react';
import { log } from '@/core/log';
import { Spinner } from '../common/spinner';
import styles from './blink_well.module.css';
import { showPress } from './show_press';

interface BlinkWellProps extends Omit<ButtonHTMLAttributes<HTMLButtonElement>, 'onClick' | 'disabled'> {
  children?: ReactNode;
  onTap?: () => unknown;
  isEnabled?: boolean;
  /** Dims the content under a spinner. */
  isLoading?: boolean;
  withBlink?: boolean;
  /** Needed where the content is a picture only. */
  label?: string;
  /**
   * Takes the taps of the whole box around it, which must be positioned. For cards and rows with buttons of their own:
   * a button must not stand in another, so this one lies under them as the first thing in the box.
   */
  isCover?: boolean;
  /** Widens the area that takes taps to a fingertip. For buttons with nothing else close by. */
  isSmall?: boolean;
}

/** The tap surface of every control. While its action runs it takes no further tap, so nothing starts twice. */
export function BlinkWell({
  children,
  onTap,
  isEnabled = true,
  isLoading = false,
  withBlink = true,
  label,
  isCover = false,
  isSmall = false,
  className = '',
  ...rest
}: BlinkWellProps) {
  const inProgress = useRef(false);
  const tap = async (event: MouseEvent) => {
    // The browser must not send the form around the button anywhere.
    if (!rest.form) event.preventDefault();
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
  const press = (event: PointerEvent<HTMLButtonElement>) => {
    const { type, currentTarget } = event;
    if (type === 'pointerdown' && (!withBlink || inProgress.current || currentTarget.disabled)) return;
    const dimmed = isCover ? currentTarget.parentElement : currentTarget;
    if (dimmed) showPress(dimmed, event);
  };
  return (
    <button
      type="button"
      onPointerDown={press}
      onPointerMove={press}
      onPointerUp={press}
      onPointerLeave={press}
      onPointerCancel={press}
      aria-busy={isLoading || undefined}
      {...rest}
      className={`${styles.well} ${isCover ? styles.cover : ''} ${isSmall ? styles.small : ''} ${className}`}
      aria-label={label}
      disabled={!isEnabled || !onTap}
      onClick={(event) => void tap(event)}
    >
      {children}
      {isLoading && <Spinner size={36} className={styles.spinner} />}
    </button>
  );
}
