import { stakeBeforeTax } from '@/bets/figures/betslip_coupon_calculator';
import { Icon } from '@/components/icons/icon';
import { useOddText } from '@/components/odds/odd_text';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { moneyText } from '@/core/session/session_currency';
import { convertDoubleToString } from '@/values/money';
import type { BonusHint } from '../domain/bonus_hint';
import { containsBonuses } from '../domain/switchers';
import { CouponProvider } from '../shared/coupon_provider';
import { StakesProvider } from '../stakes/stakes_provider';
import styles from './coupon_form_parameters_view.module.css';

/** How far it is to the next accumulator bonus, where the open tab has bets that can get one. */
export function CouponFormParametersView() {
  const hint = useProvider(StakesProvider, (own) => own.bonusHint);
  const betTypes = useProvider(CouponProvider, ({ selectedCouponTab }) => selectedCouponTab.betTypes);
  // A bet that uses a bonus gets no accumulator bonus on top.
  const isForMoney = useProvider(
    StakesProvider,
    ({ bets }) => !bets.some((bet) => bet.betType.type === hint?.rule.betType && containsBonuses(bet.on)),
  );
  // A stake can be too low for the bonus, however many selections there are. What counts is the stake after tax.
  const leastStake = useProvider(StakesProvider, ({ bets }) => {
    const least = hint?.rule.minBetStake ?? 0;
    const low = bets.find(
      ({ betType, calculation: { taxedStake } }) =>
        betType.type === hint?.rule.betType && taxedStake > 0 && taxedStake < least,
    );
    return low ? stakeBeforeTax(least, low.odds.legs) : 0;
  });
  const isForTab = hint !== null && betTypes.some(({ type }) => type === hint.rule.betType);
  return isForTab && isForMoney ? <Hint {...hint} leastStake={leastStake} /> : null;
}

/** `leastStake`: the one that is still to be typed; 0 where the stake will do. */
function Hint({ rule, missing, lacksBetOdds, leastStake }: BonusHint & { leastStake: number }) {
  const tr = useTr();
  const odds = useOddText(rule.minOdds);
  const betOdds = useOddText(rule.minBetOdds);
  const percent = convertDoubleToString(rule.amountPercent);
  return (
    <div className={styles.hint} role="status">
      <Icon name="bonus" size={16} />
      <Text style="bodyM12_16" color={missing === null ? undefined : 'textSoft'}>
        {missing === null
          ? tr('COUPON.MULTIPLE_BONUS_LOW_ODD_WARNING')
          : leastStake
            ? tr('COUPON.BONUS_LEAST_STAKE', { amount: moneyText(leastStake) })
            : lacksBetOdds
              ? tr('COUPON.BONUS_LEAST_ODDS', { odds: betOdds })
              : tr('COUPON.MULTIPLE_BONUS_NOTIFICATION_CUSTOM', { percent, amount: missing, odds })}
      </Text>
    </div>
  );
}
