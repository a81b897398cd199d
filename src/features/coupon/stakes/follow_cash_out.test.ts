import { expect, it } from 'vitest';
import { UserProvider } from '@/account/user_provider';
import { CashOutFeed } from '@/bets/cash_out/cash_out_feed';
import type { JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { Subject } from '@/core/subject';
import { pause } from '@/values/pause';
import { CouponProvider } from '../shared/coupon_provider';
import { SelectionLine } from '../shared/selection_line';
import { followCashOut } from './follow_cash_out';

it('knows what an edited bet is worth also after a reload, or a lost connection', async () => {
  let bets = [{ id: 9, outcome: 0, cash_out: 25 }];
  const orbel = new ScriptedOrbel({ GET_BET_BY_ID: () => ({ bets }) });
  locator.register(CashOutFeed, () => new CashOutFeed(orbel), 'player');
  const news = new Subject<JsonMap>();
  locator.register(UserProvider, () => ({ news }) as UserProvider, 'player');
  const coupon = new CouponProvider(new SelectionLine(orbel));
  coupon.setEditBet({ oldBetId: 9, oldBetAmount: 30, eventIds: [1] });
  const stop = followCashOut(orbel, coupon);
  const worth = () => coupon.editBet?.oldBetAmount;
  await expect.poll(worth).toBe(25);
  bets = [{ id: 9, outcome: 0, cash_out: 4 }];
  orbel.reconnect();
  await expect.poll(worth).toBe(4);
  // Once the edited bet is sent, the placed one keeps its worth: it is gone before there is an answer.
  orbel.feed('SUBS_CASHOUT', {});
  coupon.lock(['1']);
  orbel.push('SUBS_CASHOUT', { cashout: { 9: null } });
  expect(worth()).toBe(4);
  coupon.lock([]);
  // What the feed told before the connection was lost is older than the new session's answer, which comes first.
  orbel.push('SUBS_CASHOUT', { cashout: { 9: { amount: 20 } } });
  expect(worth()).toBe(20);
  bets = [{ id: 9, outcome: 0, cash_out: 3 }];
  orbel.reconnect();
  await pause(20);
  orbel.feed('SUBS_CASHOUT', {});
  expect(worth()).toBe(3);
  // Only its settlement tells that the edited bet is lost: else its worth would go on counting.
  bets = [{ id: 9, outcome: 1, cash_out: 3 }];
  news.next({ bet_settlement: { 8: {} } });
  news.next({ bet_settlement: { 9: {} } });
  await expect.poll(() => coupon.editBet).toBeNull();
  stop();
});
