/*
 * Shows the staked balance, the exchange rate and the token price above a list of past rewards.
 * The figures come from `StakeAndEarnProvider`, whose answers this tab reads again whenever they
 * change. The list gets the whole `rewards` answer rather than its data, and its way to staking
 * leads through `goTo`.
 */
import { useEffect } from 'react';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { AccountViewProps } from '@/features/profile/shared/account_pages';
import styles from './stake.module.css';
import { StakeAndEarnProvider } from './stake_and_earn_provider';
import { ClientId, Line, StakeAndEarnRow, StakeList, useTokens } from './stake_rows';

/** What the staked tokens are worth, and have earned so far. */
export function RewardsTab({ goTo }: AccountViewProps) {
  const tr = useTr();
  const tokens = useTokens();
  const { balance, rewards, price } = useProvider(StakeAndEarnProvider);
  // Both answers are fixed fields of the provider, so its notifications don't start the effect
  // again; depending on their data instead would load in a loop.
  useEffect(() => {
    for (const answer of [price, balance]) void answer.load();
  }, [price, balance]);
  // A balance of 0 is shown as a sum, since the check is on the answer and not on the number; an
  // empty price gives the dash.
  return (
    <div className={styles.tab}>
      <div className={styles.block}>
        <StakeAndEarnRow
          title={tr('STAKE_AND_EARN.STNVT_BALANCE')}
          value={balance.data ? tokens(balance.data.balance) : '–'}
        />
        <StakeAndEarnRow title={tr('STAKE_AND_EARN.EXCHANGE_RATE')} value={tr('STAKE_AND_EARN.NVT_STVNT')} />
        <StakeAndEarnRow
          title={tr('STAKE_AND_EARN.STNVT_PRICE')}
          value={price.data ? tr('STAKE_AND_EARN.STNVT_PRICE.VALUE', { stNVTprice: price.data }) : '–'}
        />
      </div>
      <Text as="h2" style="headingS16_24">
        {tr('STAKE_AND_EARN.REWARD_HISTORY')}
      </Text>
      <StakeList answer={rewards} onStake={() => goTo('stake')}>
        {({ date, clientId, fee }) => (
          <article className={styles.card}>
            <Line title={tr('STAKE_AND_EARN.HISTORY_CARD.DATE')} value={date} />
            <ClientId id={clientId} />
            <Line title={tr('STAKE_AND_EARN.REWARD_CARD.FEE')} value={tokens(fee, 'own')} />
          </article>
        )}
      </StakeList>
    </div>
  );
}
