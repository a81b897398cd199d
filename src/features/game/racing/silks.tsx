import { Icon } from '@/components/icons/icon';
import { NetworkImage } from '@/features/sportsbook/shared/widgets/network_image';
import styles from './silks.module.css';

/** The colours of who rides, or a horse where nobody knows them. */
export function Silks({ src, size }: { src: string | undefined; size: number }) {
  const horse = <Icon name="racing" size={size} />;
  return (
    <span className={styles.silks} style={{ width: size, height: size }}>
      {src ? <NetworkImage src={src} fallback={horse} /> : horse}
    </span>
  );
}
