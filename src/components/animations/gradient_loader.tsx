import { Text } from '../text/text';
import styles from './gradient_loader.module.css';

/** A large wheel for long waits, with a word on what is awaited. */
export const GradientLoader = ({ text }: { text?: string }) => (
  <div className={styles.loader} role="status">
    <span className={styles.ring} />
    {text && <Text style="bodyR12">{text}</Text>}
  </div>
);
