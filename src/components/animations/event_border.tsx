import { type ReactNode, useState } from 'react';
import styles from './event_border.module.css';

interface EventBorderProps {
  /** The selection is on its way to the slip. */
  isLoading: boolean;
  /** The selection is on the slip. */
  isSelected: boolean;
  /** The player has just tapped: the opposite of `isSelected` is shown already. */
  isTapped?: boolean;
  /** 1 where the price has just risen, -1 where it has fallen. */
  move?: number | undefined;
  children: ReactNode;
  /** Sets the corners, which the line follows. */
  className?: string;
}

/**
 * Frames a price, and marks a move of it. A line runs round it when its way to the slip takes long, and closes once it
 * is there.
 */
export function EventBorder({
  isLoading,
  isSelected,
  isTapped = false,
  move,
  children,
  className = '',
}: EventBorderProps) {
  const [isRunning, setRunning] = useState(false);
  if (isRunning && !isLoading && !isSelected) setRunning(false);
  const isOn = isSelected !== isTapped;
  const isMoving = isLoading || (isOn && isRunning);
  const state = isMoving ? 'running' : isOn ? (isTapped ? 'tapped' : 'selected') : undefined;
  return (
    <span
      className={`${styles.border} ${className}`}
      data-state={state}
      data-move={move || undefined}
      onAnimationStart={() => setRunning(true)}
      // A line under way goes on to the end of its round.
      onAnimationIteration={() => setRunning(isLoading)}
    >
      {children}
    </span>
  );
}
