/*
 * Shows BlinkWell as a whole card, as the same card while it loads, and as a cover beneath a
 * button of the card's own.
 */
import { Icon } from '../icons/icon';
import { Text } from '../text/text';
import { BlinkWell } from './blink_well';
import styles from './blink_well.kit.module.css';

/**
 * A well without an action is disabled, so even a sample has to pass one.
 */
const tap = () => {};

export const AroundAnything = () => (
  <BlinkWell className={styles.card} onTap={tap}>
    <Text style="bodyS14">Ashenley Vale – Harldale Rovers</Text>
  </BlinkWell>
);

export const Loading = () => (
  <BlinkWell className={styles.card} onTap={tap} isLoading>
    <Text style="bodyS14">Ashenley Vale – Harldale Rovers</Text>
  </BlinkWell>
);

/**
 * The cover comes first in the box, so the star lies above it and gets its own taps. The cover has
 * no content to take a name from, hence its label.
 */
export const CardWithAButton = () => (
  <div className={styles.card}>
    <BlinkWell isCover label="Ashenley Vale – Harldale Rovers" onTap={tap} />
    <Text style="bodyS14">Ashenley Vale – Harldale Rovers</Text>
    <BlinkWell className={styles.star} label="Add to favourites" onTap={tap}>
      <Icon name="star" />
    </BlinkWell>
  </div>
);
