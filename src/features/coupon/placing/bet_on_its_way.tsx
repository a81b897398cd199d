import { FindingOut } from '@/components/common/finding_out';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { selectionKey } from '../domain/bet_event_details';
import { getBetParameters } from '../domain/bet_figures';
import { CouponProvider } from '../shared/coupon_provider';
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
  const locked = useProvider(CouponProvider, (coupon) => coupon.locked);
  // Selections may have been added since: they are in no bet that has been sent.
  const [bet, ...others] = bets.filter(
    ({ isValid, draft, selections }) =>
      (isValid || draft.stake) && selections.every((own) => locked.has(selectionKey(own))),
  );
  return (
    <div className={styles.desk}>
      {/* In another wallet's currency its sums would be others. */}
      {bet && !others.length && !isElsewhere && (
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
