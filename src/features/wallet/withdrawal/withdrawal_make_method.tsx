import { useCallback } from 'react';
import { UserProvider } from '@/account/user_provider';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { OwnMoney } from '@/components/text/own_money';
import { Provide, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { addCurrencySymbol } from '@/core/session/session_currency';
import { useClose, useIsInFront } from '@/navigation/route_context';
import { followPayment } from '../payments/follow_payment';
import { MethodPage, OnHoldRow, SumRow, SystemPage } from '../payments/method_page';
import { paymentDeps } from '../payments/payment_deps';
import {
  getInfoByCurrency,
  getPaymentText,
  type PaymentInfoModel,
  type PaymentSystemModel,
} from '../shared/payment_system';
import { WithdrawalProvider } from './withdrawal_provider';

const TEXTS = 'WALLET.WITHDRAWAL_REQUEST';

/** One way to withdraw. */
export const WithdrawalMakeMethod = ({ paymentId }: { paymentId: number }) => (
  <SystemPage type="withdrawal" paymentId={paymentId}>
    {(system) => <WithdrawalMethod system={system} />}
  </SystemPage>
);

function WithdrawalMethod({ system }: { system: PaymentSystemModel }) {
  const create = useCallback(() => {
    const provider = new WithdrawalProvider(paymentDeps(), system);
    void provider.load();
    return provider;
  }, [system]);
  return (
    <Provide type={WithdrawalProvider} create={create}>
      <WithdrawalForm />
    </Provide>
  );
}

/** "24 hours", or in words of the partner's own: "2 days". */
function processTime(
  { withdrawProcessTime, withdrawProcessTimeType }: PaymentInfoModel,
  tr: (key: string) => string,
) {
  const isNamed = withdrawProcessTimeType !== '' && withdrawProcessTimeType !== 'null';
  const unit = withdrawProcessTime === '1' ? 'TIME_TYPE_HOUR' : 'TIME_TYPE_HOURS';
  return `${withdrawProcessTime} ${isNamed ? withdrawProcessTimeType : tr(`${TEXTS}.${unit}`)}`;
}

function WithdrawalForm() {
  const tr = useTr();
  const provider = useProvider(WithdrawalProvider);
  const page = { close: useClose(), isInFront: useIsInFront() };
  const { system } = provider;
  const info = getInfoByCurrency(system);
  const submit = async () => {
    const outcome = await provider.submit(page.isInFront);
    if (outcome) void followPayment(outcome, 'withdrawal', page);
  };
  return (
    <MethodPage
      system={system}
      provider={provider}
      facts={[
        [tr(`${TEXTS}.MIN`), addCurrencySymbol(info.minWithdraw || null)],
        [tr(`${TEXTS}.MAX`), addCurrencySymbol(info.maxWithdraw || null)],
        ...(info.withdrawProcessTime
          ? [[tr(`${TEXTS}.WITHDRAW_PROCESS_TIME`), <bdi key="time">{processTime(info, tr)}</bdi>] as const]
          : []),
      ]}
      sums={<Sums />}
      about={getPaymentText(system, 'withdraw')}
      onSubmit={submit}
    />
  );
}

function Sums() {
  const tr = useTr();
  const balance = useProvider(UserProvider, ({ userModel }) => userModel.balance);
  const withdrawable = useProvider(WithdrawalProvider, (own) => own.withdrawable.data);
  const sum = (amount: number | null | undefined) => {
    if (amount === undefined) return <SkeletonBlock width={64} height={14} />;
    return amount === null ? '–' : <OwnMoney amount={amount} isRolling />;
  };
  return (
    <>
      <SumRow kind="balance" label={tr(`${TEXTS}.BALANCE`)}>
        {sum(balance)}
      </SumRow>
      <OnHoldRow />
      <SumRow kind="total" label={tr(`${TEXTS}.WITHDRAWABLE_AMOUNT`)}>
        {sum(withdrawable?.limit)}
      </SumRow>
      <SumRow label={tr(`${TEXTS}.UNPLAYED_AMOUNT`)}>{sum(withdrawable?.unplayed)}</SumRow>
    </>
  );
}
