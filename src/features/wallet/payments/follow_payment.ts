import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';
import type { PaymentType } from '../shared/payment_system';
import type { PaymentStep } from './payment_answer';
import { type PaymentOutcome, Payments } from './payments';
import { tellPayment, tellWithdrawal } from './tell_payment';

const warn = (title: string, subTitle: string) =>
  MainNavigator.showAlert(tr(title), { style: 'destructive', subTitle });

const ERRORS: Readonly<Record<PaymentType, string>> = {
  deposit: 'WALLET.DEPOSIT.DEPOSIT_ERROR',
  withdrawal: 'WALLET.WITHDRAWAL_REQUEST.WITHDRAW_ERROR',
};

/**
 * Leads the player on from what has become of their payment. `close` leaves the form: what is on its way has a card on
 * the page before. Where it is refused, the form stays as it is.
 */
export async function followPayment(
  outcome: PaymentOutcome,
  type: PaymentType,
  close: () => void,
): Promise<void> {
  switch (outcome.is) {
    case 'busy':
    case 'form':
      return;
    case 'notSent':
      return warn(ERRORS[type], tr('WEBVIEW_ERRORS.INTERNET_DISCONNECTED'));
    case 'refused':
      return warn(ERRORS[type], outcome.text);
    case 'unknown':
      close();
      return MainNavigator.showAlert(tr('WALLET.PAYMENT_UNKNOWN.TITLE'), {
        subTitle: tr('WALLET.PAYMENT_UNKNOWN.SUB_TITLE'),
      });
    case 'step':
      return followStep(outcome.step, outcome, type, close);
  }
}

async function followStep(
  step: PaymentStep,
  { payment }: Extract<PaymentOutcome, { is: 'step' }>,
  type: PaymentType,
  close: () => void,
): Promise<void> {
  switch (step.is) {
    case 'failed':
      return tellFailure(type);
    case 'nowhere':
      return warn(ERRORS[type], tr('DEFUALT_ERRORS.TITLE'));
    case 'pending':
      close();
      return MainNavigator.showAlert(tr('WALLET.PENDING_MESSAGE_ALERT.TITLE'), { subTitle: step.message });
    case 'done':
      close();
      if (type === 'withdrawal') return tellWithdrawal();
      return MainNavigator.showAlert(tr('WALLET.DEPOSIT.SUCCESS_ALERT.TITLE'), { style: 'constructive' });
    case 'page': {
      const end = await MainNavigator.pushFullscreen('PaymentFrame', { id: payment.id });
      const now = locator.get(Payments).find(payment.id);
      // Called off on the page itself: the player may want to pay otherwise.
      if (end === 'cancel' && now?.state !== 'arrived') return;
      close();
      if (now?.state === 'arrived' || now?.state === 'failed') tellPayment(now);
    }
  }
}

const tellFailure = (type: PaymentType) => {
  const texts = `WALLET.${type === 'deposit' ? 'DEPOSIT' : 'WITHDRAWAL'}.FAILED_ALERT`;
  return warn(`${texts}.TITLE`, tr(`${texts}.SUB_TITLE`));
};
