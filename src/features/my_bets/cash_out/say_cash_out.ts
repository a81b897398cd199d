import { RECORD_PATIENCE_MS } from '@/account/record_comes';
import { UserProvider } from '@/account/user_provider';
import type { CashOutOutcome } from '@/bets/cash_out/cash_out_provider';
import { leftToRight, tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { accountId } from '@/core/player';
import { moneyText } from '@/core/session/session_currency';
import { until } from '@/core/until';
import { MainNavigator } from '@/navigation/main_navigator';
import { pause } from '@/values/pause';

const say = (done: string, amount: number | null, currency?: string): void => {
  const look = { type: 'success', isOutcome: true } as const;
  if (amount === null) MainNavigator.showToast(done, look);
  else MainNavigator.showToast(leftToRight(moneyText(amount, currency)), { ...look, title: done });
};

/** `currency`: that of the wallet in use, if none is named. */
export function sayPaid(done: string, amount: number | null, currency?: string): void {
  const user = locator.get(UserProvider);
  const { value: account } = accountId;
  const isKnown = () => user.userModel.id === account;
  if (amount === null || currency !== undefined || isKnown()) return say(done, amount, currency);
  // After a reload or a change of wallet, only the player's record tells the currency. If it stays away, the news
  // comes without the sum.
  const known = until(user, () => isKnown() || accountId.value !== account);
  void Promise.race([known, pause(RECORD_PATIENCE_MS)]).then(() => {
    if (accountId.value) say(done, isKnown() ? amount : null);
  });
}

/**
 * Says how a cash-out has ended, also when the player has left the sheet or the wallet. `currency`: that of the bet, if
 * it may be another one than that of the wallet in use.
 */
export function sayCashOut(outcome: CashOutOutcome, currency?: string): void {
  const title = tr('COUPON.CASH_OUT.CASH_OUT_ERROR_TITLE');
  const fail = (subTitle: string) => void MainNavigator.showAlert(title, { style: 'destructive', subTitle });
  switch (outcome.result) {
    case 'done':
      sayPaid(tr('COUPON.CASH_OUT.CASH_OUT_COMPLETED'), outcome.amount, currency);
      break;
    case 'soldBefore':
      sayPaid(tr('CASH_OUT.SOLD_BEFORE'), outcome.amount, currency);
      break;
    case 'replaced':
      fail(tr('CASH_OUT.REPLACED'));
      break;
    case 'refused':
      fail(outcome.answer.errorText);
      break;
    case 'notSent':
      fail(tr('CASH_OUT.NO_CONNECTION'));
      break;
    case 'notDone':
      fail(tr(outcome.isSettled ? 'CASH_OUT.SETTLED' : 'CASH_OUT.NOT_DONE'));
      break;
    case 'unclear':
      void MainNavigator.showAlert(tr('CASH_OUT.UNCLEAR_TITLE'), { subTitle: tr('CASH_OUT.UNCLEAR') });
  }
}
