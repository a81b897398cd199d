import { BlinkWell } from '../buttons/blink_well';
import { NorvoButton } from '../buttons/norvo_button';
import { Icon } from '../icons/icon';
import { useTr } from '../use_tr';
import { FrameLine } from './frame_line';
import styles from './frame_line.module.css';

interface SlowPageLineProps {
  text: string;
  onAgain: (() => void) | undefined;
  onClose: () => void;
}

/** Stands above a page of others that may not have come. Players see what is there, and can still use the page. */
export function SlowPageLine({ text, onAgain, onClose }: SlowPageLineProps) {
  const tr = useTr();
  return (
    <FrameLine text={text}>
      {onAgain && <NorvoButton style="quiet" text={tr('FRAME.LOAD_AGAIN')} onTap={onAgain} />}
      <BlinkWell isSmall className={styles.close} label={tr('FRAME.HIDE')} onTap={onClose}>
        <Icon name="close" size={20} />
      </BlinkWell>
    </FrameLine>
  );
}
