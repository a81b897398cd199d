/*
 * Orders a stake or an unstake, depending on `way`. `StakeForm` passes the staked balance from the
 * provider's kept answer to `Form`, which works out the limit and draws the rows. The typed text
 * belongs to the parent: it comes in as `amount` and goes back through `onChanged`. A tap hands it
 * to `provider.order`, and the outcome decides whether the text is cleared before `tellMove`
 * reports it.
 */
import { UserProvider } from '@/account/user_provider';
import { TOKEN } from '@/account/wallets';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Kept } from '@/components/common/kept';
import { useAboveKeyboard } from '@/components/fields/use_above_keyboard';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { noteWhereabouts } from '@/navigation/still_here';
import { spaceThousands } from '@/values/money';
import { AmountUpTo } from '../form/amount_up_to';
import { canMove, isTooMuch, tellMove } from '../transfer/move_money';
import styles from './stake.module.css';
import { StakeAndEarnProvider, type StakeBalanceModel } from './stake_and_earn_provider';
import { StakeAndEarnRow, useTokens } from './stake_rows';

interface StakeFormProps {
  way: 'stake' | 'unstake';
  /**
   * Decimal text as typed, not a number: '' is an empty field, and that state must survive being
   * passed up and down.
   */
  amount: string;
  onChanged: (amount: string) => void;
}

/** Sets tokens aside, or takes them back. */
export function StakeForm(props: StakeFormProps) {
  const { balance } = useProviderItself(StakeAndEarnProvider);
  return (
    <Kept
      answer={balance}
      skeleton={
        <SkeletonArea className={styles.skeleton}>
          <SkeletonBlock height={32} />
          <SkeletonBlock height={32} />
          <SkeletonBlock height={68} radius={16} />
          <SkeletonBlock height={32} />
          <SkeletonBlock height={32} />
          <SkeletonBlock height={48} radius={8} />
        </SkeletonArea>
      }
    >
      {(staked) => <Form {...props} staked={staked} />}
    </Kept>
  );
}

function Form({ way, amount, onChanged, staked }: StakeFormProps & { staked: StakeBalanceModel }) {
  const tr = useTr();
  const tokens = useTokens();
  const provider = useProvider(StakeAndEarnProvider);
  const user = useProvider(UserProvider, ({ userModel }) => userModel);
  // A main balance in another currency holds no tokens. It counts as 0 here, so nothing can be
  // staked from it, while unstaking goes by `staked.balance` and still works.
  const own = user.currency === TOKEN ? user.mainBalance : 0;
  const most = CurrenciesConfig.toPaid(way === 'stake' ? own : staked.balance);
  const send = async () => {
    // Has to be noted before the await. Taken afterwards, it would compare the player's new place
    // with itself.
    const isStillHere = noteWhereabouts();
    const outcome = await provider.order(way, amount);
    if (!outcome) return;
    // After 'unknown' the order may have gone through, so the text goes as it does after 'done',
    // and a second tap can't repeat it. After other outcomes it stays, ready for another try.
    if (outcome.is === 'done' || outcome.is === 'unknown') onChanged('');
    void tellMove(outcome, isStillHere(), {
      title: tr('STAKE_AND_EARN.ALERT.SUCCESS_TITLE'),
      subTitle: tr('STAKE_AND_EARN.ALERT.SUCCESS_SUBTITLE'),
      errorTitle: tr('STAKE_AND_EARN.ALERT.ERROR_TITLE'),
    });
  };
  // The "too much" mark is held back while an order is under way, as the balance may drop before
  // the text is cleared: with 10 typed out of 12, a balance of 2 would make 10 look wrong. The
  // button has no such exception and goes by `canMove` alone.
  return (
    <form {...useAboveKeyboard()} className={styles.form}>
      <StakeAndEarnRow title={tr('STAKE_AND_EARN.STAKE_AMOUNT')} value={tokens(staked.balance)} />
      <StakeAndEarnRow title={tr('STAKE_AND_EARN.YOU_CAN_STAKE')} value={tokens(own, 'own')} />
      <AmountUpTo
        label={tr('STAKE_AND_EARN.HISTORY_CARD.AMOUNT')}
        value={amount}
        onChanged={onChanged}
        isTooMuch={!provider.isInProgress && isTooMuch(amount, most)}
        unit={tr('STAKE_AND_EARN.TEXTFIELD.SUFFIX')}
        unitStyle="bodyS16"
        mostText={tr('STAKE_AND_EARN.MAX_BET')}
        most={most}
      />
      <StakeAndEarnRow
        title={tr('STAKE_AND_EARN.YOU_WILL_RECEIVE')}
        value={tr(
          way === 'stake' ? 'STAKE_AND_EARN.STNVT_BALANCE.VALUE' : 'STAKE_AND_EARN.YOU_CAN_STAKE.VALUE',
          { balance: spaceThousands(amount || '0') },
        )}
      />
      <StakeAndEarnRow title={tr('STAKE_AND_EARN.EXCHANGE_RATE')} value={tr('STAKE_AND_EARN.NVT_STVNT')} />
      <NorvoButton
        isWide
        isSubmit
        text={tr(way === 'stake' ? 'STAKE_AND_EARN.STAKE_BUTON' : 'STAKE_AND_EARN.UNSTAKE')}
        isEnabled={canMove(amount, most)}
        onTap={send}
      />
    </form>
  );
}
