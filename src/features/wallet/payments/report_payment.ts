import { MainAnalytic } from '@/core/analytic/main_analytic';
import type { SentPayment } from './sent_payment';

/** What the partner's figures learn of a payment. `state`: where it has got to. */
export function reportPayment(payment: SentPayment, state: SentPayment['state'], problem = ''): void {
  const { type, amount, currency, system, depositCount } = payment;
  const id = String(payment.paymentId);
  const isDeposit = type === 'deposit';
  if (state === 'failed')
    MainAnalytic[isDeposit ? 'depositError' : 'withdrawError'](amount, currency, problem, id, system);
  else if (state === 'sent')
    MainAnalytic[isDeposit ? 'depositAttempt' : 'withdrawAttempt'](amount, currency, id);
  else if (state !== 'arrived') return;
  else if (!isDeposit) MainAnalytic.withdraw(amount, currency, id);
  else {
    if (depositCount === 0) MainAnalytic.firstDeposit(amount, currency, id);
    MainAnalytic.deposit(amount, depositCount < 0 ? '' : String(depositCount), currency, id);
  }
}
