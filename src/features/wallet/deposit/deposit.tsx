import { useEffect } from 'react';
import { UserProvider } from '@/account/user_provider';
import { hasWalletEnded } from '@/account/wallets';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { isSlipOpen } from '@/features/coupon/shared/open_slip';
import type { AccountViewProps } from '@/features/profile/shared/account_pages';
import { MainNavigator } from '@/navigation/main_navigator';
import { PaymentCards } from '../payments/payment_cards';
import { PaymentSystems, useBalance } from '../payments/payment_systems';
import { goToMainWallet } from '../shared/go_over';
import { useFirstDeposit } from './first_deposit';

/** What has become of the latest deposits, and every way to make another. */
export function Deposit({ goTo }: Partial<AccountViewProps>) {
  const tr = useTr();
  // Loads the form ahead, so that it opens as soon as a payment system is tapped.
  useEffect(() => void import('./deposit_make_method'), []);
  useFirstDeposit();
  const balance = useBalance('deposit');
  const hasEnded = useProvider(UserProvider, ({ userModel }) => hasWalletEnded(userModel));
  // Who has come from the slip pays in for a bet, and doesn't want the money elsewhere.
  const toCasino = goTo && !isSlipOpen() ? () => goTo('transfer') : undefined;
  return (
    <>
      <PaymentCards type="deposit" onMove={toCasino} />
      {hasEnded ? (
        <EndedWallet />
      ) : (
        <PaymentSystems
          type="deposit"
          balance={balance}
          title={tr('WALLET.DEPOSIT.SELECT')}
          onTap={({ paymentId }, product) => MainNavigator.push('DepositMakeMethod', { paymentId, product })}
        />
      )}
    </>
  );
}

function EndedWallet() {
  const tr = useTr();
  const currency = useProvider(UserProvider, ({ userModel }) => userModel.currency);
  return (
    <EmptySection title={tr('WALLET.ENDED.TITLE', { currency })} description={tr('WALLET.ENDED.SUB_TITLE')}>
      <NorvoButton text={tr('CHANGE_CURRENCY_ALERT.TITLE')} onTap={goToMainWallet} />
    </EmptySection>
  );
}
