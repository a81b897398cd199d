import type { ColorRole } from '@/theme/custom_colors';
import { colorOf } from '@/theme/theme_gen';
import styles from './divider_widget.module.css';

/** A hairline between rows. */
export const DividerWidget = ({ color }: { color?: ColorRole }) => (
  <div className={styles.line} style={{ background: color && colorOf(color) }} />
);

/** A hairline that fades towards its ends. */
export const FadingDivider = ({ centerColor = 'dividerCenter' }: { centerColor?: ColorRole }) => (
  <div className={`${styles.line} ${styles.fading}`} style={{ color: colorOf(centerColor) }} />
);
