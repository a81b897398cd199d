// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { BetPlacement } from '@/bets/placing/bet_placement';
import { asList, asMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { accountId, endPlayer } from '@/core/player';
import { MainNavigator } from '@/navigation/main_navigator';
import { GUEST } from '../domain/betting_parameters';
import { CouponProvider } from '../shared/coupon_provider';
import { SelectionLine } from '../shared/selection_line';
import { BettingAccount } from '../stakes/betting_account';
import { placeQuickBet } from './place_quick_bet';

/**
 * A tap on selection 7 at odds of 2. The tests vary the price that the back-end then gives, and
 * measure it against this one.
 */
const TAP = { eventId: 7, gameId: 1, marketId: 2, price: 2 };
const PLACED = { result: 0, Data: [{ bet_id: 1, amount: 5, type: 1, k: 2, events: [{ selection_id: 7 }] }] };
const toast = vi.spyOn(MainNavigator, 'showToast').mockImplementation(() => {});
const look = (type: string) => ({ type, title: 'Draw', isOutcome: true });
const alert = vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
vi.spyOn(MainNavigator, 'showSheet').mockResolvedValue(undefined);

/**
 * Sets up a player with 10 on the main balance and a stake of 5. One scripted connection serves
 * the price question and the placing, so `asked` sees both. `placeQuickBet` reads nothing but
 * `parameters` from the account, which is why a bare object will do for it.
 */
function start(replies: ConstructorParameters<typeof ScriptedOrbel>[0], account = {}) {
  const orbel = new ScriptedOrbel(replies);
  const parameters = { ...GUEST, isLoggedIn: true, balance: 10, ...account };
  locator.register(BettingAccount, () => ({ parameters }) as BettingAccount, 'client');
  locator.register(BetPlacement, () => new BetPlacement(orbel), 'player');
  const coupon = new CouponProvider(new SelectionLine(orbel));
  // Without this, `placeQuickBet` would return before it asks for a price.
  coupon.setQuickBet({ stake: 5, isMainBalanceOnly: true });
  return { orbel, coupon };
}

/**
 * The selection stands under its id, and `placeQuickBet` also compares the `id` inside: an event
 * without it counts as closed.
 */
const price = (event: object) => ({ GET_PRICE_FOR_QUICK_BET_ITEM: { data: { event: { 7: event } } } });

// Forgets the calls but keeps the stubs above, so that “called once” counts within one test.
beforeEach(() => vi.clearAllMocks());
afterEach(endPlayer);

it('bets once at the price that holds now, however often it is tapped', async () => {
  // Some back-ends write numbers as texts.
  const replies = { ...price({ id: '7', price: '1.8' }), DO_QUICK_BET: PLACED };
  // The price has fallen from 2 to 1.8, so the bet goes out just because mode 2 takes any odds.
  const { orbel, coupon } = start(replies, { oddsAcceptMode: 2 });
  const tapAt = (at: number) => placeQuickBet(coupon, { ...TAP, at }, 'Draw', orbel);
  // Both calls start before either is awaited. The first has set `quickBetTap` by then, and the
  // second is 0 ms later, within the 700 ms in which two taps count as one.
  await Promise.all([tapAt(0), tapAt(0)]);
  const sent = orbel.asked('DO_QUICK_BET');
  expect(sent).toHaveLength(1);
  expect(JSON.stringify(sent[0]?.params)).toContain('1.8');
  expect(coupon.quickBetTap).toBeNull();
  expect(toast).toHaveBeenLastCalledWith('COUPON.QUICK_BET.ACCEPTED', look('success'));

  // The finger comes down twice, and the answer arrives in between. What counts is when it came down, and not when
  // the phone tells of it.
  const clock = vi.spyOn(performance, 'now').mockReturnValue(5_000);
  await tapAt(250);
  expect(orbel.asked('DO_QUICK_BET')).toHaveLength(1);
  // 1,000 is more than 700 ms after both 0 and 250. By the clock, which stands at 5,000 for both
  // calls, this tap would have come together with the one before and been dropped.
  await tapAt(1_000);
  clock.mockRestore();
  expect(orbel.asked('DO_QUICK_BET')).toHaveLength(2);
});

// All four end in the same message. That holds for a price of 1 too, so it has to be turned away
// as closed, before the comparison with the tapped price could report changed odds.
it.each([
  ['has no price', price({ id: 7 })],
  ['is suspended', price({ id: 7, price: 0 })],
  ['wins nothing', price({ id: 7, price: 1 })],
  ['is unknown', { GET_PRICE_FOR_QUICK_BET_ITEM: { data: {} } }],
])('sends nothing where the selection %s', async (_, replies) => {
  const { orbel, coupon } = start(replies);
  const onNoBet = vi.fn();
  await placeQuickBet(coupon, { ...TAP, onNoBet }, 'Draw', orbel);
  expect([orbel.asked('DO_QUICK_BET'), coupon.quickBetTap]).toEqual([[], null]);
  expect(onNoBet).toHaveBeenCalledOnce();
  expect(toast).toHaveBeenLastCalledWith('COUPON.BROKEN_EVENT_TEXT', look('error'));
});

// The columns are the accept mode, the price now against the tapped 2, and the number of bets
// sent. Mode 0 refuses even the better 2.1, and mode 1 takes 2.1 but not 1.1.
it.each([
  ['asks for every change', 0, 2.1, 0],
  ['accepts higher odds', 1, 2.1, 1],
  ['accepts higher odds', 1, 1.1, 0],
  ['accepts any odds', 2, 1.1, 1],
])('keeps to a player who %s (%d): %f', async (_, oddsAcceptMode, now, bets) => {
  const replies = { ...price({ id: 7, price: now }), DO_QUICK_BET: PLACED };
  const { orbel, coupon } = start(replies, { oddsAcceptMode });
  await placeQuickBet(coupon, TAP, 'Draw', orbel);
  expect([orbel.asked('DO_QUICK_BET').length, coupon.quickBetTap]).toEqual([bets, null]);
  if (bets)
    expect(orbel.asked('DO_QUICK_BET')[0]?.params).toMatchObject({
      bets: [{ AcceptTypeId: oddsAcceptMode }],
    });
  else expect(toast).toHaveBeenLastCalledWith('COUPON.QUICK_BET.ODDS_CHANGED', look('error'));
});

// The price stays at 2 throughout, so nothing but the base can be the reason for the refusal.
it('is no bet on “Over 3.5”, which “Over 2.5” has become since it was read', async () => {
  const { orbel, coupon } = start({ ...price({ id: 7, price: 2, base: 3.5 }), DO_QUICK_BET: PLACED });
  await placeQuickBet(coupon, { ...TAP, base: '2.5', at: 0 }, 'Over (2.5)', orbel);
  expect([orbel.asked('DO_QUICK_BET'), coupon.quickBetTap]).toEqual([[], null]);
  // “3.50” and 3.5 are the same base: the comparison goes by value and not by spelling. The taps
  // are 5,000 ms apart, so this one isn't dropped as a double tap.
  await placeQuickBet(coupon, { ...TAP, base: '3.50', at: 5_000 }, 'Over (3.5)', orbel);
  expect(orbel.asked('DO_QUICK_BET')).toHaveLength(1);
});

// `followBets` frees the slot as soon as the first bet has to be looked up, and the second tap
// takes it. When the first bet is found, its `release` runs again and has to leave the slot alone,
// as another tap holds it by then.
it('stays with the second tap when the first bet, whose answer was lost, is found', async () => {
  const { orbel, coupon } = start({});
  const first = placeQuickBet(coupon, TAP, '', orbel);
  orbel.answer('GET_PRICE_FOR_QUICK_BET_ITEM', { data: { event: { 7: { id: 7, price: 2 } } } });
  await vi.waitFor(() => orbel.answer('DO_QUICK_BET'));
  await vi.waitFor(() => expect(orbel.asked('FIND_LOST_BETS')).toHaveLength(1));
  void placeQuickBet(coupon, { ...TAP, eventId: 8 }, '', orbel);
  // In whole seconds and rounded up, so that the found bet isn't dated before this moment.
  const date_time = Math.ceil(Date.now() / 1000);
  orbel.answer('FIND_LOST_BETS', { bets: [{ ...PLACED.Data[0], id: 2, date_time }] });
  await first;
  expect(coupon.quickBetTap).toMatchObject({ eventId: 8 });
});

it.each<[string, (coupon: CouponProvider) => void]>([
  ['of the player before', (coupon) => coupon.dispose()],
  ['from another wallet', (coupon) => coupon.setQuickBet(null)],
])('lets nobody pay for a tap %s', async (_, leave) => {
  const { orbel, coupon } = start({});
  const bet = placeQuickBet(coupon, TAP, 'Draw', orbel);
  // Happens while the price is still being asked for, which is the last moment at which the bet
  // can be held back. Both ways end without a toast, as the message would reach somebody who
  // didn't tap.
  leave(coupon);
  orbel.answer('GET_PRICE_FOR_QUICK_BET_ITEM', { data: { event: { 7: { id: 7, price: 2 } } } });
  await bet;
  expect([orbel.asked('DO_QUICK_BET'), toast.mock.calls]).toEqual([[], []]);
});

// Here the bet has already been sent when the account changes, so it can't be held back as above.
// What counts is that the slot becomes free and that one message is shown.
it('holds up nobody who has gone over to another wallet', async () => {
  const { orbel, coupon } = start({});
  void placeQuickBet(coupon, TAP, 'Draw', orbel);
  orbel.answer('GET_PRICE_FOR_QUICK_BET_ITEM', { data: { event: { 7: { id: 7, price: 2 } } } });
  await vi.waitFor(() => expect(orbel.asked('DO_QUICK_BET')).toHaveLength(1));
  orbel.reconnect();
  accountId.value = 'other';
  await vi.waitFor(() => expect(coupon.quickBetTap).toBeNull());
  expect(toast).toHaveBeenCalledOnce();
});

// The stake is 5 and the bonus 10. With the main balance alone, 6 is enough and 4 isn't. Otherwise
// the larger of 4 and 10 counts, and the bet goes out without naming a source.
it.each([
  ['from the main balance alone', true, 6, { IsBonusMoney: false }],
  ['from the main balance alone, which has too little', true, 4, null],
  ['from whichever balance has enough', false, 4, {}],
])('pays %s', async (_, isMainBalanceOnly, balance, funds) => {
  const replies = { ...price({ id: 7, price: 2 }), DO_QUICK_BET: PLACED };
  const { orbel, coupon } = start(replies, { balance, sportBonus: 10 });
  coupon.setQuickBet({ stake: 5, isMainBalanceOnly });
  await placeQuickBet(coupon, TAP, 'Draw', orbel);
  const [sent] = orbel.asked('DO_QUICK_BET');
  const { IsBonusMoney } = asMap(asList(sent?.params.bets)[0]);
  // `toEqual` takes an undefined `IsBonusMoney` for a missing one, so `{}` stands for a bet that
  // leaves the choice of balance open.
  expect(sent ? { IsBonusMoney } : null).toEqual(funds);
  // In place of a bet, a deposit is offered.
  expect(alert).toHaveBeenCalledTimes(funds ? 0 : 1);
});
