import { useEffect } from 'react';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { PaymentCards } from '../payments/payment_cards';
import { PaymentSystems } from '../payments/payment_systems';
import { useFirstDeposit } from './first_deposit';

/** What has become of the latest deposits, and every way to make another. */
export function Deposit() {
  const tr = useTr();
  // So that a form opens as soon as it is tapped.
  useEffect(() => void import('./deposit_make_method'), []);
  useFirstDeposit();
  return (
    <>
      <PaymentCards type="deposit" />
      <PaymentSystems
        type="deposit"
        title={tr('WALLET.DEPOSIT.SELECT')}
        onTap={({ paymentId }) => MainNavigator.push('DepositMakeMethod', { paymentId })}
      />
    </>
  );
}
