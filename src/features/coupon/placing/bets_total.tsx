/*
 * Sums up the staked bets below the slip's single figures, with a warning colour when some of them
 * can't go out.
 */
import { Money } from '@/components/text/money';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { type Bets, costOf } from '../domain/bets_list';
import styles from './bets_total.module.css';

/** What several bets cost together, and whether all that the player has staked on will go out. */
export function BetsTotal({ bets }: { bets: Bets }) {
  const tr = useTr();
  // A free bet counts as staked even with an empty stake.
  const staked = bets.filter(({ draft, on }) => draft.stake || on.has('freeBetSwitcher'));
  if (staked.length < 2) return null;
  // With three staked and two valid, the text says 2 of 3, and the sum covers those two.
  const valid = staked.filter(({ isValid }) => isValid);
  const isAll = valid.length === staked.length;
  return (
    <div className={styles.total} role="status">
      <Text style="bodyR13_16" color={isAll ? 'textSoft' : 'warning'}>
        {isAll
          ? tr('COUPON.PLACING.BETS', { count: valid.length })
          : tr('COUPON.PLACING.SOME_BETS', { count: valid.length, all: staked.length })}
      </Text>
      <Text style="bodyS14_16">
        <Money amount={costOf(valid)} />
      </Text>
    </div>
  );
}
