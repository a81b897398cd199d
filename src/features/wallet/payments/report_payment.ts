import { MainAnalytic } from '@/core/analytic/main_analytic';
import type { SentPayment } from './sent_payment';

/** What the partner's figures learn of a payment. `state`: where it has got to. */
export function reportPayment(
  payment: SentPayment,
  state: SentPayment['state'],
  problem = '',
  code = 'null',
): void {
  const { type, amount, currency, system, depositCount } = payment;
  const id = String(payment.paymentId);
  const isDeposit = type === 'deposit';
  if (state === 'failed')
    MainAnalytic[isDeposit ? 'depositError' : 'withdrawError']({
      amount,
      currency,
      text: problem,
      paymentId: id,
      provider: system,
      code: code === 'null' ? undefined : code,
    });
  else if (state === 'sent')
    MainAnalytic[isDeposit ? 'depositAttempt' : 'withdrawAttempt'](amount, currency, id);
  else if (state !== 'arrived') return;
  else if (!isDeposit) MainAnalytic.withdraw(amount, currency, id);
  else {
    if (depositCount === 0) MainAnalytic.firstDeposit(amount, currency, id);
    MainAnalytic.deposit({
      amount,
      count: depositCount < 0 ? '' : String(depositCount),
      currency,
      paymentId: id,
    });
  }
}

/**
 * The payment, with the count of deposits at the moment it arrived. Of deposits that were begun side by side, only
 * the first to arrive has the count that they all began with.
 */
export function counted(payment: SentPayment, all: readonly SentPayment[]): SentPayment {
  const { id, type, player, depositCount } = payment;
  const earlier = all.filter(
    (one) =>
      one.id !== id &&
      one.type === type &&
      one.player === player &&
      one.state === 'arrived' &&
      one.depositCount >= depositCount,
  );
  return depositCount < 0 ? payment : { ...payment, depositCount: depositCount + earlier.length };
}
