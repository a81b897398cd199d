/*
 * Draws a box around rows, with a heading if there is a title; cards of requests and sections of
 * reward pages share it.
 */
import type { ReactNode } from 'react';
import { Text } from '@/components/text/text';
import styles from './reward.module.css';

interface RewardCardProps {
  title?: string;
  /**
   * Added to the card's own class, not put in its place.
   */
  className?: string | undefined;
  children: ReactNode;
}

/** A box of rows. */
export const RewardCard = ({ title, className = '', children }: RewardCardProps) => (
  <article className={`${styles.card} ${className}`}>
    {title && (
      <Text as="h3" style="bodyS16_20" className={styles.title}>
        {title}
      </Text>
    )}
    {children}
  </article>
);
