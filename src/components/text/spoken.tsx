import type { ReactNode } from 'react';
import styles from './spoken.module.css';

/** For screen readers alone. With a role like "status" it must be there before its words are, or nobody hears them. */
export const Spoken = ({ role, children }: { role?: 'status'; children: ReactNode }) => (
  <span className={styles.spoken} role={role}>
    {children}
  </span>
);
