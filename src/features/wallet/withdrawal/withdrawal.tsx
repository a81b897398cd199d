import { useEffect } from 'react';
import { Provide } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { AppBarBottomSegmentedControl } from '@/navigation/bars/app_bar_bottom_segmented_control';
import { MainNavigator } from '@/navigation/main_navigator';
import { PaymentCards } from '../payments/payment_cards';
import { PaymentSystems, useBalance } from '../payments/payment_systems';
import { WithdrawalRequestsList } from './withdrawal_requests_list';
import { WithdrawalRequestsProvider } from './withdrawal_requests_provider';

/** Every way to withdraw, and what has become of earlier withdrawals. */
export function Withdrawal() {
  const tr = useTr();
  // Loads the form ahead, so that it opens as soon as a payment system is tapped.
  useEffect(() => void import('./withdrawal_make_method'), []);
  const [index, setIndex] = useReloaded('withdrawal.tab');
  // Kept here, so that a look at earlier withdrawals doesn't change it.
  const balance = useBalance('withdrawal');
  const tabs = ['WITHDRAWAL_REQUEST', 'OUTPUT_REQUEST_STATUS'].map((name) =>
    tr(`WALLET.WITHDRAWAL.CHAPTERS.${name}`),
  );
  return (
    <>
      <AppBarBottomSegmentedControl
        titles={tabs}
        selectedIndex={index}
        onChanged={(segment) => setIndex(segment.index ?? 0)}
      />
      {index === 0 ? (
        <>
          <PaymentCards type="withdrawal" />
          <PaymentSystems
            type="withdrawal"
            balance={balance}
            title={tr('WALLET.WITHDRAWAL_REQUEST.SELECT')}
            onTap={({ paymentId }, product) =>
              MainNavigator.push('WithdrawalMakeMethod', { paymentId, product })
            }
          />
        </>
      ) : (
        <Provide type={WithdrawalRequestsProvider}>
          <WithdrawalRequestsList />
        </Provide>
      )}
    </>
  );
}
