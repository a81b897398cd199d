import { UserProvider } from '@/account/user_provider';
import { CashOutFeed, type OfferedBet } from '@/bets/cash_out/cash_out_feed';
import { CashOutProvider } from '@/bets/cash_out/cash_out_provider';
import { betByIdQuery } from '@/bets/record/bet_by_id_query';
import { isOpen } from '@/bets/record/bet_outcomes';
import { readHistory } from '@/bets/record/read_bet';
import { asMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import type { Disposer } from '@/core/notifier';
import { onNewSession } from '@/core/orbel/new_session';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { MainNavigator } from '@/navigation/main_navigator';
import type { CouponProvider } from '../shared/coupon_provider';

/** What an edited bet is worth counts towards the new one, and moves like the odds. Once it is over, editing ends. */
export function followCashOut(orbel: Orbel, coupon: CouponProvider): Disposer {
  let end: Disposer | null = null;
  /**
   * The placed bet that is being edited. None once the edited one is sent: that stays as it was sent, and the placed
   * one is gone before there is an answer.
   */
  let editedId: number | undefined;
  /** The placed bet, as this session has told of it; undefined until there is an answer. */
  let bet: OfferedBet | undefined;

  const show = () => {
    const { editBet } = coupon;
    if (!editBet || editedId === undefined) return;
    const known = bet ?? { id: editedId, cashOut: editBet.oldBetAmount };
    const oldBetAmount = locator.get(CashOutFeed).offerOf(known) ?? 0;
    if (oldBetAmount !== editBet.oldBetAmount) coupon.setEditBet({ ...editBet, oldBetAmount });
  };

  /** Asks for the placed bet: the feed tells only what moves while it is heard, and the stored worth may be hours old. */
  const read = async () => {
    const id = editedId;
    bet = undefined;
    if (id === undefined || !orbel.inSession) return;
    const { error, data } = await askOrbel(orbel, betByIdQuery(id));
    if (error || id !== editedId) return;
    const found = readHistory(data.bets).find((own) => own.id === id);
    if (found && isOpen(found.outcome)) {
      bet = found;
      return show();
    }
    // The placed bet is over, and can't be replaced: what is on the slip makes a bet of its own.
    coupon.setEditBet(null);
    MainNavigator.showToast(tr('COUPON.EDITED_BET_OVER'), { type: 'warning' });
  };

  /** Also hears of settlements and cash-outs: the feed is silent about a bet that is over. */
  const listen = (): Disposer => {
    const ends = [
      locator.get(UserProvider).news.subscribe(({ bet_settlement }) => {
        if (editedId !== undefined && editedId in asMap(bet_settlement)) void read();
      }),
      locator.get(CashOutProvider).changes.subscribe((id) => id === editedId && void read()),
    ];
    const stop = locator.get(CashOutFeed).addListener(show);
    return () => {
      for (const each of ends) each.unsubscribe();
      stop();
    };
  };

  const renew = () => {
    const id = coupon.isEditing ? coupon.editBet?.oldBetId : undefined;
    const isOther = id !== editedId;
    editedId = id;
    if (!coupon.editBet) {
      end?.();
      end = null;
    } else end ??= listen();
    if (isOther) void read();
  };
  const stops = [coupon.addListener(renew), onNewSession(orbel, () => void read())];
  renew();
  return () => {
    for (const stop of stops) stop();
    end?.();
  };
}
