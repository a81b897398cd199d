import { useEffect } from 'react';
import type { ProductType } from '@/account/wallets';
import { useTr } from '@/components/use_tr';
import type { AccountViewProps } from '@/features/profile/shared/account_pages';
import { MainNavigator } from '@/navigation/main_navigator';
import { PaymentCards } from '../payments/payment_cards';
import { PaymentSystems } from '../payments/payment_systems';
import { useFirstDeposit } from './first_deposit';

/** What has become of the latest deposits, and every way to make another. */
export function Deposit({ productType }: Partial<AccountViewProps> & { productType?: ProductType }) {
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
        productType={productType}
        onTap={({ paymentId }, product) => MainNavigator.push('DepositMakeMethod', { paymentId, product })}
      />
    </>
  );
}
