import type { ReactNode } from 'react';
import { Text } from '../text/text';
import styles from './frame_line.module.css';

interface FrameLineProps {
  text: string;
  /** Buttons for what the player can do now. */
  children: ReactNode;
}

/** Says above a page of others what that page can't say itself. */
export const FrameLine = ({ text, children }: FrameLineProps) => (
  <div className={styles.line} role="status">
    <Text style="bodyS14_16">{text}</Text>
    {children}
  </div>
);
