import Big from 'big.js';
import { UserProvider } from '@/account/user_provider';
import { getBalanceByType } from '@/account/wallets';
import { OwnMoney } from '@/components/text/own_money';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { addCurrencySymbol } from '@/core/session/session_currency';
import { useClose } from '@/navigation/route_context';
import { useIsInFront } from '@/navigation/route_state';
import { followPayment } from '../payments/follow_payment';
import { BalanceRows, type MethodArgs, MethodPage, SumRow, SystemPage } from '../payments/method_page';
import { getInfoByCurrency, getPaymentText, type PaymentSystemModel } from '../shared/payment_system';
import { DepositProvider } from './deposit_provider';
import { useFirstDeposit } from './first_deposit';

/** The page to deposit by one payment system. */
export const DepositMakeMethod = (args: MethodArgs) => (
  <SystemPage type="deposit" Provider={DepositProvider} Form={DepositForm} {...args} />
);

function DepositForm({ system }: { system: PaymentSystemModel }) {
  const tr = useTr();
  const provider = useProvider(DepositProvider);
  const page = { close: useClose(), isInFront: useIsInFront() };
  // A link can open this form without the wallet, where the player would have agreed to the terms.
  useFirstDeposit();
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
        [tr(`${texts}.FEE`), addCurrencySymbol(depositFee)],
      ]}
      sums={<Sums provider={provider} fee={depositFee} />}
      about={getPaymentText(system, 'deposit')}
      onSubmit={submit}
    />
  );
}

/** "0%" and "Free" mean that there is no fee. */
const isFree = (fee: string) => !/[1-9]/.test(fee);

function Sums({ provider, fee }: { provider: DepositProvider; fee: string }) {
  const tr = useTr();
  const balance = useProvider(UserProvider, ({ userModel }) => getBalanceByType(userModel, provider.product));
  const { form, sum } = provider;
  const total = new Big(balance).plus(sum ?? 0).toNumber();
  // Only the payment service knows what a voucher is worth.
  if (form && !form.hasAmount && !sum) return <BalanceRows provider={provider} />;
  return (
    <>
      <BalanceRows provider={provider} />
      <SumRow
        kind="total"
        label={tr('WALLET.DEPOSIT.TOTAL_AFTER_DEPOSIT')}
        // Only the partner knows whether the payment service takes the fee from the sum or on top of it.
        note={isFree(fee) ? undefined : tr('WALLET.DEPOSIT.BEFORE_FEE', { fee: addCurrencySymbol(fee) })}
      >
        <OwnMoney amount={total} isRolling />
      </SumRow>
    </>
  );
}
