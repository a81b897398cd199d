import Big from 'big.js';
import { useCallback } from 'react';
import { UserProvider } from '@/account/user_provider';
import { OwnMoney } from '@/components/text/own_money';
import { Provide, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { addCurrencySymbol } from '@/core/session/session_currency';
import { useClose, useIsInFront } from '@/navigation/route_context';
import { followPayment } from '../payments/follow_payment';
import { MethodPage, OnHoldRow, SumRow, SystemPage } from '../payments/method_page';
import { paymentDeps } from '../payments/payment_deps';
import { getInfoByCurrency, getPaymentText, type PaymentSystemModel } from '../shared/payment_system';
import { DepositProvider } from './deposit_provider';
import { useFirstDeposit } from './first_deposit';

/** One way to deposit. */
export const DepositMakeMethod = ({ paymentId }: { paymentId: number }) => (
  <SystemPage type="deposit" paymentId={paymentId}>
    {(system) => <DepositMethod system={system} />}
  </SystemPage>
);

function DepositMethod({ system }: { system: PaymentSystemModel }) {
  const create = useCallback(() => {
    const provider = new DepositProvider(paymentDeps(), system);
    void provider.load();
    return provider;
  }, [system]);
  return (
    <Provide type={DepositProvider} create={create}>
      <DepositForm />
    </Provide>
  );
}

function DepositForm() {
  const tr = useTr();
  const provider = useProvider(DepositProvider);
  const page = { close: useClose(), isInFront: useIsInFront() };
  // Not every way to this form leads through the wallet.
  useFirstDeposit();
  const { system } = provider;
  const { minDeposit, maxDeposit, depositFee } = getInfoByCurrency(system);
  const texts = 'WALLET.DEPOSIT.DEPOSIT_MAKE_METHOD';
  const submit = async () => {
    const outcome = await provider.submit(page.isInFront);
    // Not awaited: the button is free once the answer is there.
    if (outcome) void followPayment(outcome, 'deposit', page);
  };
  return (
    <MethodPage
      system={system}
      provider={provider}
      facts={[
        [tr(`${texts}.MIN_DEPOSIT`), addCurrencySymbol(minDeposit || null)],
        [tr(`${texts}.MAX_DEPOSIT`), addCurrencySymbol(maxDeposit || null)],
        [tr(`${texts}.FEE`), depositFee],
      ]}
      sums={<Sums amount={provider.sum} fee={depositFee} />}
      about={getPaymentText(system, 'deposit')}
      onSubmit={submit}
    />
  );
}

/** "0%" and "0" are none. In words, it may be anything. */
const isFree = (fee: string) => !fee || Number.parseFloat(fee) === 0;

function Sums({ amount, fee }: { amount: Big | null; fee: string }) {
  const tr = useTr();
  const balance = useProvider(UserProvider, ({ userModel }) => userModel.balance);
  const total = new Big(balance).plus(amount ?? 0).toNumber();
  return (
    <>
      <SumRow kind="balance" label={tr('WALLET.DEPOSIT.DEPOSIT_MAKE_METHOD.BALANCE')}>
        <OwnMoney amount={balance} isRolling />
      </SumRow>
      <OnHoldRow />
      <SumRow
        kind="total"
        label={tr('WALLET.DEPOSIT.TOTAL_AFTER_DEPOSIT')}
        // Whether the service takes it from the sum or on top, only the partner knows.
        note={isFree(fee) ? undefined : tr('WALLET.DEPOSIT.BEFORE_FEE', { fee: addCurrencySymbol(fee) })}
      >
        <OwnMoney amount={total} isRolling />
      </SumRow>
    </>
  );
}
