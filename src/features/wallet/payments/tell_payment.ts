/*
 * Tells the player by an alert how a payment has ended, with texts and style that follow from its
 * type and state. News of a deposit is left out while a page of the wallet is the current route,
 * but a withdrawal is told wherever the player is. No alert is awaited, so callers go on at once.
 */
import { tr } from '@/core/language/tr';
import { MainNavigator } from '@/navigation/main_navigator';
import type { SentPayment } from './sent_payment';

/** It has a card for each deposit. */
const isWalletOpen = () =>
  ['WalletsPage', 'DepositTransferWrapper'].includes(String(MainNavigator.currentRoute));

export const tellWithdrawal = () =>
  void MainNavigator.showAlert(tr('WALLET.WITHDRAWAL_REQUEST.SUCCESS_TITLE'), {
    style: 'constructive',
    subTitle: tr('WALLET.WITHDRAWAL_REQUEST.SUCCESS_TEXT'),
    confirmButton: { title: tr('WALLET.WITHDRAWAL_REQUEST.SUCCESS_BUTTON'), style: 'ok' },
  });

/** How a payment has ended, for a player who is elsewhere by now. */
export function tellPayment({ type, state }: SentPayment): void {
  // Used for failures only: both kinds of success have texts of their own.
  const texts = type === 'deposit' ? 'WALLET.DEPOSIT' : 'WALLET.WITHDRAWAL';
  if (type === 'withdrawal' && state === 'arrived') return tellWithdrawal();
  if (type === 'deposit' && isWalletOpen()) return;
  if (state === 'arrived') {
    void MainNavigator.showAlert(tr('WALLET.DEPOSIT.SUCCESS_ALERT.TITLE'), { style: 'constructive' });
  } else {
    // Whatever state isn't 'arrived' is told as a failure, so only payments that have ended may be
    // passed in.
    void MainNavigator.showAlert(tr(`${texts}.FAILED_ALERT.TITLE`), {
      style: 'destructive',
      subTitle: tr(`${texts}.FAILED_ALERT.SUB_TITLE`),
    });
  }
}
