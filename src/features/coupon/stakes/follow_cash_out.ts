import { CashOutFeed } from '@/bets/cash_out/cash_out_feed';
import { betByIdQuery } from '@/bets/record/bet_by_id_query';
import { readHistory } from '@/bets/record/read_bet';
import { locator } from '@/core/locator';
import type { Disposer } from '@/core/notifier';
import { onNewSession } from '@/core/orbel/new_session';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import type { CouponProvider } from '../shared/coupon_provider';

/** What an edited bet is worth counts towards the new one, and moves like the odds. */
export function followCashOut(orbel: Orbel, coupon: CouponProvider): Disposer {
  let end: Disposer | null = null;
  let isEditing = false;
  const show = (oldBetAmount: number) => {
    const { editBet, isEditing: isOpen } = coupon;
    // On its way it stays as it has left: the old bet is gone before there is an answer.
    if (!editBet || !isOpen || oldBetAmount === editBet.oldBetAmount) return;
    coupon.setEditBet({ ...editBet, oldBetAmount });
  };

  /** The feed tells only what moves while it is heard: what is stored may be hours old. */
  const read = async () => {
    const id = coupon.editBet?.oldBetId;
    if (id === undefined || !coupon.isEditing || !orbel.inSession) return;
    const { error, data } = await askOrbel(orbel, betByIdQuery(id));
    if (error || !coupon.isEditing || coupon.editBet?.oldBetId !== id) return;
    const bet = readHistory(data.bets).find((own) => own.id === id);
    show((bet && locator.get(CashOutFeed).offerOf(bet)) ?? 0);
  };

  const renew = () => {
    if (!coupon.editBet) {
      end?.();
      end = null;
    } else if (!end) {
      const feed = locator.get(CashOutFeed);
      end = feed.addListener(() => {
        const { editBet } = coupon;
        if (editBet) show(feed.offerOf({ id: editBet.oldBetId, cashOut: editBet.oldBetAmount }) ?? 0);
      });
    }
    const wasEditing = isEditing;
    isEditing = coupon.isEditing;
    if (isEditing && !wasEditing) void read();
  };
  const stops = [coupon.addListener(renew), onNewSession(orbel, () => void read())];
  renew();
  return () => {
    for (const stop of stops) stop();
    end?.();
  };
}
