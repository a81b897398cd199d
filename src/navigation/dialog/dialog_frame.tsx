import type { ReactNode } from 'react';
import { comeUp } from './come_up';
import styles from './dialog_frame.module.css';

interface DialogFrameProps {
  children: ReactNode;
  /** What the dialog is about, for those who can't see it. */
  label: string;
  role?: 'dialog' | 'alertdialog';
  className?: string;
  /** The dialog comes up by itself. */
  isUnasked?: boolean;
  /** The text in it that is read out with the label. */
  'aria-describedby'?: string;
  'data-testid'?: string;
}

/** The box of a dialog. It drops in from above, and leaves the same way. */
export const DialogFrame = ({ label, className = '', isUnasked, ...rest }: DialogFrameProps) => (
  <dialog
    open
    ref={comeUp}
    tabIndex={-1}
    aria-modal
    aria-label={label}
    className={`${styles.frame} ${className}`}
    data-unasked={isUnasked || undefined}
    {...rest}
  />
);
