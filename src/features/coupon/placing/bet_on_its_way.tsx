import { FindingOut } from '@/components/common/finding_out';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { getBetParameters } from '../domain/bet_figures';
import { BetFiguresList } from '../stakes/bet_figures_list';
import { BetParametersHeaderWidget } from '../stakes/bet_parameters_widget';
import { StakesProvider } from '../stakes/stakes_provider';
import styles from './bet_on_its_way.module.css';
import { PlacingProvider } from './placing_provider';
import { useProblemReader } from './use_problem_reader';

/** Stands in place of stake and button while nobody knows what became of the bet. The player can only wait. */
export function BetOnItsWay() {
  const tr = useTr();
  useProblemReader();
  const { bets, parameters } = useProvider(StakesProvider);
  const isElsewhere = useProvider(PlacingProvider, (own) => own.isElsewhere);
  const [bet, ...others] = bets.filter(({ isValid, draft }) => isValid || draft.stake);
  return (
    <div className={styles.desk}>
      {bet && !others.length && (
        <>
          <BetParametersHeaderWidget bet={bet} />
          <BetFiguresList
            figures={[
              { key: 'COUPON.BET_CARD.BET', amount: bet.calculation.totalAmount },
              ...getBetParameters(bet, parameters).filter(
                ({ isBonusInfo, key }) => !isBonusInfo && key !== 'COUPON.SYSTEM.TOTAL_STAKE_VALUE_TITLE',
              ),
            ]}
          />
        </>
      )}
      <FindingOut
        title={tr('COUPON.PLACING.UNKNOWN_TITLE')}
        text={tr('COUPON.PLACING.UNKNOWN')}
        reason={isElsewhere ? tr('COUPON.PLACING.OTHER_WALLET') : undefined}
      />
    </div>
  );
}
