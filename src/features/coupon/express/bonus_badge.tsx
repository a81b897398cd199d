import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import styles from './bonus_badge.module.css';

/** What a ready-made multiple wins on top. */
export function BonusBadge({ percent }: { percent: number }) {
  const tr = useTr();
  if (percent <= 0) return null;
  const written = Number.isInteger(percent) ? `${percent}.0` : String(percent);
  return (
    <span className={styles.badge}>
      <Icon name="bonus" size={16} />
      <Text style="bodyS12_16">
        {tr('TOP.MULTIPLE_OF_THE_DAY_TOTAL_BONUS')} <bdi>{`${written}%`}</bdi>
      </Text>
    </span>
  );
}
