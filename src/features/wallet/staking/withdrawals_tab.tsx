/*
 * Puts the unstaking form above the history of orders. The form and the list share the provider
 * but not the typed amount, which is state of this tab alone. `StakeList` draws the kept history
 * and gives each order to `StakingHistoryCard`; the button of an empty list leads to the 'stake'
 * page through `goTo`.
 */
import { useState } from 'react';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { AccountViewProps } from '@/features/profile/shared/account_pages';
import styles from './stake.module.css';
import { StakeAndEarnProvider, type StakeHistoryModel } from './stake_and_earn_provider';
import { StakeForm } from './stake_form';
import { ClientId, Line, StakeList, useTokens } from './stake_rows';

/** What an order is called in the player's language. Others are shown as they come. */
const ORDERS: Readonly<Record<string, string>> = {
  stake: 'STAKE_AND_EARN.STAKE_BUTON',
  unstake: 'STAKE_AND_EARN.UNSTAKE',
};

/** Takes tokens back, and lists what has been ordered. */
export function WithdrawalsTab({ goTo }: AccountViewProps) {
  const tr = useTr();
  const { history } = useProviderItself(StakeAndEarnProvider);
  const [amount, setAmount] = useState('');
  return (
    <div className={styles.tab}>
      <StakeForm way="unstake" amount={amount} onChanged={setAmount} />
      <Text as="h2" style="headingS16_24">
        {tr('STAKE_AND_EARN.STAKING_HISTORY')}
      </Text>
      <StakeList answer={history} onStake={() => goTo('stake')}>
        {(order) => <StakingHistoryCard order={order} />}
      </StakeList>
    </div>
  );
}

/**
 * Stakes and unstakes use the same card and the same 'own' wording for the amount, so only the
 * type line tells them apart. The amount goes through `useTokens` and is hidden along with the
 * balances.
 */
function StakingHistoryCard({ order }: { order: StakeHistoryModel }) {
  const tr = useTr();
  const tokens = useTokens();
  const { amount, clientId, date, type, isInProcess } = order;
  // One value serves both as the `data-state` attribute and as the end of the translation key, so
  // a new state needs a text under 'LOYALTY_PROGRAM.HISTORY.CARD.STATE' too. An order in process
  // gives 'IN_PROC'; whatever isn't in process counts as 'DELIVER'.
  const state = isInProcess ? 'IN_PROC' : 'DELIVER';
  return (
    <article className={styles.card}>
      <div className={styles.line}>
        <Text style="headingS16_20">
          <bdi>{tokens(amount, 'own')}</bdi>
        </Text>
        <span className={styles.state} data-state={state}>
          <Icon name={isInProcess ? 'inProgress' : 'success'} size={14} />
          <Text style="bodyS11_16">{tr(`LOYALTY_PROGRAM.HISTORY.CARD.STATE.${state}`)}</Text>
        </span>
      </div>
      <Line title={tr('STAKE_AND_EARN.HISTORY_CARD.TYPE')} value={ORDERS[type] ? tr(ORDERS[type]) : type} />
      <Line title={tr('STAKE_AND_EARN.HISTORY_CARD.DATE')} value={date} />
      <ClientId id={clientId} />
    </article>
  );
}
