import { Text } from '../text/text';
import styles from './finding_out.module.css';
import { Spinner } from './spinner';

/** In place of the button, while nobody knows what became of something that was sent. There is nothing to do. */
export const FindingOut = ({ title, text }: { title: string; text: string }) => (
  <div className={styles.box} role="status">
    <Spinner size={20} />
    <Text style="headingS16_24">{title}</Text>
    <Text style="bodyR13_16">{text}</Text>
  </div>
);
