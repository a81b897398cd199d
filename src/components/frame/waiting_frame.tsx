import { Spinner } from '../common/spinner';
import styles from './frame.module.css';

/** Stands where a `Frame` will be, until its address is known. */
export const WaitingFrame = () => (
  <div className={styles.box}>
    <div className={styles.page}>
      <div className={styles.wait} aria-hidden>
        <Spinner size={40} />
      </div>
    </div>
  </div>
);
