import { type ReactNode, useState } from 'react';
import styles from './event_border.module.css';

interface EventBorderProps {
  /** The selection is on its way to the slip. */
  isLoading: boolean;
  /** It is on the slip. */
  isSelected: boolean;
  children: ReactNode;
  /** Sets the corners, which the line follows. */
  className?: string;
}

/** Frames a price: a line runs round it on the way to the slip, and closes once it is there. */
export function EventBorder({ isLoading, isSelected, children, className = '' }: EventBorderProps) {
  const [isRunning, setRunning] = useState(isLoading);
  if (isLoading && !isRunning) setRunning(true);
  if (isRunning && !isLoading && !isSelected) setRunning(false);
  return (
    <span
      className={`${styles.border} ${className}`}
      data-selected={isSelected || undefined}
      data-running={isLoading || (isSelected && isRunning) || undefined}
      // A line under way goes on to the end of its round.
      onAnimationIteration={() => setRunning(isLoading)}
    >
      {children}
    </span>
  );
}
