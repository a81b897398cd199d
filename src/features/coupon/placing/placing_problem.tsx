import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { checkBalances, needsDeposit } from '../domain/bets_list';
import { CouponProvider } from '../shared/coupon_provider';
import { StakesProvider } from '../stakes/stakes_provider';
import styles from './placing_problem.module.css';
import { PlacingProvider } from './placing_provider';
import { useProblemReader } from './use_problem_reader';

/** Why the bet wasn't placed, or can't be. Else, what is to be known before. */
export function PlacingProblem() {
  const tr = useTr();
  useProblemReader();
  const placing = useProvider(PlacingProvider);
  const { bets, parameters, hasLostBonus } = useProvider(StakesProvider);
  const { editBet, selectedEvents } = useProvider(CouponProvider);
  // The notice above the selections says that there is too little money, and leads to a deposit.
  const isSaid = needsDeposit(bets, parameters);
  const shortage = isSaid || placing.state !== null ? null : checkBalances(bets, parameters);
  const problem = placing.problem || (shortage && tr(shortage.key));
  // The card of a bet builder without odds has a sign, but may be scrolled out of sight.
  const hint = selectedEvents.some(({ lacksOdds }) => lacksOdds)
    ? tr('COUPON.NO_ODDS_TOGETHER')
    : editBet
      ? tr(editBet.oldBetAmount > 0 ? 'EDIT_BET_WARNING' : 'EDIT_BET_NOT_AVAILABLE')
      : hasLostBonus && tr('COUPON.BONUS_NOT_FOR_BET');
  if (!problem && !hint) return null;
  return (
    <div className={styles.problem} data-danger={Boolean(problem)} role={problem ? 'alert' : 'status'}>
      <Icon name="warning" size={16} />
      <Text style="bodyM12_16">{problem || hint}</Text>
    </div>
  );
}
