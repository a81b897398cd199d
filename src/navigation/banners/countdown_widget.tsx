import { Fragment, useEffect, useState } from 'react';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { now } from '@/core/time/now';
import styles from './banner.module.css';

const UNITS = [
  ['COUNTDOWN_DAYS', 86_400, Number.POSITIVE_INFINITY],
  ['COUNTDOWN_HOURS', 3_600, 24],
  ['COUNTDOWN_MINUTES', 60, 60],
  ['COUNTDOWN_SECONDS', 1, 60],
] as const;

const secondsTo = (time: number) => Math.max(0, Math.floor((time - now()) / 1_000));

/** Counts down to an event, by its time in ms. One that has begun has no countdown. */
export function CountdownWidget({ time }: { time: number }) {
  const tr = useTr();
  const [left, setLeft] = useState(() => secondsTo(time));
  // Also for one that seems to have begun: on a device whose clock is ahead, the time is known only after a moment.
  useEffect(() => {
    const timer = setInterval(() => setLeft(secondsTo(time)), 1_000);
    return () => clearInterval(timer);
  }, [time]);
  if (left === 0) return null;
  return (
    <span className={styles.countdown} role="timer">
      {UNITS.map(([label, length, most], i) => (
        <Fragment key={label}>
          {i > 0 && <span className={styles.colon}>:</span>}
          <span className={styles.unit}>
            <Text style="headingB20_24">{String(Math.floor(left / length) % most).padStart(2, '0')}</Text>
            <Text style="bodyM11_12" maxLines={1}>
              {tr(label)}
            </Text>
          </span>
        </Fragment>
      ))}
    </span>
  );
}
