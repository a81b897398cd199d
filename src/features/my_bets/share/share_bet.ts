import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { tr } from '@/core/language/tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { linkIn, postShare } from '../shared/share_service';
import { shareBetRequest } from './bet_share_request';

/** Has a picture of the bet made, and offers the link to it. */
export async function shareBet(bet: BetHistoryModel): Promise<void> {
  const link = linkIn((await postShare('share-bet', shareBetRequest(bet))).data, 'link');
  if (link) void MainNavigator.showDialog('ShareLinkDialog', { link });
  else MainNavigator.showToast(tr('BOOKING.DIALOG.SHARE_ERROR'), { type: 'error' });
}
