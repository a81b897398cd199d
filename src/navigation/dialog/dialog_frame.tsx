import type { ReactNode } from 'react';
import styles from './dialog_frame.module.css';
import { takeFocus } from './take_focus';

interface DialogFrameProps {
  children: ReactNode;
  /** What the dialog is about, for those who can't see it. */
  label: string;
  role?: 'dialog' | 'alertdialog';
  className?: string;
  /** The text in it that is read out with the label. */
  'aria-describedby'?: string;
  'data-testid'?: string;
}

/** The box of a dialog. It drops in from above, and leaves the same way. */
export const DialogFrame = ({ label, className = '', ...rest }: DialogFrameProps) => (
  <dialog
    open
    ref={takeFocus}
    tabIndex={-1}
    aria-modal
    aria-label={label}
    className={`${styles.frame} ${className}`}
    {...rest}
  />
);
