import { lazyView } from '../../common/lazy_view';
import type { PictureName } from './drawings';
import styles from './picture.module.css';

export type { PictureName } from './drawings';

const Drawing = lazyView(async () => (await import('./drawings')).Drawing);

/** Stands above the words of an empty page or a failure, and says nothing that they don't. */
export const Picture = ({ name }: { name: PictureName }) => (
  <svg viewBox="0 0 152 152" width={152} height={152} className={styles.picture} aria-hidden>
    <Drawing name={name} />
  </svg>
);
