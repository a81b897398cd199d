import { Text } from '../text/text';
import { useTr } from '../use_tr';
import styles from './live_badge.module.css';

/** Marks a match that is being played. `title`: the key of its text, where the partner has one for this place. */
export const LiveBadge = ({ title = 'TOP.TOP_GAME.LIVE_LABEL' }: { title?: string }) => (
  <Text style="bodyS10_16" className={styles.live}>
    {useTr()(title)}
  </Text>
);
