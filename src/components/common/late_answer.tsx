import { useEffect, useState } from 'react';
import { Text } from '../text/text';
import { useTr } from '../use_tr';
import styles from './late_answer.module.css';

const LATE_MS = 5_000;

/** Stands beside a button that sends money, and says that the answer is late: else people send the money again. */
export function LateAnswer({ isWaiting }: { isWaiting: boolean }) {
  const tr = useTr();
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => setLate(true), LATE_MS);
    return () => {
      clearTimeout(timer);
      setLate(false);
    };
  }, [isWaiting]);
  return (
    // The line is there from the start, or screen readers would miss the words that come into it.
    <Text as="p" style="bodyM12_16" color="warning" role="status" className={styles.late}>
      {isLate && tr('COMMON.ANSWER.LATE')}
    </Text>
  );
}
