/*
 * Joins the staking form with an estimate of what the typed amount would earn. The amount lives in
 * `StakeTab`, because both the form and the estimates need it: each change renders the three
 * periods anew with the rate from the balance. An order that clears the form thus also resets the
 * estimates.
 */
import { useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useNotifier, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { spaceThousands, toCleanString } from '@/values/money';
import styles from './stake.module.css';
import { estimate, StakeAndEarnProvider } from './stake_and_earn_provider';
import { StakeForm } from './stake_form';
import { StakeAndEarnRow } from './stake_rows';

/**
 * Shown in this order. `as const` keeps each `period` a literal type instead of a plain string
 * when it is handed to `estimate`.
 */
const PERIODS = [
  { period: 'yearly', title: 'STAKE_AND_EARN.YEARLY' },
  { period: 'monthly', title: 'STAKE_AND_EARN.MONTHLY' },
  { period: 'daily', title: 'STAKE_AND_EARN.DAILY' },
] as const;

/** Sets tokens aside, and says what that earns. */
export function StakeTab() {
  const tr = useTr();
  const { balance } = useProviderItself(StakeAndEarnProvider);
  // Stays '' until the balance has data. `estimate` is called with that too, so it has to cope
  // with an empty rate as well as an empty amount.
  const rate = useNotifier(balance, ({ data }) => data?.rate ?? '');
  const [amount, setAmount] = useState('');
  return (
    <div className={styles.tab}>
      <Text as="p" style="bodyR14_20" className={styles.info}>
        {tr('STAKE_AND_EARN.STAKE_TAB.INFO')}
      </Text>
      <StakeForm way="stake" amount={amount} onChanged={setAmount} />
      <div className={styles.block}>
        {PERIODS.map(({ period, title }) => {
          const earned = estimate(amount, rate, period);
          // Without a rate the note is left out, but the reward is still written, with four
          // decimals: 1.5 becomes 1.5000.
          return (
            <StakeAndEarnRow
              key={period}
              title={tr(title)}
              note={rate && `≈${toCleanString(earned.rate, 5)}%`}
              value={tr('STAKE_AND_EARN.YOU_CAN_STAKE.VALUE', {
                balance: spaceThousands(earned.reward.toFixed(4)),
              })}
            />
          );
        })}
      </div>
      <BlinkWell className={styles.faq} onTap={() => MainNavigator.push('StakeAndEarnFaq')}>
        <Text style="bodyM14_24" maxLines={1}>
          {tr('STAKE_AND_EARN.FAQ')}
        </Text>
        <Icon name="next" size={20} />
      </BlinkWell>
    </div>
  );
}
