import { useRef } from 'react';
import styles from './score.module.css';

/** A score whose digits roll over when somebody scores. */
export function Score({ value }: { value: string }) {
  const first = useRef(value);
  return (
    <b className={styles.score}>
      <span key={value} className={value === first.current ? undefined : styles.rolled}>
        {value}
      </span>
    </b>
  );
}
