import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { Text } from '../text/text';
import { useNotifier } from '../use_provider';
import { useTr } from '../use_tr';
import styles from './finding_out.module.css';
import { Spinner } from './spinner';

interface FindingOutProps {
  title: string;
  /** Said while the connection is lost. A back-end that is merely slow must not be blamed on it. */
  text: string;
  /** Said in place of `text`, connected or not: why nobody can find out yet. */
  reason?: string;
}

/** Stands in place of a button while nobody knows what became of something that was sent. The player can only wait. */
export function FindingOut({ title, text, reason }: FindingOutProps) {
  const tr = useTr();
  const isConnected = useNotifier(OrbelSocket.socketEnable, ({ value }) => value);
  return (
    <div className={styles.box} role="status">
      <Spinner size={20} />
      <Text style="headingS16_24">{title}</Text>
      <Text style="bodyR13_16">{reason ?? (isConnected ? tr('COMMON.ANSWER.MISSING') : text)}</Text>
    </div>
  );
}
