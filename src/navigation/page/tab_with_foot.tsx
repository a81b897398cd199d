import type { ReactNode } from 'react';
import styles from './tab_with_foot.module.css';

/** A tab whose main button stays in sight at its foot, however long the tab is. */
export const TabWithFoot = ({ foot, children }: { foot: ReactNode; children: ReactNode }) => (
  <div className={styles.tab}>
    {children}
    {foot && <div className={styles.foot}>{foot}</div>}
  </div>
);
