import type { ReactNode } from 'react';
import { Text } from '@/components/text/text';
import styles from './reward.module.css';

/** A box of rows. */
export const RewardCard = ({ title, children }: { title?: string; children: ReactNode }) => (
  <article className={styles.card}>
    {title && (
      <Text as="h3" style="bodyS16_20" className={styles.title}>
        {title}
      </Text>
    )}
    {children}
  </article>
);
