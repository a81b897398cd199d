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
      sums={<Sums amount={provider.sum} />}
      about={getPaymentText(system, 'deposit')}
      onSubmit={submit}
    />
  );
}

function Sums({ amount }: { amount: Big | null }) {
  const tr = useTr();
  const balance = useProvider(UserProvider, ({ userModel }) => userModel.balance);
  const total = new Big(balance).plus(amount ?? 0).toNumber();
  return (
    <>
      <SumRow kind="balance" label={tr('WALLET.DEPOSIT.DEPOSIT_MAKE_METHOD.BALANCE')}>
        <OwnMoney amount={balance} isRolling />
      </SumRow>
      <OnHoldRow />
      <SumRow kind="total" label={tr('WALLET.DEPOSIT.TOTAL_AFTER_DEPOSIT')}>
        <OwnMoney amount={total} isRolling />
      </SumRow>
    </>
  );
}
