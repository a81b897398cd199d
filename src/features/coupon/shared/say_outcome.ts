import { BetPlacement, type PlacementOutcome } from '@/bets/placing/bet_placement';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';

/** Waits for bets that aren't on the slip. Once their answer is lost, the player hears that they are looked up. */
export async function followBets(
  outcome: Promise<PlacementOutcome>,
  onUnknown?: () => void,
): Promise<PlacementOutcome> {
  const placement = locator.get(BetPlacement);
  const stop = placement.addListener(() => {
    if (placement.placement?.state !== 'unknown') return;
    stop();
    onUnknown?.();
    MainNavigator.showToast(tr('COUPON.PLACING.UNKNOWN'), {
      type: 'warning',
      title: tr('COUPON.PLACING.UNKNOWN_TITLE'),
    });
  });
  return outcome.finally(stop);
}

/** Why there is no bet. */
export function whyNotPlaced(outcome: Exclude<PlacementOutcome, { result: 'placed' }>): string {
  switch (outcome.result) {
    case 'refused':
      return outcome.answer.errorText;
    case 'notPlaced':
      return tr('COUPON.PLACING.NOT_PLACED');
    case 'notSent':
      return tr('COUPON.PLACING.NOT_SENT');
    case 'busy':
      return tr('COUPON.PLACING.BUSY');
  }
}

/** What became of a bet that isn't on the slip. `title`: what the bet is called. */
export function sayOutcome(outcome: PlacementOutcome, accepted: string, title?: string): void {
  if (outcome.result === 'placed') return MainNavigator.showToast(accepted, { type: 'success', title });
  const type = outcome.result === 'busy' ? 'informing' : 'error';
  MainNavigator.showToast(whyNotPlaced(outcome), { type, title });
}
