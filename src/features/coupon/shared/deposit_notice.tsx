/*
 * Warns a logged-in player whose balance falls short of an amount, with a button that reports the
 * tap to analytics and then opens the deposit.
 */
import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { openDeposit } from '@/navigation/open_deposit';
import styles from './deposit_notice.module.css';

/** Says that there is too little money, and leads to a deposit. */
export function DepositNotice() {
  const tr = useTr();
  const deposit = () => {
    MainAnalytic.couponDepositButton();
    return openDeposit();
  };
  return (
    <div className={styles.notice} role="status">
      <Text style="bodyS14_16">{tr('COUPON.DEPOSIT_COMPONENT.NOT_ENOUGH')}</Text>
      <NorvoButton text={tr('COUPON.DEPOSIT_COMPONENT.DEPOSIT_NOW')} onTap={deposit} />
    </div>
  );
}

/** Shows while a known player's balance doesn't cover the amount. */
export function DepositNoticeFor({ amount }: { amount: number }) {
  // Without an id the notice stays hidden. A balance of 0 counts as short even for an amount of 0,
  // while 10 against 10 is enough.
  const isShort = useProvider(
    UserProvider,
    ({ isLoggedIn, userModel: { id, mainBalance } }) =>
      isLoggedIn && id && (mainBalance <= 0 || mainBalance < amount),
  );
  // `isShort` may be a falsy id, not a boolean, so it isn't rendered itself.
  return isShort ? <DepositNotice /> : null;
}
