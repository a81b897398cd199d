import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { tr } from '@/core/language/tr';
import { ValueNotifier } from '@/core/notifier';
import { playerNumber } from '@/core/player';
import { MainNavigator } from '@/navigation/main_navigator';
import { noteWhereabouts } from '@/navigation/still_here';
import { linkIn, postShare } from '../shared/share_service';
import { shareBetRequest } from './bet_share_request';

/** The bet whose picture is being made. One at a time: each ends in a dialog. */
export const sharedBet = new ValueNotifier<number | null>(null);

/** Has a picture of the bet made, and offers the link to it. */
export async function shareBet(bet: BetHistoryModel): Promise<void> {
  const { value: player } = playerNumber;
  const isStillHere = noteWhereabouts();
  sharedBet.value = bet.id;
  const answer = await postShare('share-bet', shareBetRequest(bet)).finally(() => {
    sharedBet.value = null;
  });
  // Another player who has logged in meanwhile mustn't see the link.
  if (playerNumber.value !== player) return;
  const link = linkIn(answer.data, 'link');
  if (link) {
    if (isStillHere()) void MainNavigator.showDialog('ShareLinkDialog', { link });
  } else MainNavigator.showToast(tr('BOOKING.DIALOG.SHARE_ERROR'), { type: 'error' });
}
