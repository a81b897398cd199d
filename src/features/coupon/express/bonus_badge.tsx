/*
 * Shows the bonus percent of a ready-made multiple, with a promised percent struck through before
 * it. The switches of the bet decide whether the bonus itself is struck through too.
 */
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { toPercent } from '@/values/money';
import type { BetItemModel } from '../domain/bet_item';
import { usesBonusFunds } from '../domain/switchers';
import styles from './bonus_badge.module.css';

interface BonusBadgeProps {
  bet: Pick<BetItemModel, 'predefined' | 'on'>;
  /** "+10% bonus", in place of "bonus 10.0%". */
  isShort?: boolean;
}

/** What a ready-made multiple wins on top. */
export function BonusBadge({ bet: { predefined, on }, isShort = false }: BonusBadgeProps) {
  const tr = useTr();
  const { bonusPercent = 0, promisedPercent = 0 } = predefined ?? {};
  // One of the two is enough: with 15 promised and no bonus, the long form shows 15.0% struck
  // through, then 0.0%.
  if (!bonusPercent && !promisedPercent) return null;
  // In the long form whole numbers get a decimal, so 10 becomes "10.0%" and 12.5 stays "12.5%".
  const write = (percent: number) =>
    isShort ? `+${toPercent(percent)}` : `${Number.isInteger(percent) ? `${percent}.0` : percent}%`;
  const name = tr('TOP.MULTIPLE_OF_THE_DAY_TOTAL_BONUS');
  return (
    <span className={styles.badge}>
      <Icon name="bonus" size={16} />
      <Text style="bodyS12_16">
        {!isShort && name} {promisedPercent > 0 && <s>{write(promisedPercent)}</s>}{' '}
        {/* A bet that a bonus pays wins nothing on top. */}
        <bdi>{usesBonusFunds(on) ? <s>{write(bonusPercent)}</s> : write(bonusPercent)}</bdi> {isShort && name}
      </Text>
    </span>
  );
}
