import { Icon } from '@/components/icons/icon';
import { useOddText } from '@/components/odds/odd_text';
import { Text } from '@/components/text/text';
import styles from './moved_odd.module.css';

/** Odds that have moved: the old ones struck through, the new ones in the colour of their direction. */
export function MovedOdd({ from, to }: { from: number | null; to: number | null }) {
  const [old, current] = [useOddText(from), useOddText(to)];
  const isRise = (to ?? 0) > (from ?? 0);
  return (
    <span className={styles.moved}>
      <Text as="s" style="bodyR13_16" color="textFaint">
        {old}
      </Text>
      <span className={styles.current} data-rise={isRise}>
        <Icon name={isRise ? 'arrowUp' : 'arrowDown'} size={18} />
        <Text style="bodyB15">{current}</Text>
      </span>
    </span>
  );
}
