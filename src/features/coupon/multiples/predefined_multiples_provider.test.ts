// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { BetPlacement } from '@/bets/placing/bet_placement';
import type { JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { endPlayer } from '@/core/player';
import { MainNavigator } from '@/navigation/main_navigator';
import type { BetItemModel } from '../domain/bet_item';
import { GUEST } from '../domain/betting_parameters';
import type { ExpressBetModel } from '../express/express_bet';
import { ExpressProvider } from '../express/express_provider';
import { CouponProvider } from '../shared/coupon_provider';
import { SelectionLine } from '../shared/selection_line';
import type { BettingAccount } from '../stakes/betting_account';
import { StakesProvider } from '../stakes/stakes_provider';
import { PredefinedMultiplesAnswer } from './predefined_multiples_answer';
import { PredefinedMultiplesProvider } from './predefined_multiples_provider';

/**
 * Both variables are set again in open(), and the scripted answer reads `offered` at the moment of
 * each request. A test therefore changes what the next request gets by assigning `offered`, with
 * no new script.
 */
let orbel: ScriptedOrbel;
let offered: JsonMap[];
let multiples: PredefinedMultiplesProvider;
/**
 * One spy serves the whole file and keeps its calls from test to test, so a test that counts
 * toasts has to call mockClear first.
 */
const toast = vi.spyOn(MainNavigator, 'showToast').mockImplementation(() => {});

/**
 * Shared by all tests as well: whoever replaces its parameters must put the old ones back.
 */
const account = Object.assign(new ChangeNotifier(), {
  parameters: { ...GUEST, isLoggedIn: true, isAccountKnown: true, balance: 100 },
}) as unknown as BettingAccount;

/**
 * One number stands for the outcome, its match and its market, so multiple(7, 2, 1, 2) is multiple
 * 7 at order 2 with outcomes 1 and 2, and match 1 can be blocked without touching outcome 2.
 */
const multiple = (Id: number, Order: number, ...ids: number[]): JsonMap => ({
  Id,
  Order,
  BetType: 2,
  BonusPercent: 10,
  BonusType: 2,
  Selections: ids.map((id) => ({ SelectionId: id, MatchId: id, MarketId: id, SportId: 1 })),
});
const soon = () => vi.advanceTimersByTimeAsync(200);

/**
 * The registrations come before the provider is built, because its constructor already asks for
 * the list. After the wait the list has been read, and its outcomes are waiting for their first
 * prices.
 */
async function open(...details: JsonMap[]): Promise<void> {
  offered = details;
  orbel = new ScriptedOrbel({ get_predefined_multiples: () => ({ details: offered }) });
  locator.register(SelectionLine, () => new SelectionLine(orbel), 'client');
  locator.register(BetPlacement, () => new BetPlacement(orbel), 'player');
  const build = () => new StakesProvider(orbel, locator.get(CouponProvider), account);
  locator.register(StakesProvider, build, 'player');
  locator.register(PredefinedMultiplesAnswer, () => new PredefinedMultiplesAnswer(orbel), 'client');
  multiples = new PredefinedMultiplesProvider();
  await soon();
}
/**
 * Gives a waiting subscription its first full state, while orbel.push changes a part of one that
 * has it. With no subscription for this id it rejects with "Nobody waits", so the list must have
 * been taken before.
 */
async function feed(id: number, price = 2, game: JsonMap = {}): Promise<void> {
  const market = { [id]: { event: { [id]: { name: 'W1', price } } } };
  orbel.feed(String(id), { sport: { 1: { id: 1, game: { [id]: { ...game, market } } } } });
  await soon();
}
/** Each outcome is "Over" at this line. */
async function over(ids: number[], base: number): Promise<void> {
  // All outcomes are fed before the clock moves, so that several lines can change within one step.
  for (const id of ids) {
    const market = { [id]: { event: { [id]: { name: 'Over', price: 2, base } } } };
    orbel.feed(String(id), { sport: { 1: { id: 1, game: { [id]: { market } } } } });
  }
  await soon();
}
const shown = () => multiples.predefinedMultiples.map(({ betId }) => betId);

beforeEach(() => vi.useFakeTimers());
// The provider goes before the player's services that it works with end, and real timers come back
// last. Some tests have disposed of it already, so a second dispose must do no harm.
afterEach(() => {
  multiples.dispose();
  endPlayer();
  vi.useRealTimers();
});

it('offers a multiple while all of its outcomes can be bet on, in the given order', async () => {
  // Of five entries two remain: 8 comes twice and is shown once, 9 has no selections, and the
  // selections of 10 are an empty list, which readPredefinedBet turns into null.
  await open(multiple(7, 2, 1, 2), multiple(8, 1, 2), multiple(8, 1, 2), { Id: 9 }, multiple(10, 3));
  await feed(1);
  // Outcome 2 is in both multiples and has no price yet, so neither can be shown and the page
  // still counts as loading.
  expect([shown(), multiples.isLoading]).toEqual([[], true]);
  await feed(2);
  expect([shown(), multiples.isLoading]).toEqual([['8', '7'], false]);
  // Match 1 is only in multiple 7. With no stake typed, a broken selection hides it at once.
  orbel.push('1', { sport: { 1: { game: { 1: { is_blocked: 1 } } } } });
  await soon();
  expect([shown(), multiples.isLoading]).toEqual([['8'], false]);
  // A player who is about to bet on a multiple sees what has happened to it.
  const stakes = locator.get(StakesProvider);
  // The stake alone brings 7 back into the list, though its bet stays invalid: isOnOffer lets
  // broken selections pass when the draft has a stake.
  stakes.updateBetInputValue(multiples.getPredefinedMultipleById('7')?.bet.slot ?? '', '5');
  expect([shown(), multiples.getPredefinedMultipleById('7')?.bet.isValid]).toEqual([['8', '7'], false]);
  // Disposing has to give back each price subscription; one left in `held` would go on after the
  // page is gone.
  multiples.dispose();
  expect(orbel.held.size).toBe(0);
});

it('places one multiple once, and keeps what was typed for the others', async () => {
  await open(multiple(7, 1, 1, 2), multiple(8, 2, 2));
  // Odds of 3 and 2 make 6 for multiple 7, and 2 for multiple 8.
  await feed(1, 3);
  await feed(2, 2);
  const stakes = locator.get(StakesProvider);
  for (const { bet } of multiples.bets) stakes.updateBetInputValue(bet.slot, '10');
  const betOf = (id: string) => multiples.getPredefinedMultipleById(id)?.bet;
  const bet = betOf('7');
  if (!bet) throw new Error();
  // (6 · 10 − 10) · 10 % on top.
  expect(bet.calculation.potentialWin).toBe(65);
  // Outcome 2 belongs to both multiples, so its new price concerns both. Placing 7 goes through
  // all the same, and at the end only 8 still asks for consent.
  orbel.push('2', { sport: { 1: { game: { 2: { market: { 2: { event: { 2: { price: 2.1 } } } } } } } } });
  await soon();
  // The second call comes before the first has had time to do anything asynchronous, like a double
  // tap. It must not lead to a second create_bets.
  void multiples.place(bet);
  void multiples.place(bet);
  await soon();
  expect([multiples.stateOf(bet.slot), orbel.asked('create_bets').length]).toEqual(['sent', 1]);
  expect(orbel.asked('create_bets')[0]?.params).toMatchObject({
    bets: [{ Type: 2, Amount: 10, PredefinedMultipleId: '7' }],
  });
  // The answer names the outcomes of multiple 7 only; the stake of 8 must survive it.
  const Data = [{ bet_id: 1, amount: 10, type: 2, events: [{ selection_id: 1 }, { selection_id: 2 }] }];
  orbel.answer('create_bets', { result: 0, Data });
  await soon();
  expect(toast).toHaveBeenLastCalledWith('COUPON.BET_ACCEPTED', expect.objectContaining({ type: 'success' }));
  expect([betOf('7')?.draft.stake, betOf('8')?.draft.stake]).toEqual(['', '10']);
  expect([betOf('7')?.needsConsent, betOf('8')?.needsConsent]).toEqual([false, true]);
});

it('asks for consent to lower odds and a smaller bonus, however often the list is read anew', async () => {
  await open(multiple(7, 1, 1, 2), multiple(8, 2, 2));
  await feed(1, 3);
  await feed(2, 2);
  const moved = () => ['7', '8'].map((id) => multiples.getPredefinedMultipleById(id)?.bet.needsConsent);
  expect(moved()).toEqual([false, false]);
  // The odds of 7 fall from 3 · 2 = 6 to 1.2 · 2 = 2.4.
  orbel.push('1', { sport: { 1: { game: { 1: { market: { 1: { event: { 1: { price: 1.2 } } } } } } } } });
  await soon();
  // The new list swaps the order and halves the bonus of 8 from 10 to 5. So 7 needs consent for
  // its odds and 8 for its bonus, and reading the list anew must not make either forget what the
  // player saw first.
  offered = [{ ...multiple(8, 1, 2), BonusPercent: 5 }, multiple(7, 2, 1, 2)];
  void multiples.retry();
  await soon();
  expect([moved(), shown()]).toEqual([
    [true, true],
    ['8', '7'],
  ]);
});

it('reads the list anew after a refusal, and once an offer has ended', async () => {
  // The moment is fixed when the list is made. Later answers repeat it, so by then both offers
  // have ended.
  const ends = (ms: number) => ({ ExpiresAt: new Date(Date.now() + ms).toISOString() });
  // The offer of 8 is over before the list arrives. That alone must not cause another request, or
  // an answer with an old entry would be asked for again without end.
  await open({ ...multiple(7, 1, 1, 2), ...ends(60_000) }, { ...multiple(8, 2, 2), ...ends(-60_000) });
  for (const id of [1, 2]) await feed(id);
  const asked = () => orbel.asked('get_predefined_multiples').length;
  locator.get(StakesProvider).updateBetInputValue('express:7', '10');
  void multiples.place(multiples.bets[0]?.bet as BetItemModel);
  await soon();
  expect(asked()).toBe(1);
  // A refusal makes the list be read a second time.
  orbel.answer('create_bets', { result: 2100 });
  await soon();
  expect(asked()).toBe(2);
  // Past the 60 seconds of multiple 7 comes the third request. Its answer holds nothing but ended
  // offers, and ten more minutes bring no fourth.
  await vi.advanceTimersByTimeAsync(62_000);
  expect(asked()).toBe(3);
  await vi.advanceTimersByTimeAsync(600_000);
  expect(asked()).toBe(3);
});

// A match can be blocked, or be taken away altogether, which the feed tells with null. Both leave
// the page without a multiple.
it.each([{ is_blocked: 1 }, null])('looks for others once the last one can’t be bet on: %o', async (game) => {
  await open(multiple(7, 1, 1));
  await feed(1);
  // Set before the push, since the provider asks by itself as soon as its open list becomes empty.
  offered = [multiple(8, 1, 2)];
  orbel.push('1', { sport: { 1: { game: { 1: game } } } });
  await soon();
  // This works only if the new list has been taken, for nobody waited for outcome 2 before.
  await feed(2);
  expect(shown()).toEqual(['8']);
  // An empty answer must not be polled again by the empty list it causes: the three requests are
  // the opening, the one after the block, and this retry.
  offered = [];
  void multiples.retry();
  await soon();
  expect([shown(), orbel.asked('get_predefined_multiples').length]).toEqual([[], 3]);
});

it('keeps a multiple whose offer ends while its bet is on its way', async () => {
  await open(multiple(7, 1, 1, 2));
  // A second page with the same multiples; both listen to the one PredefinedMultiplesAnswer.
  const another = new PredefinedMultiplesProvider();
  for (const id of [1, 2]) await feed(id);
  locator.get(StakesProvider).updateBetInputValue('express:7', '10');
  const say = vi.fn();
  locator.get(PredefinedMultiplesAnswer).losses.subscribe(say);
  void multiples.place(multiples.bets[0]?.bet as BetItemModel);
  // The offer disappears after the bet was sent. takeAnswer adds what is on its way to the new
  // list, so 7 stays and no loss is told.
  offered = [];
  void multiples.retry();
  await soon();
  expect([shown(), say.mock.calls]).toEqual([['7'], []]);
  const Data = [{ bet_id: 1, amount: 10, type: 2, events: [{ selection_id: 1 }, { selection_id: 2 }] }];
  // Once the bet is accepted, onPlaced loads the list again, and now both pages let go of 7. Its
  // stake has been used, so this is no loss either.
  orbel.answer('create_bets', { result: 0, Data });
  await soon();
  expect([shown(), another.predefinedMultiples, say.mock.calls]).toEqual([[], [], []]);
  another.dispose();
});

it('asks for no more prices when the page has been left before its bet is placed', async () => {
  await open(multiple(7, 1, 1, 2));
  for (const id of [1, 2]) await feed(id);
  locator.get(StakesProvider).updateBetInputValue('express:7', '10');
  void multiples.place(multiples.bets[0]?.bet as BetItemModel);
  await soon();
  multiples.dispose();
  // The list that comes after the page was left has an outcome, 3, that nobody has asked prices
  // for so far.
  offered = [multiple(8, 1, 3)];
  void locator.get(PredefinedMultiplesAnswer).load();
  await soon();
  const Data = [{ bet_id: 1, amount: 10, type: 2, events: [{ selection_id: 1 }, { selection_id: 2 }] }];
  orbel.answer('create_bets', { result: 0, Data });
  await soon();
  // The rejection is the proof: had the page taken the new list after its bet was answered, a
  // subscription for outcome 3 would be waiting.
  await expect(feed(3)).rejects.toThrow('Nobody waits');
});

it('tells once that a multiple with a stake has gone, however many pages hold it', async () => {
  await open(multiple(7, 1, 1));
  // Both pages hold multiple 7 with the same stake and lose it with the same answer, yet the
  // subscriber may hear of it once only.
  const another = new PredefinedMultiplesProvider();
  await feed(1);
  locator.get(StakesProvider).updateBetInputValue('express:7', '10');
  const say = vi.fn();
  locator.get(PredefinedMultiplesAnswer).losses.subscribe(say);
  offered = [];
  void multiples.retry();
  await soon();
  expect(say).toHaveBeenCalledOnce();
  another.dispose();
});

it('offers a multiple whose line has moved as another bet, without the stake that was typed', async () => {
  await open(multiple(7, 1, 1, 3), multiple(8, 2, 2));
  const branch = (id: number, event: JsonMap) => ({
    sport: { 1: { id: 1, game: { [id]: { market: { [id]: { event: { [id]: event } } } } } } },
  });
  // Hides the helper of the same name above: this one feeds a single outcome and waits for it.
  const over = async (id: number, base: number) => {
    orbel.feed(String(id), branch(id, { name: 'Over', price: 2, base }));
    await soon();
  };
  for (const id of [1, 2, 3]) await over(id, 2.5);
  const stakes = locator.get(StakesProvider);
  for (const { bet } of multiples.bets) stakes.updateBetInputValue(bet.slot, '10');
  const say = vi.fn();
  locator.get(PredefinedMultiplesAnswer).losses.subscribe(say);
  // Of a bet on its way, the answer tells what has become.
  void multiples.place(multiples.bets[0]?.bet as BetItemModel);
  // Outcome 1 moves the line of 7, which has been sent, so no loss is told: 0 calls. Outcome 2
  // moves the line of 8, whose typed stake is lost: 1 call.
  for (const id of [1, 2]) {
    orbel.push(String(id), branch(id, { base: 3.5 }));
    await soon();
    expect(say).toHaveBeenCalledTimes(id - 1);
  }
  // With another line it is another bet, which waits for a first state of its own before it can be
  // shown.
  await over(2, 3.5);
  expect(shown()).toEqual(['8']);
  const bet = multiples.getPredefinedMultipleById('8')?.bet;
  expect(bet).toMatchObject({ draft: { stake: '' }, selections: [{ title: 'Over(3.5)' }] });
});

it('keeps a multiple on offer of which two lines have moved at once, and says once that it leaves the slip', async () => {
  await open(multiple(7, 1, 1, 2));
  await over([1, 2], 2.5);
  const express = new ExpressProvider();
  express.addExpressBet(multiples.bets[0]?.model as ExpressBetModel);
  toast.mockClear();
  // After a reconnect the subscriptions wait for full states again, so both outcomes can come back
  // with 3.5 in one step.
  orbel.reconnect();
  await over([1, 2], 3.5);
  expect([express.bets.length, toast.mock.calls.length]).toEqual([0, 1]);
  // The list now holds the multiple as a new bet that needs its prices once more, while the slip
  // has dropped the old one with a single message.
  await over([1, 2], 3.5);
  expect(shown()).toEqual(['7']);
  express.dispose();
});

it('follows the list with the one on the slip, which leaves it with the offer', async () => {
  await open(multiple(7, 1, 1, 2));
  await feed(1, 3);
  await feed(2, 2);
  const express = new ExpressProvider();
  express.addExpressBet(multiples.bets[0]?.model as ExpressBetModel);
  // A second provider finds the bet that the first one has kept, as it would after a reload.
  const afterReload = new ExpressProvider();
  expect(afterReload.expressBet?.bet.selections).toHaveLength(2);
  afterReload.dispose();
  // The list and the slip share the slot "express:7", so a stake typed there counts here.
  locator.get(StakesProvider).updateBetInputValue('express:7', '10');
  expect(express.expressBet?.bet.calculation.potentialWin).toBe(65);
  // With a bonus of 1 % the win is 60 + (60 − 10) · 1 % = 60.5 instead of 65, which needs consent.
  offered = [{ ...multiple(7, 1, 1, 2), BonusPercent: 1 }];
  express.askAnew();
  await soon();
  expect(express.expressBet?.bet).toMatchObject({ needsConsent: true, calculation: { potentialWin: 60.5 } });
  // The bet on the multiple has been sent, and not answered yet.
  void express.place(express.expressBet?.bet as BetItemModel);
  // The offer ends while the bet is out. The slip has to hold it until the refusal arrives, and
  // only then drops it and says so.
  offered = [];
  express.askAnew();
  await soon();
  expect(express.expressBet).not.toBeNull();
  orbel.answer('create_bets', { result: 2100 });
  await soon();
  expect(express.expressBet).toBeNull();
  expect(toast).toHaveBeenLastCalledWith('COUPON.MULTIPLE_GONE', { type: 'warning' });
  express.dispose();
});

/**
 * The same two teams with their places exchanged: a bet on the first side would then mean the
 * other team.
 */
const sides = { team1_name: 'Lions', team2_name: 'Bears' };
const turned = { team1_name: 'Bears', team2_name: 'Lions' };

it('says that the multiple leaves the slip when one of its matches changes its sides', async () => {
  await open(multiple(7, 1, 1));
  await feed(1, 2, sides);
  const express = new ExpressProvider();
  express.addExpressBet(multiples.bets[0]?.model as ExpressBetModel);
  toast.mockClear();
  // Only the names change; price and market stay, so nothing else can be the reason for the
  // message.
  orbel.push('1', { sport: { 1: { game: { 1: turned } } } });
  await soon();
  expect(express.expressBet).toBeNull();
  expect(toast.mock.calls).toEqual([['COUPON.MULTIPLE_GONE', { type: 'warning' }]]);
  express.dispose();
});

// Each case has a function that feeds outcome 1 as it was, or with the change when `isMoved` is
// true.
it.each([
  ['one of its lines has moved', (isMoved: boolean) => over([1], isMoved ? 3.5 : 2.5)],
  ['one of its matches has changed its sides', (isMoved: boolean) => feed(1, 2, isMoved ? turned : sides)],
])('says so, too, when %s during a reload', async (_, tell) => {
  await open(multiple(7, 1, 1));
  await tell(false);
  let express = new ExpressProvider();
  express.addExpressBet(multiples.bets[0]?.model as ExpressBetModel);
  // The page is closed so that the slip alone waits for the feed and can cause a toast.
  multiples.dispose();
  toast.mockClear();
  // A new provider reads the kept slip and then gets its first state, so it can notice a change
  // only by comparing with what was kept.
  const reload = async (isMoved: boolean) => {
    express.dispose();
    express = new ExpressProvider();
    await tell(isMoved);
    return [express.bets.length, toast.mock.calls.length];
  };
  // The entries run in order: a reload without a change keeps the bet silently, and the next one,
  // with the change, drops it with one toast.
  expect([await reload(false), await reload(true)]).toEqual([
    [1, 0],
    [0, 1],
  ]);
  express.dispose();
});

it('shows a multiple on its way as it has left, and then what the balance can pay', async () => {
  const { parameters } = account;
  // Gives the account other funds and tells its listeners at once.
  const hold = (balance: number, sportBonus: number) => {
    Object.assign(account, { parameters: { ...parameters, isBonusAllowed: true, balance, sportBonus } });
    account.notifyListeners();
  };
  await open(multiple(7, 1, 1, 2));
  for (const id of [1, 2]) await feed(id);
  hold(100, 200);
  const betOf = () => multiples.bets[0]?.bet;
  // Two odds of 2 make 4, so 100 can win 400, and 10 % of the 300 gained makes it 430.
  locator.get(StakesProvider).updateBetInputValue(betOf()?.slot ?? '', '100');
  const win = betOf()?.calculation.potentialWin;
  void multiples.place(betOf() as NonNullable<ReturnType<typeof betOf>>);
  // The balance falls to 0 right after sending. The bet must go on showing 430, the sum it left
  // with.
  hold(0, 200);
  expect([win, betOf()?.calculation.potentialWin]).toEqual([430, 430]);
  await soon();
  // The refusal ends that freeze, and the win is worked out from the present funds: 300.
  orbel.answer('create_bets', { result: 2100 });
  await soon();
  expect(betOf()?.calculation.potentialWin).toBe(300);
  Object.assign(account, { parameters });
});
