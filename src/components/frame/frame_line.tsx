import type { ReactNode } from 'react';
import { Text } from '../text/text';
import styles from './frame_line.module.css';

interface FrameLineProps {
  text: string;
  /** What the player can do about it. */
  children: ReactNode;
}

/** Above a page of others: what that can't say itself. */
export const FrameLine = ({ text, children }: FrameLineProps) => (
  <div className={styles.line} role="status">
    <Text style="bodyS14_16">{text}</Text>
    {children}
  </div>
);
