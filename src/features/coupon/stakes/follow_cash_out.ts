import { CashOutFeed } from '@/bets/cash_out/cash_out_feed';
import { locator } from '@/core/locator';
import type { Disposer } from '@/core/notifier';
import type { CouponProvider } from '../shared/coupon_provider';

/** What an edited bet is worth counts towards the new one, and moves like the odds. */
export function followCashOut(coupon: CouponProvider): Disposer {
  let end: Disposer | null = null;
  const renew = () => {
    if (!coupon.editBet) {
      end?.();
      end = null;
    } else if (!end) {
      const feed = locator.get(CashOutFeed);
      end = feed.addListener(() => {
        const { editBet } = coupon;
        if (!editBet) return;
        const oldBetAmount = feed.offerOf({ id: editBet.oldBetId, cashOut: editBet.oldBetAmount }) ?? 0;
        if (oldBetAmount !== editBet.oldBetAmount) coupon.setEditBet({ ...editBet, oldBetAmount });
      });
    }
  };
  const stop = coupon.addListener(renew);
  renew();
  return () => {
    stop();
    end?.();
  };
}
