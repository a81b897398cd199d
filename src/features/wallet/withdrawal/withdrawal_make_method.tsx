/*
 * Turns one payment system into a withdrawal form, with its limits, fee and processing time as
 * facts and the player's withdrawable sums beside them. SystemPage is handed the provider class
 * and the form; the form and its sums then read the same provider. Submitting goes through that
 * provider, and its outcome is passed on to followPayment.
 */
import type { ReactNode } from 'react';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { OwnMoney } from '@/components/text/own_money';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { getRegion } from '@/core/config/get_region';
import { addCurrencySymbol } from '@/core/session/session_currency';
import { useClose } from '@/navigation/route_context';
import { useIsInFront } from '@/navigation/route_state';
import { followPayment } from '../payments/follow_payment';
import { BalanceRows, type MethodArgs, MethodPage, SumRow, SystemPage } from '../payments/method_page';
import {
  getInfoByCurrency,
  getPaymentText,
  type PaymentInfoModel,
  type PaymentSystemModel,
} from '../shared/payment_system';
import { WithdrawalProvider } from './withdrawal_provider';

const TEXTS = 'WALLET.WITHDRAWAL_REQUEST';

/** The page to withdraw by one payment system. */
export const WithdrawalMakeMethod = (args: MethodArgs) => (
  <SystemPage type="withdrawal" Provider={WithdrawalProvider} Form={WithdrawalForm} {...args} />
);

/** "24 hours", or in words of the partner's own: "2 days". */
function processTime(
  { withdrawProcessTime, withdrawProcessTimeType }: PaymentInfoModel,
  tr: (key: string, args: { count: string }) => string,
) {
  // The type can also be the word 'null' as text. Neither that nor an empty one is a unit to show,
  // so the translated hours are used instead.
  const isNamed = withdrawProcessTimeType !== '' && withdrawProcessTimeType !== 'null';
  // The time is text and can be a range, so only exactly '1' takes the singular: '1-2' is given in
  // hours.
  const key = `${TEXTS}.${withdrawProcessTime === '1' ? 'TIME_TYPE_HOUR' : 'TIME_TYPE_HOURS'}`;
  // Arabic says "3 hours" and "24 hours" with two words, and takes the second one for "1-2".
  const unit = isNamed ? withdrawProcessTimeType : tr(key, { count: withdrawProcessTime });
  return `${withdrawProcessTime} ${unit}`;
}

function WithdrawalForm({ system }: { system: PaymentSystemModel }) {
  const tr = useTr();
  const provider = useProvider(WithdrawalProvider);
  // Taken during rendering, because hooks can't be called inside submit, which runs later.
  const page = { close: useClose(), isInFront: useIsInFront() };
  const info = getInfoByCurrency(system);
  const submit = async () => {
    // isInFront goes along as a function, so that the provider can ask it after the first answer,
    // before it puts the question about a commission on the screen.
    const outcome = await provider.submit(page.isInFront);
    // WithdrawalProvider.pay gives null when the player says no to the commission, for example.
    // Without an outcome there is nothing to follow.
    if (outcome) void followPayment(outcome, 'withdrawal', page);
  };
  // A limit of 0 is handed on as null, not as a sum. A fee of 0 or an empty processing time leaves
  // out its whole row.
  return (
    <MethodPage
      system={system}
      provider={provider}
      facts={[
        [tr(`${TEXTS}.MIN`), addCurrencySymbol(info.minWithdraw || null)],
        [tr(`${TEXTS}.MAX`), addCurrencySymbol(info.maxWithdraw || null)],
        ...(info.withdrawFee ? [[tr(`${TEXTS}.FEE`), addCurrencySymbol(info.withdrawFee)] as const] : []),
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

/** Whether money that hasn't been played yet can be withdrawn for a fee. Elsewhere it has to stay. */
const takesUnplayed = getRegion(false, { orvane: true });

function Sums() {
  const tr = useTr();
  const provider = useProvider(WithdrawalProvider);
  const { data, status } = provider.withdrawable;
  // Undefined means that no answer is here yet, which shows a placeholder unless the request has
  // failed. Null means that the answer came without this number, which shows a dash. A 0 is a real
  // sum and is shown.
  const waitFor = (value: number | null | undefined, show: (value: number) => ReactNode) => {
    if (value === undefined && status !== 'error') return <SkeletonBlock width={64} height={14} />;
    return value == null ? '–' : show(value);
  };
  const sum = (amount: number | null | undefined) =>
    waitFor(amount, (known) => <OwnMoney amount={known} isRolling />);
  return (
    <>
      <BalanceRows provider={provider} />
      <SumRow kind="total" label={tr(`${TEXTS}.WITHDRAWABLE_AMOUNT`)}>
        {sum(data?.limit)}
      </SumRow>
      {takesUnplayed ? (
        <>
          <SumRow label={tr(`${TEXTS}.UNPLAYED_AMOUNT_FEE`)}>{sum(data?.fee)}</SumRow>
          <SumRow label={tr(`${TEXTS}.UNPLAYED_AMOUNT_PERCENTAGE`)}>
            {waitFor(data?.feeRate, (rate) => `${rate} %`)}
          </SumRow>
        </>
      ) : (
        <SumRow label={tr(`${TEXTS}.UNPLAYED_AMOUNT`)}>{sum(data?.unplayed)}</SumRow>
      )}
    </>
  );
}
