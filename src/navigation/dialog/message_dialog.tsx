import type { ReactNode } from 'react';
import { Text } from '@/components/text/text';
import { DialogFrame } from './dialog_frame';
import styles from './message_dialog.module.css';

interface MessageDialogProps {
  readonly title: string;
  readonly text: string;
  /** What the player can do about it. */
  readonly children: ReactNode;
}

/** A dialog that begins with a title and a text, for what an alert has no room for. */
export const MessageDialog = ({ title, text, children }: MessageDialogProps) => (
  <DialogFrame label={title} className={styles.dialog}>
    <Text as="h2" style="headingB18">
      {title}
    </Text>
    <Text as="p" style="bodyR14_20" color="textSoft">
      {text}
    </Text>
    {children}
  </DialogFrame>
);
