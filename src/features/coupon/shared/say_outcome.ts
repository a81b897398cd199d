import { BetPlacement, type PlacementOutcome } from '@/bets/placing/bet_placement';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { accountId } from '@/core/player';
import { MainNavigator } from '@/navigation/main_navigator';
import { MainTabsService } from '@/navigation/main_tabs';
import { tellOutcome, wayOnFrom } from '@/navigation/tell_outcome';

/** Leaves all pages first: most live bets are placed on the page of their match, which lies above the tabs. */
async function openMyBets(): Promise<void> {
  if (await MainNavigator.leaveAll()) MainTabsService.changeTab('bet_history');
}

export const toMyBets = () => ({ text: tr('ACCOUNT_NAVIGATION.MY_BETS'), onTap: openMyBets });

/** Says that there may be a bet, and stays until it is read: who misses it bets again, and may pay twice. */
export function sayUnclear(message: string, title = tr('COUPON.PLACING.UNCLEAR_TITLE')): void {
  const { text, onTap } = toMyBets();
  void MainNavigator.showAlert(title, {
    isUnasked: true,
    subTitle: message,
    confirmButton: { title: text, style: 'ok', onTap },
    cancelButton: { title: tr('NAVIGATION.CLOSE'), style: 'cancel' },
  });
}

/** Says that a bet which isn't on the slip is being looked up. */
export function sayUnknown(isElsewhere: boolean): void {
  const { value: isConnected } = OrbelSocket.socketEnable;
  const why = isConnected ? 'COMMON.ANSWER.MISSING' : 'COUPON.PLACING.UNKNOWN';
  MainNavigator.showToast(tr(isElsewhere ? 'COUPON.PLACING.OTHER_WALLET' : why), {
    type: 'warning',
    title: tr('COUPON.PLACING.UNKNOWN_TITLE'),
    isOutcome: true,
  });
}

/** Waits for bets that aren't on the slip. Once their answer is lost, the player hears that they are looked up. */
export async function followBets(
  outcome: Promise<PlacementOutcome>,
  onUnknown?: () => void,
): Promise<PlacementOutcome> {
  const placement = locator.get(BetPlacement);
  const { value: account } = accountId;
  const stop = placement.addListener(() => {
    // In another wallet the player would wait in vain: only the wallet that the bet was sent from gets the answer.
    const isElsewhere = accountId.value !== '' && accountId.value !== account;
    if (!isElsewhere && placement.placement?.state !== 'unknown') return;
    stop();
    onUnknown?.();
    sayUnknown(isElsewhere);
  });
  return outcome.finally(stop);
}

/** The back-end's own texts for these codes speak of the selection on the slip. Elsewhere there is none to remove. */
const CHANGED = '1800';
const PAUSED = ['2033', '2036', '2077'];
const GONE = ['1100', '1102', '2034', '2075', '2094', '2432', '2436', '2449'];

function whyRefused({ errorCode, errorText }: CustomOrbelAnswer): string {
  if (errorCode === CHANGED) return tr('COUPON.PLACING.CHANGED');
  if (PAUSED.includes(errorCode)) return tr('SPORT.GAME_CARD.SUSPENDED_BETS');
  return GONE.includes(errorCode) ? tr('COUPON.PLACING.NOT_OFFERED') : errorText;
}

/** Why a bet that isn't on the slip wasn't placed. */
export function whyNotPlaced(outcome: Exclude<PlacementOutcome, { result: 'placed' }>): string {
  switch (outcome.result) {
    case 'refused':
      return whyRefused(outcome.answer);
    case 'notPlaced':
      return tr('COUPON.PLACING.NOT_PLACED');
    case 'unclear':
      return tr('COUPON.PLACING.UNCLEAR');
    case 'notSent':
      return tr('COUPON.PLACING.NOT_SENT');
    case 'busy':
      return tr('COUPON.PLACING.BUSY');
  }
}

/** Says why a bet was refused, where that leads on to another page. */
export function sayWayOn({ errorText: text, errorCode: code }: CustomOrbelAnswer): void {
  void tellOutcome({ is: 'refused', text, code }, { title: tr('BET_BUILDER.BET_ERROR.TITLE') });
}

/** Says what became of a bet that isn't on the slip. `title`: what the bet is called. */
export function sayOutcome(outcome: PlacementOutcome, accepted: string, title?: string): void {
  if (outcome.result === 'placed') {
    if (outcome.isRestUnclear) return sayUnclear(tr('COUPON.PLACING.SOME_UNCLEAR'), title);
    const [text, type] = outcome.isReviewed
      ? ([tr('COUPON.BET_UNDER_REVIEW'), 'warning'] as const)
      : ([accepted, 'success'] as const);
    return MainNavigator.showToast(text, { type, title, isOutcome: true });
  }
  if (outcome.result === 'unclear') return sayUnclear(whyNotPlaced(outcome), title);
  if (outcome.result === 'refused' && wayOnFrom(outcome.answer.errorCode)) return sayWayOn(outcome.answer);
  const isBusy = outcome.result === 'busy';
  const type = isBusy ? 'informing' : 'error';
  MainNavigator.showToast(whyNotPlaced(outcome), { type, title, isOutcome: !isBusy });
}
