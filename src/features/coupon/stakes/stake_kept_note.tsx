import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import type { BetItemModel } from '../domain/bet_item';
import { usesBonusFunds } from '../domain/switchers';
import styles from './bet_figures_list.module.css';

/** A bonus that is staked isn't won back: without a word, the winnings would look too small for the odds. */
export function StakeKeptNote({ bet: { on, bonus, calculation } }: { bet: BetItemModel }) {
  const tr = useTr();
  const isBonus = usesBonusFunds(on) || bonus?.switcherType === 'freeBetSwitcher';
  if (!isBonus || !calculation.potentialWin) return null;
  return (
    <Text as="p" style="bodyR12_16" color="textSoft" className={styles.note}>
      {tr('COUPON.STAKE_KEPT')}
    </Text>
  );
}
