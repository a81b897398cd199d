import { NetworkImage } from '@/components/common/network_image';
import { Icon } from '@/components/icons/icon';
import styles from './silks.module.css';

/** The colours of the jockey, or a horse where they aren't known. */
export function Silks({ src, size }: { src: string | undefined; size: number }) {
  const horse = <Icon name="racing" size={size} />;
  return (
    <span className={styles.silks} style={{ width: size, height: size }}>
      {src ? <NetworkImage src={src} fallback={horse} /> : horse}
    </span>
  );
}
