import { CashOutFeed, type OfferedBet } from '@/bets/cash_out/cash_out_feed';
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
  /** None while it is on its way: it stays as it has left, and the old bet is gone before there is an answer. */
  let editedId: number | undefined;
  /** As this session has told of it; null once it is gone, undefined until there is an answer. */
  let bet: OfferedBet | null | undefined;

  const show = () => {
    const { editBet } = coupon;
    if (!editBet || editedId === undefined) return;
    const known = bet === undefined ? { id: editedId, cashOut: editBet.oldBetAmount } : bet;
    const oldBetAmount = (known && locator.get(CashOutFeed).offerOf(known)) ?? 0;
    if (oldBetAmount !== editBet.oldBetAmount) coupon.setEditBet({ ...editBet, oldBetAmount });
  };

  /** The feed tells only what moves while it is heard: what is stored may be hours old. */
  const read = async () => {
    const id = editedId;
    bet = undefined;
    if (id === undefined || !orbel.inSession) return;
    const { error, data } = await askOrbel(orbel, betByIdQuery(id));
    if (error || id !== editedId) return;
    bet = readHistory(data.bets).find((own) => own.id === id) ?? null;
    show();
  };

  const renew = () => {
    const id = coupon.isEditing ? coupon.editBet?.oldBetId : undefined;
    const isOther = id !== editedId;
    editedId = id;
    if (!coupon.editBet) {
      end?.();
      end = null;
    } else end ??= locator.get(CashOutFeed).addListener(show);
    if (isOther) void read();
  };
  const stops = [coupon.addListener(renew), onNewSession(orbel, () => void read())];
  renew();
  return () => {
    for (const stop of stops) stop();
    end?.();
  };
}
