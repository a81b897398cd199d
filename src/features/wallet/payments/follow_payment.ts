import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { wordsOf } from '@/core/words';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';
import { pause } from '@/values/pause';
import { PaymentConfig } from '../shared/payment_config';
import type { PaymentType } from '../shared/payment_system';
import type { PaymentOutcome } from './payment_answer';
import { Payments } from './payments';
import type { SentPayment } from './sent_payment';
import { haveCardsBeenSeen, tellDeposit, tellHowToPay, tellWithdrawal } from './tell_payment';

const warn = (title: string, subTitle: string, isUnasked: boolean) =>
  MainNavigator.showAlert(tr(title), { isUnasked, style: 'destructive', subTitle });

const ERRORS: Readonly<Record<PaymentType, string>> = {
  deposit: 'WALLET.DEPOSIT.DEPOSIT_ERROR',
  withdrawal: 'WALLET.WITHDRAWAL_REQUEST.WITHDRAW_ERROR',
};

const SOON_MS = 4_000;

/** The page that has asked for the payment. */
interface PaymentForm {
  close(): void;
  /** False once the player has left it, or gone on from it. */
  isInFront(): boolean;
}

/**
 * Leads the player on from what has become of their payment. Once the payment is on its way, its form closes: the
 * page before shows a card of it. After a refusal the form stays as it is.
 */
export async function followPayment(
  outcome: PaymentOutcome,
  type: PaymentType,
  form: PaymentForm,
): Promise<void> {
  // A player who has gone on may be typing a stake by now.
  const isUnasked = !form.isInFront();
  switch (outcome.is) {
    case 'form':
    case 'taxed':
      return;
    case 'busy':
      return MainNavigator.showAlert(tr('WALLET.PAYMENT_BUSY.TITLE'), {
        subTitle: tr('WALLET.PAYMENT_BUSY.SUB_TITLE'),
      });
    case 'notSent':
      return warn(ERRORS[type], tr('WEBVIEW_ERRORS.INTERNET_DISCONNECTED'), isUnasked);
    case 'refused':
      // The partner may have changed the limits that the form shows.
      void locator.get(PaymentConfig).load();
      return tellOutcome(outcome, { title: tr(ERRORS[type]), isUnasked });
    case 'toldElsewhere':
      return form.close();
    case 'unknown':
      form.close();
      return MainNavigator.showAlert(tr('WALLET.PAYMENT_UNKNOWN.TITLE'), {
        isUnasked,
        subTitle: tr('WALLET.PAYMENT_UNKNOWN.SUB_TITLE'),
      });
    case 'step':
      return followStep(outcome, type, form, isUnasked);
  }
}

async function followStep(
  { step, payment }: Extract<PaymentOutcome, { is: 'step' }>,
  type: PaymentType,
  form: PaymentForm,
  isUnasked: boolean,
): Promise<void> {
  switch (step.is) {
    case 'failed': {
      const texts = `WALLET.${type === 'deposit' ? 'DEPOSIT' : 'WITHDRAWAL'}.FAILED_ALERT`;
      return warn(`${texts}.TITLE`, wordsOf(step.message) || tr(`${texts}.SUB_TITLE`), isUnasked);
    }
    case 'pending':
      form.close();
      if (type === 'withdrawal') return tellWithdrawal(payment, isUnasked, step.message);
      return tellDeposit(step.message, isUnasked);
    case 'toPay':
      form.close();
      return tellHowToPay(step.message, isUnasked);
    case 'done':
      form.close();
      if (type === 'withdrawal') return tellWithdrawal(payment, isUnasked);
      return MainNavigator.showAlert(tr('WALLET.DEPOSIT.SUCCESS_ALERT.TITLE'), {
        isUnasked,
        style: 'constructive',
      });
    case 'page': {
      // Over any other page, the payment page would take taps that are meant for that one.
      if (!form.isInFront()) return locator.get(Payments).keepPage(payment.id);
      const end = await MainNavigator.pushFullscreen('PaymentFrame', { id: payment.id });
      const payments = locator.get(Payments);
      const now = payments.find(payment.id);
      // The player has cancelled on the payment page. The form stays: they may want to pay otherwise.
      if (end === 'cancel' && now?.state !== 'arrived') return;
      form.close();
      // Another tab may have told the player already.
      const isNews = now?.state === 'failed' || (now?.state === 'arrived' && !now.isHidden);
      if (isNews) await payments.tellEnd(now);
      // Withdrawals are told as soon as the books have them.
      else if (type === 'deposit' && (end === 'pending' || end === 'success')) {
        if (await haveCardsBeenSeen()) return;
        // Mostly the books have the money a moment after it was paid, and the player is told of that alone.
        if (end === 'success') await pause(SOON_MS);
        const isPending = ({ id, state }: SentPayment) => id === payment.id && state === 'pending';
        if (payments.shown(type).some(isPending)) await tellHowToPay('', end === 'success');
      }
    }
  }
}
