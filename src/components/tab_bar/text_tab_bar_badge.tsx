import styles from './text_tab_bar_badge.module.css';

/** A dot for anything new. The number is only read out. */
export const TextTabBarBadge = ({ count, className = '' }: { count: number; className?: string }) =>
  count > 0 && <span className={`${styles.badge} ${className}`} role="img" aria-label={String(count)} />;
