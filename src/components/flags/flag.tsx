import { Svg } from '../icons/icon';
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
  if (flags && !url) return <Svg path={flags.globe} size={size} className={styles.globe} />;
  return <Disc url={url} size={size} />;
}

/** The flag of a country by its code, as players choose countries in forms. */
export const CountryFlag = ({ code, size = 20 }: { code: string; size?: number }) => (
  <Disc url={useFlags()?.getFlagFromCountryCode(code)} size={size} />
);

/** The flag is a background, since a picture that fails to load would give up its place. */
const Disc = ({ url, size }: { url: string | null | undefined; size: number }) => (
  <span
    className={styles.flag}
    style={{ width: size, height: size, backgroundImage: url ? `url("${url}")` : undefined }}
  />
);
