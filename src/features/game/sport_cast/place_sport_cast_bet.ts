import { tr } from '@/core/language/tr';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { MainNavigator } from '@/navigation/main_navigator';

/** Sent once: an answer that is lost says nothing of the bet. Ends with the answer, not with what is said of it. */
export async function placeSportCastBet(betslipUid: string, amount: number): Promise<void> {
  const { error, errorText, madeUp } = await askOrbel(OrbelSocket, {
    command: 'sport_cast_create_bet',
    params: { betslip_uid: betslipUid, amount },
    rid: 'SPORT_CAST_CREATE_BET',
  });
  if (madeUp === 'noAnswer') return void MainNavigator.showAlert(tr('GAME_VIEW.FORECAST_UNKNOWN'));
  if (error) {
    const options = { style: 'destructive', subTitle: errorText } as const;
    return void MainNavigator.showAlert(tr('BET_BUILDER.BET_ERROR.TITLE'), options);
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
}
