// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { BetPlacement } from '@/bets/placing/bet_placement';
import { CMSConfig } from '@/core/config/cms_config';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { endPlayer } from '@/core/player';
import { MainNavigator } from '@/navigation/main_navigator';
import { GUEST } from '../domain/betting_parameters';
import { CouponProvider } from '../shared/coupon_provider';
import { SelectionLine } from '../shared/selection_line';
import type { BettingAccount } from '../stakes/betting_account';
import { StakesProvider } from '../stakes/stakes_provider';
import { PlacingProvider } from './placing_provider';

let orbel: ScriptedOrbel;
let coupon: CouponProvider;
let stakes: StakesProvider;
let placing: PlacingProvider;
const toast = vi.spyOn(MainNavigator, 'showToast').mockImplementation(() => {});

const account = Object.assign(new ChangeNotifier(), {
  parameters: { ...GUEST, isLoggedIn: true, isAccountKnown: true, balance: 100 },
}) as unknown as BettingAccount;

/** As after a reload: only what is stored is left. */
function load(): void {
  orbel = new ScriptedOrbel();
  coupon = new CouponProvider(new SelectionLine(orbel));
  stakes = new StakesProvider(orbel, coupon, account);
  placing = new PlacingProvider(new BetPlacement(orbel), coupon, stakes);
}

const soon = () => vi.advanceTimersByTimeAsync(200);

async function choose(...ids: number[]): Promise<void> {
  for (const id of ids) {
    coupon.onOddTap({ eventId: id, gameId: id, marketId: id, price: 2 });
    const event = { [id]: { name: 'W1', price: 2 } };
    orbel.feed(String(id), { sport: { 1: { id: 1, game: { [id]: { market: { [id]: { event } } } } } } });
  }
  await soon();
}

beforeEach(() => {
  vi.useFakeTimers();
  toast.mockClear();
  CMSConfig.setFromMap({ sportsbook: { availableBetTypes: [{ value: 1 }, { value: 2 }] } });
  load();
});
afterEach(() => {
  endPlayer();
  vi.useRealTimers();
});

const placedBet = (...ids: number[]) => ({
  result: 0,
  Data: [{ bet_id: 1, amount: 10, type: 1, k: 2, events: ids.map((id) => ({ selection_id: id })) }],
});

it('places what the player has staked, once, and leaves the rest on the slip', async () => {
  await choose(1, 2);
  coupon.changeCouponTab('singleTab');
  const [first] = stakes.bets;
  stakes.updateBetInputValue(first?.slot ?? '', '10');
  void placing.initiatePlaceBet(stakes.bets);
  void placing.initiatePlaceBet(stakes.bets);
  await soon();
  expect(orbel.asked('CREATE_BETS')).toHaveLength(1);
  expect(placing.state).toBe('sent');
  // What is in a bet on its way can't be taken off.
  coupon.clearCouponSelections();
  expect(coupon.selectedEvents.map(({ eventId }) => eventId)).toEqual([1]);
  orbel.answer('CREATE_BETS', placedBet(1));
  await soon();
  expect([coupon.selectedEvents, placing.state]).toEqual([[], null]);
  expect(toast).toHaveBeenLastCalledWith('COUPON.BET_ACCEPTED', expect.objectContaining({ type: 'success' }));
});
