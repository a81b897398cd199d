import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import type { PredefinedMultiple } from '../domain/bet_item';
import styles from './bonus_badge.module.css';

/** What a ready-made multiple wins on top. */
export function BonusBadge({ predefined }: { predefined: PredefinedMultiple | null }) {
  const tr = useTr();
  const { bonusPercent = 0, promisedPercent = 0 } = predefined ?? {};
  if (!bonusPercent && !promisedPercent) return null;
  const write = (percent: number) => `${Number.isInteger(percent) ? `${percent}.0` : percent}%`;
  return (
    <span className={styles.badge}>
      <Icon name="bonus" size={16} />
      <Text style="bodyS12_16">
        {tr('TOP.MULTIPLE_OF_THE_DAY_TOTAL_BONUS')} {promisedPercent > 0 && <s>{write(promisedPercent)}</s>}{' '}
        <bdi>{write(bonusPercent)}</bdi>
      </Text>
    </span>
  );
}
