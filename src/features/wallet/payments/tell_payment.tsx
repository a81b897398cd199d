import { leftToRight, tr } from '@/core/language/tr';
import { accountId } from '@/core/player';
import { moneyText } from '@/core/session/session_currency';
import { until } from '@/core/until';
import { Account } from '@/features/profile/shared/account';
import { MainNavigator } from '@/navigation/main_navigator';
import { pageStack } from '@/navigation/page_stack';
import { pause } from '@/values/pause';
import { PaymentMessage } from './payment_message';
import type { SentPayment } from './sent_payment';

/** Whether the player sees the page on which each deposit has a card. The wallet's other tabs show no deposits. */
function areCardsInSight(): boolean {
  const { name, args } = pageStack.top ?? {};
  if (name !== 'WalletsPage') return name === 'DepositTransferWrapper';
  const { page } = (args ?? {}) as { page?: string };
  const tabs = Account.pages('balance', page).map(({ id }) => id);
  // The wallet begins with the partner's first tab, which needn't be that of deposits.
  return (tabs.find((id) => id === page) ?? tabs[0]) === 'deposit';
}

/** "50.00 € · Harrow": players may have several payments on their way. */
function nameOf({ system, amount, currency }: SentPayment): string {
  const sum = `${leftToRight(moneyText(Number(amount), currency))} · `;
  return `${Number(amount) ? sum : ''}${system}`;
}

/** `message`: what the back-end has written, like a code to fetch the money with. */
export function tellWithdrawal(payment: SentPayment, isUnasked = false, message = ''): Promise<void> {
  const texts = 'WALLET.WITHDRAWAL_REQUEST';
  const name = nameOf(payment);
  return MainNavigator.showAlert(tr(`${texts}.SUCCESS_TITLE`), {
    isUnasked,
    style: 'constructive',
    subTitle: message ? name : `${name}. ${tr(`${texts}.SUCCESS_TEXT`)}`,
    subTitleWidget: message && <PaymentMessage message={message} />,
    confirmButton: { title: tr(`${texts}.SUCCESS_BUTTON`), style: 'ok' },
  });
}

/** With a message, a deposit may still have to be paid: nothing is on its way yet. */
export const tellDeposit = (message: string, isUnasked = false): Promise<void> =>
  MainNavigator.showAlert(
    tr(message ? 'WALLET.PAYMENT_CARD.OPEN_TITLE' : 'WALLET.PENDING_MESSAGE_ALERT.TITLE'),
    { isUnasked, subTitleWidget: message && <PaymentMessage message={message} /> },
  );

/**
 * Tells the player how to pay, unless they are led back to the deposits, where a card says it. `isUnasked`: they have
 * gone on meanwhile, and may be tapping on something else.
 */
export async function tellHowToPay(message: string, isUnasked = false): Promise<void> {
  // Waits until the form has closed.
  await pause(0);
  if (areCardsInSight()) return;
  await tellDeposit(message, isUnasked);
}

/** For a payment that has led back here, but was begun in another browser. */
export const tellElsewhere = (): Promise<void> =>
  MainNavigator.showAlert(tr('WALLET.PAYMENT_ELSEWHERE.TITLE'), {
    subTitle: tr('WALLET.PAYMENT_ELSEWHERE.SUB_TITLE'),
  });

/** Waits until no payment page is open: over that of another payment, the news would seem to be about that one. */
const noPaymentPage = () =>
  until(pageStack, () => !pageStack.routes.some(({ name }) => name === 'PaymentFrame'));

/**
 * Whether the player has seen the cards by the time the form has closed. It closes together with the payment page,
 * and may lead back to the cards.
 */
export async function haveCardsBeenSeen(): Promise<boolean> {
  let haveBeen = false;
  const look = () => {
    haveBeen ||= areCardsInSight();
  };
  look();
  // On a busy phone the player may have seen the cards and gone on before the pause is over.
  const stop = pageStack.addListener(look);
  await pause(0);
  stop();
  return haveBeen;
}

/** Tells a player who is elsewhere by now how a payment has ended. False: they see its card, or have left. */
export async function tellPayment(payment: SentPayment): Promise<boolean> {
  const { type, state, player } = payment;
  await noPaymentPage();
  const hasCard = (await haveCardsBeenSeen()) && type === 'deposit';
  if (hasCard || player !== accountId.value) return false;
  const name = nameOf(payment);
  if (type === 'withdrawal' && state === 'arrived') await tellWithdrawal(payment, true);
  else if (state === 'arrived') {
    const title = tr('WALLET.DEPOSIT.SUCCESS_ALERT.TITLE');
    await MainNavigator.showAlert(title, { isUnasked: true, style: 'constructive', subTitle: name });
  } else {
    const texts = `WALLET.${type === 'deposit' ? 'DEPOSIT' : 'WITHDRAWAL'}.FAILED_ALERT`;
    await MainNavigator.showAlert(tr(`${texts}.TITLE`), {
      isUnasked: true,
      style: 'destructive',
      subTitle: `${name}. ${tr(`${texts}.SUB_TITLE`)}`,
    });
  }
  return true;
}
