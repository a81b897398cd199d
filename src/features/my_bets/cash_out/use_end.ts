import { useEffect, useState } from 'react';
import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { useNotifier } from '@/components/use_provider';
import { noteWallet } from '@/core/in_this_wallet';
import { tr } from '@/core/language/tr';
import { accountId } from '@/core/player';
import { MainNavigator } from '@/navigation/main_navigator';
import { useClose } from '@/navigation/route_context';
import type { CashOutSheetProps } from './cash_out_sheet';
import { sayPaid } from './say_cash_out';

function sayEnd(chosen: BetHistoryModel, bet?: BetHistoryModel): void {
  const isSold = bet?.outcome === 'cashedOut';
  // `RuleSales` tells of bets with a rule.
  if (isSold && chosen.autoCashOutAmount) return;
  const amount = isSold ? bet.cashedOutAmount - chosen.cashedOutAmount : 0;
  if (amount > 0) sayPaid(tr('CASH_OUT.SOLD_BEFORE'), amount);
  else MainNavigator.showToast(tr('CASH_OUT.OVER'));
}

/** The bet whose end was told last: the sheet and the page above it both hear of it. */
let told = 0;

/**
 * Closes the sheet or page of a bet that is over, and says why, or of one that another wallet has. `isOurs`: the player
 * is cashing it out there, and hears of the end in another way.
 */
export function useEnd({ bet, history }: CashOutSheetProps, isOurs = false): void {
  const close = useClose();
  // Another tab can go over to another wallet, where the same offer would be another sum.
  useEffect(() => accountId.addListener(() => close()), [close]);
  const [isSameWallet] = useState(noteWallet);
  const isOver = useNotifier(history, (bets) => bets.isOver(bet.id)) && !isOurs;
  useEffect(() => {
    if (!isOver) return;
    close();
    // While the page moves away, the bets of the other wallet can already be here.
    if (told === bet.id || !isSameWallet()) return;
    told = bet.id;
    sayEnd(bet, history.betById(bet.id));
  }, [isOver, bet, history, close, isSameWallet]);
}
