import { Icon } from '../icons/icon';
import { lazyModule } from '../icons/lazy_module';
import styles from './flag.module.css';

const useFlags = lazyModule(() => import('./flag_urls'));

interface FlagProps {
  /** A region or country as the back-end names it. */
  region: string;
  size?: number;
}

/** A round flag beside a region's name, or a globe for whatever has no flag. */
export function Flag({ region, size = 24 }: FlagProps) {
  const flags = useFlags();
  const url = flags?.getFlagFromCountryName(region);
  if (flags && !url) return <Icon name="globe" size={size} className={styles.globe} />;
  // A background, since a picture that fails to load would give up its place.
  return (
    <span
      className={styles.flag}
      style={{ width: size, height: size, backgroundImage: url ? `url("${url}")` : undefined }}
    />
  );
}
