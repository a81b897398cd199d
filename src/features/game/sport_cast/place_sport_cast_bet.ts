import { BetPlacement } from '@/bets/placing/bet_placement';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { followBets, sayOutcome, whyNotPlaced } from '@/features/coupon/shared/say_outcome';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';

/** Whether the bet is placed. Ends as soon as that is known, not when the player has read the message. */
export async function placeSportCastBet(betslipUid: string, amount: number): Promise<boolean> {
  const outcome = await followBets(
    locator.get(BetPlacement).placeBy({
      command: 'sport_cast_create_bet',
      params: { betslip_uid: betslipUid, amount },
      rid: 'SPORT_CAST_CREATE_BET',
    }),
  );
  // The player has left the page, and needs no way on from there. Or nobody knows what has become of the bet: after
  // "wasn't placed" the player would place a second one.
  if (MainNavigator.currentRoute !== 'BetBuilderFramePage' || outcome.result === 'unclear') {
    sayOutcome(outcome, tr('COUPON.BET_ACCEPTED'));
    return outcome.result === 'placed';
  }
  if (outcome.result !== 'placed') {
    const code = outcome.result === 'refused' ? outcome.answer.errorCode : '';
    void tellOutcome(
      { is: 'refused', text: whyNotPlaced(outcome), code },
      { title: tr('BET_BUILDER.BET_ERROR.TITLE') },
    );
    return false;
  }
  void MainNavigator.showAlert(tr('BET_BUILDER.BET_SUCCESS.TITLE'), {
    style: 'constructive',
    alertSystemActionsPosition: 'vertical',
    confirmButton: { title: tr('BET_BUILDER.BET_ACTION.CONTINUE_WITH_BET_BUILDER'), style: 'ok' },
    otherButtons: [
      {
        title: tr('BET_BUILDER.BET_ACTION.GO_TO_EVENT'),
        style: 'ok',
        onTap: () => MainNavigator.maybePop(),
      },
    ],
  });
  return true;
}
