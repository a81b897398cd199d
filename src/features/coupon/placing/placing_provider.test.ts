// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { BetPlacement } from '@/bets/placing/bet_placement';
import { CMSConfig } from '@/core/config/cms_config';
import { PartnerConfig } from '@/core/config/partner_config';
import { asList } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { accountId, beginPlayer, endPlayer, walletChanges } from '@/core/player';
import { SessionUserData } from '@/core/session/session_user_data';
import { TabStore } from '@/core/storage/tab_store';
import { MainNavigator } from '@/navigation/main_navigator';
import { GUEST } from '../domain/betting_parameters';
import type { SwitcherTypeEnum } from '../domain/switcher_types';
import { SlipEdition } from '../edition_settings';
import { CouponProvider } from '../shared/coupon_provider';
import { SelectionLine } from '../shared/selection_line';
import { SLIP_KEY } from '../shared/slip_front';
import type { BettingAccount } from '../stakes/betting_account';
import { StakesProvider } from '../stakes/stakes_provider';
import { PlacingProvider } from './placing_provider';
import { SentSlip } from './sent_slip';

/**
 * Each load() puts new objects into these four. A test that needs one from before a reload has to
 * keep it itself.
 */
let orbel: ScriptedOrbel;
let coupon: CouponProvider;
let stakes: StakesProvider;
let placing: PlacingProvider;
/**
 * Replaced once for all tests. `mockClear` in `beforeEach` forgets only the calls, so the empty
 * implementation stays.
 */
const toast = vi.spyOn(MainNavigator, 'showToast').mockImplementation(() => {});

/**
 * A logged-in player with 100 on the main balance. Tests that need bonuses spread this into
 * parameters of their own, so it must not be changed in place.
 */
const known = { ...GUEST, isLoggedIn: true, isAccountKnown: true, balance: 100, isSuperBetAvailable: true };
/**
 * This one object outlives load(), as an account does a reload. A test swaps its `parameters`, and
 * calls `notifyListeners` where providers that already exist have to hear of it.
 */
const account = Object.assign(new ChangeNotifier(), { parameters: known }) as unknown as BettingAccount;

/** Begins as after a reload: only what is stored is left. */
function load(replies = {}): void {
  // `replies` are answered without further help. A command that isn't among them, such as
  // CREATE_BETS, waits until the test calls `orbel.answer`, and that gap is where most tests do
  // their work.
  orbel = new ScriptedOrbel(replies);
  coupon = new CouponProvider(new SelectionLine(orbel));
  stakes = new StakesProvider(orbel, coupon, account);
  // The function gives 100, the same as `known.balance`. After a reload, the tests set it against
  // the balance of `nowHas`: 100 before and 90 after leave room for one bet of 10.
  placing = new PlacingProvider(new BetPlacement(orbel, undefined, () => 100), coupon, stakes, orbel);
}

/**
 * Moves the fake clock by 200 ms and lets pending promises run between the timers. Without it
 * nothing that waits on a timer would happen, as no real time passes for the providers.
 */
const soon = () => vi.advanceTimersByTimeAsync(200);

/** The reply that tells the balance. The player had 100 €. */
const nowHas = (balance: number) => ({ READ_PURSE: { data: { profile: { 1: { balance } } } } });

/**
 * One number serves as game, market and event, so that a test can name a selection by it alone.
 * The price equals the one `choose` taps, so this news moves no odds.
 */
function tellPrice(id: number): void {
  const event = { [id]: { name: 'W1', price: 2 } };
  orbel.feed(String(id), { sport: { 1: { id: 1, game: { [id]: { market: { [id]: { event } } } } } } });
}

/**
 * Adds to the slip and clears nothing: `choose(3)` after `choose(1, 2)` leaves three selections.
 */
async function choose(...ids: number[]): Promise<void> {
  for (const id of ids) {
    coupon.onOddTap({ eventId: id, gameId: id, marketId: id, price: 2 });
    tellPrice(id);
  }
  await soon();
}

// The order counts: the clock, the account and the bet types are set before load() creates the
// providers, which then begin with them. The parameters are put back here because many tests
// replace them.
beforeEach(() => {
  vi.useFakeTimers();
  toast.mockClear();
  Object.assign(account, { parameters: known });
  CMSConfig.setFromMap({ sportsbook: { availableBetTypes: [{ value: 1 }, { value: 2 }] } });
  load();
});
afterEach(() => {
  endPlayer();
  // load() restores what is stored, so a slip left here would turn up in the next test.
  TabStore.delete(SLIP_KEY);
  vi.useRealTimers();
});

/** Sends the multiple of all that is on the slip. */
async function placeMultiple(stake = '10'): Promise<void> {
  // Types into the first bet of the open tab, which is the multiple as long as the test hasn't
  // changed the tab. With no bet on the slip, the slot is an empty string.
  stakes.updateBetInputValue(stakes.bets[0]?.slot ?? '', stake);
  // Not awaited, because the test gives the answer by hand later on.
  void placing.initiatePlaceBet(stakes.bets);
  await soon();
}

/**
 * The reply for one accepted bet of 10 on the given selections.
 */
const placedBet = (...ids: number[]) => ({
  result: 0,
  Data: [{ bet_id: 1, amount: 10, type: 1, k: 2, events: ids.map((id) => ({ selection_id: id })) }],
});

it('places what the player has staked, once, and leaves the rest on the slip', async () => {
  await choose(1, 2);
  coupon.changeCouponTab('singleTab');
  const [first] = stakes.bets;
  // Only the first of the two singles gets a stake, so only selection 1 is sent and locked.
  stakes.updateBetInputValue(first?.slot ?? '', '10');
  void placing.initiatePlaceBet(stakes.bets);
  // The second tap comes in the same tick, before any reply or timer could have changed what is on
  // the screen. It must not become a second bet.
  void placing.initiatePlaceBet(stakes.bets);
  await soon();
  expect(orbel.asked('CREATE_BETS')).toHaveLength(1);
  expect(placing.state).toBe('sent');
  // The selections of a sent bet can't be taken off.
  coupon.clearCouponSelections();
  // Selection 2 wasn't part of the bet and goes, while 1 stays for as long as the bet is on its
  // way.
  expect(coupon.selectedEvents.map(({ eventId }) => eventId)).toEqual([1]);
  // A tap on odds that are already chosen would take them off, which the lock forbids as well.
  coupon.onOddTap({ eventId: 1, gameId: 1, marketId: 1, price: 2 });
  expect(toast).toHaveBeenLastCalledWith('COUPON.PLACING.LOCKED');
  orbel.answer('CREATE_BETS', placedBet(1));
  await soon();
  // Selection 2 was cleared by hand above, and 1 leaves with the accepted bet, so the slip ends up
  // empty.
  expect([coupon.selectedEvents, placing.state]).toEqual([[], null]);
  expect(toast).toHaveBeenLastCalledWith('COUPON.BET_ACCEPTED', expect.objectContaining({ type: 'success' }));
});

it('shows no stake that is on its way on selections that were added since', async () => {
  await choose(1, 2);
  await placeMultiple();
  expect(stakes.bets).toMatchObject([{ draft: { stake: '10' } }]);
  await choose(3);
  // Both multiples have the same slot, so the slot alone doesn't tell the bet on its way from the
  // new one. The 10 belongs to the two selections that were sent, and the multiple of three begins
  // without a stake.
  expect(stakes.bets).toMatchObject([{ draft: { stake: '' }, selections: { length: 3 } }]);
  stakes.updateBetInputValue('multiple', '10');
  // News of a price makes the bets anew, and the stake typed for the three selections has to
  // outlast that.
  tellPrice(3);
  await soon();
  expect(stakes.bets).toMatchObject([{ draft: { stake: '10' } }]);
});

it('stakes nothing by itself that was typed in the currency of another wallet', async () => {
  await choose(1, 2);
  stakes.updateBetInputValue('multiple', '25');
  coupon.setQuickBet({ stake: 120, isMainBalanceOnly: true });
  // Nothing is awaited before the check: the stakes must be gone at once, before anything could be
  // sent with them. The selections stay, as they hold no sum of money.
  walletChanges.value++;
  expect([stakes.drafts.size, coupon.quickBet, coupon.selectedEvents.length]).toEqual([0, null, 2]);
});

it('shows no free bet that has left from another wallet: there, five euros would read as five dollars', async () => {
  Object.assign(account, { parameters: { ...known, isBonusAllowed: true } });
  load({ GET_BONUSES_FOR_BET_ITEM: { details: [{ id: 1, amount: 5 }] } });
  await choose(1);
  const { bets } = stakes;
  // Taken from the list the provider offers, as the switch needs the free bet itself and not just
  // its type.
  const free = bets[0] && stakes.bonusesFor(bets[0], 'freeBetSwitcher')[0];
  stakes.onSingleSwitcherChange(bets[0]?.slot ?? '', 'freeBetSwitcher', true, free);
  void placing.initiatePlaceBet(stakes.bets);
  await soon();
  // On its way, the bet still shows the free bet it left with. The change of wallet takes only
  // that away, and the bet stays in the list.
  expect(stakes.bets).toMatchObject([{ bonus: { amount: 5 } }]);
  walletChanges.value++;
  expect(stakes.bets).toMatchObject([{ bonus: null }]);
});

it('says why a bet was refused, until the player changes it', async () => {
  await choose(1, 2);
  await placeMultiple();
  // The third argument is the result code of the reply. The test relies on no particular wording,
  // only on there being a message.
  orbel.answer('CREATE_BETS', {}, 2100);
  await soon();
  expect(placing.problem).not.toBe('');
  expect(coupon.selectedEvents).toHaveLength(2);
  // A price that moves doesn't take the message away.
  const setPrice = (price: number) => {
    // Moves the price of selection 1 alone, and returns the wait so that callers can await the
    // effect.
    orbel.push('1', { sport: { 1: { game: { 1: { market: { 1: { event: { 1: { price } } } } } } } } });
    return soon();
  };
  await setPrice(2.1);
  expect(placing.problem).not.toBe('');
  // An edit by the player clears the message at once, without a wait.
  stakes.updateBetInputValue(stakes.bets[0]?.slot ?? '', '5');
  expect(placing.problem).toBe('');

  // The multiple was refused: the tab of singles has no message.
  await placeMultiple();
  orbel.answer('CREATE_BETS', {}, 2100);
  await soon();
  coupon.changeCouponTab('singleTab');
  // The message belongs to the tab whose bet was refused. The test then goes back, as
  // `placeMultiple` works on the open tab.
  expect(placing.problem).toBe('');
  coupon.changeCouponTab('multipleTab');

  // The advice to wait goes once the paused selection can be had again.
  await placeMultiple();
  orbel.answer('CREATE_BETS', {}, 2036);
  // A price of 0 pauses the selection. The message has to survive that and go only when a price
  // above 0 returns, which is why both steps are checked.
  await setPrice(0);
  expect(placing.problem).not.toBe('');
  await setPrice(2.1);
  expect(placing.problem).toBe('');
});

it('sends no bet, and none without the others, until the new session has confirmed all prices', async () => {
  await choose(1, 2);
  coupon.changeCouponTab('singleTab');
  for (const { slot } of stakes.bets) stakes.updateBetInputValue(slot, '10');
  // Prices from before the reconnection no longer count, even though they are still on the slip.
  orbel.reconnect();
  // Tries to place, then gives the number of bets in each request so far: `[]` means that nothing
  // was sent, `[2]` that one request held both bets.
  const sentBets = async () => {
    await vi.advanceTimersByTimeAsync(1_200);
    void placing.initiatePlaceBet(stakes.bets);
    await soon();
    return orbel.asked('CREATE_BETS').map(({ params }) => asList(params.bets).length);
  };
  tellPrice(1);
  // Selection 1 is confirmed and could go alone, but then the player would get half of what they
  // asked for. Both wait for the price of 2.
  expect(await sentBets()).toEqual([]);
  tellPrice(2);
  expect(await sentBets()).toEqual([2]);
});

it('sends nothing while offline, and forgets that with the connection back', async () => {
  await choose(1, 2);
  orbel.inSession = false;
  await placeMultiple();
  expect([placing.problem, orbel.asked('CREATE_BETS')]).toEqual(['COUPON.PLACING.NOT_SENT', []]);
  orbel.inSession = true;
  orbel.reconnect();
  expect(placing.problem).toBe('');
  await placeMultiple();
  // One request in all: the attempt made offline wasn't kept to be sent later, which would have
  // made two.
  expect(orbel.asked('CREATE_BETS')).toHaveLength(1);
});

it('says nothing in the language before', async () => {
  await choose(1, 2);
  await placeMultiple();
  orbel.answer('CREATE_BETS', {}, 2100);
  await soon();
  orbel.reconnect();
  // A reconnection in the same language keeps the message. This check shows that the one below
  // goes because of the language and not because of the connection.
  expect(placing.problem).not.toBe('');
  const language = vi.spyOn(LanguageSystem, 'getCurrentLang').mockReturnValue('de_DE');
  orbel.reconnect();
  expect(placing.problem).toBe('');
  // Spies outlast the test that made them, so the language has to be given back.
  language.mockRestore();
});

it('offers to have a stake above the limits looked at', async () => {
  const alert = vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
  PartnerConfig.setFromMap({ is_vidazazi_on_prematch: true, is_vidazazi_on_live: true });
  await choose(1, 2);
  await placeMultiple('90');
  orbel.answer('CREATE_BETS', {}, 2200);
  await soon();
  // This refusal leads to a question instead of a message, so `problem` stays empty.
  expect(placing.problem).toBe('');
  // Taps the confirm button of the alert shown last. The mock never closes an alert, so the same
  // button can be tapped again later, with whatever has changed in the meantime.
  alert.mock.lastCall?.[1]?.confirmButton?.onTap?.();
  await soon();
  expect(orbel.asked('CREATE_BETS')).toHaveLength(2);
  // The second request is the same bet with the flag that asks for it to be looked at.
  expect(JSON.stringify(orbel.asked('CREATE_BETS')[1])).toContain('"IsVidazAzi":true');

  // The connection was lost while the question stood there, and the new session hasn't told any price yet.
  orbel.answer('CREATE_BETS', {}, 2200);
  await soon();
  orbel.reconnect();
  await vi.advanceTimersByTimeAsync(1_000);
  alert.mock.lastCall?.[1]?.confirmButton?.onTap?.();
  // The count stays at 2: consent given before the connection was lost sends nothing while the
  // prices are unconfirmed.
  expect([placing.problem, orbel.asked('CREATE_BETS').length]).toEqual(['COUPON.PLACING.NOT_PLACED', 2]);
  for (const id of [1, 2]) tellPrice(id);
  await soon();

  // The bookmaker would take the bet at any odds, but the player has read others.
  for (const [price, problem] of [
    [1.1, 'COUPON.PLACING.ODDS_MOVED'],
    [0, 'COUPON.SELECTIONS_HAS_BROKEN_EVENTS'],
  ]) {
    orbel.push('1', { sport: { 1: { game: { 1: { market: { 1: { event: { 1: { price } } } } } } } } });
    await soon();
    // Still the button of the earlier question, asked when the price was 2. At 1.1 the odds have
    // moved, and at 0 the selection can't be had, so neither tap may send the bet.
    alert.mock.lastCall?.[1]?.confirmButton?.onTap?.();
    await soon();
    expect(placing.problem).toBe(problem);
  }
  // Selection 1 gets a price again, as the last part has to send a bet once more.
  orbel.push('1', { sport: { 1: { game: { 1: { market: { 1: { event: { 1: { price: 1.1 } } } } } } } } });
  await soon();

  // In another tab the player has gone over to another wallet: what they agreed to is another sum there.
  await placeMultiple('90');
  orbel.answer('CREATE_BETS', {}, 2200);
  await soon();
  accountId.value = 'other';
  alert.mock.lastCall?.[1]?.confirmButton?.onTap?.();
  await soon();
  // Three requests: the first bet, its second sending with the flag, and the one just refused. A
  // fourth would mean that the tap had staked 90 in the other wallet.
  expect(orbel.asked('CREATE_BETS')).toHaveLength(3);
});

it.each([
  [90, 'COUPON.PLACING.SOME_NOT_PLACED'],
  // The history may be late with the second bet.
  [80, 'COUPON.PLACING.SOME_UNCLEAR'],
])('finds out after a reload which of the bets were taken, with %i € left', async (left, problem) => {
  await choose(1, 2);
  coupon.changeCouponTab('singleTab');
  for (const { slot } of stakes.bets) stakes.updateBetInputValue(slot, '10');
  void placing.initiatePlaceBet(stakes.bets);
  await soon();
  // The history knows the bet on selection 2 alone, so the one on 1 is in doubt.
  const events = [{ selection_id: 2 }];
  // The history counts in seconds, the clock in milliseconds.
  const found = { id: 7, amount: 10, type: 1, k: 2, events, date_time: Math.round(Date.now() / 1000) };
  load({ FIND_LOST_BETS: { bets: [found] }, ...nowHas(left) });
  // Right after the reload both bets are still in doubt, so both selections are locked and both
  // stakes kept.
  expect([placing.state, coupon.locked.size, stakes.drafts.size]).toEqual(['unknown', 2, 2]);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(placing.state).toBeNull();
  expect(coupon.selectedEvents.map(({ eventId }) => eventId)).toEqual([1]);
  // With 90 left, 10 were paid, just the bet that was found, so the other wasn't placed. With 80
  // left, 20 were paid, which would cover both, so the missing one may have been taken after all.
  expect(placing.problem).toBe(problem);
});

const inSlots = (...slots: string[]) => stakes.bets.filter(({ slot }) => slots.includes(slot));
/**
 * `fields` comes last and wins over the defaults, the date included.
 */
const inHistory = (fields: object, ...ids: number[]) => ({
  ...{ id: 7, k: 2, events: ids.map((id) => ({ selection_id: id })) },
  ...{ date_time: Math.round(Date.now() / 1000), ...fields },
});

// The sums are equal on purpose, so the amount can't tell the bets apart. A trixie is 3 doubles
// and a treble: 4 × 2.5 = 10, as much as the treble for 10. Four selections make 6 doubles and 4
// trebles: 6 × 2 = 12 and 4 × 3 = 12. Only the kind of bet shows which one was placed.
it.each([
  [3, 'treble', '10', 'trixie', '2.5', { amount: 10, type: 5 }],
  [4, 'multipleDouble', '2', 'multipleTreble', '3', { amount: 12, type: 3, system_min_count: 3 }],
])(
  'keeps a bet on %i selections that wasn’t placed, a %s for %s €, though a %s for as much was',
  async (...row) => {
    const [count, missing, stake, placed, stakeOfPlaced, found] = row;
    const hasCovers = vi.spyOn(SlipEdition, 'isComplexTabEnabled', 'get').mockReturnValue(true);
    const ids = [1, 2, 3, 4].slice(0, count);
    await choose(...ids);
    coupon.changeCouponTab('complexTab');
    stakes.updateBetInputValue(missing, stake);
    stakes.updateBetInputValue(placed, stakeOfPlaced);
    void placing.initiatePlaceBet(inSlots(missing, placed));
    await soon();
    // The balance has fallen by one of the two bets only, which settles that the other wasn't
    // placed.
    load({ FIND_LOST_BETS: { bets: [inHistory(found, ...ids)] }, ...nowHas(100 - found.amount) });
    await vi.advanceTimersByTimeAsync(60_000);
    expect(placing.problem).toBe('COUPON.PLACING.SOME_NOT_PLACED');
    // The placed bet covers the same selections, but they stay, as the missing bet needs all of
    // them.
    expect(coupon.selectedEvents).toHaveLength(count);
    expect([stakes.draftOf(missing).stake, stakes.draftOf(placed).stake]).toEqual([stake, '']);
    hasCovers.mockRestore();
  },
);

it('forgets what was staked on covers as soon as they would be others', async () => {
  await choose(1, 2, 3);
  for (const slot of ['treble', 'trixie', 'multiple']) stakes.updateBetInputValue(slot, '10');
  // Taking off the third selection and adding another makes three again, so a check of the count
  // alone would miss the change. A treble on 1, 2 and 3 isn't the one on 1, 2 and 4, while the
  // multiple keeps its stake.
  coupon.remove(...coupon.selectedEvents.slice(2));
  await choose(4);
  expect([...stakes.drafts.keys()]).toEqual(['multiple']);
});

it('leaves a stake alone that is typed while the largest one is being asked for', async () => {
  await choose(1, 2);
  // Asks for the largest stake and, if told to, types another before the reply comes. Returns the
  // stake that is left in the end.
  const largest = async (typed?: string) => {
    const [bet] = stakes.bets;
    if (!bet) throw new Error('no bet');
    const asked = stakes.onMaxButtonTap(bet);
    if (typed) stakes.updateBetInputValue(bet.slot, typed);
    orbel.answer('GET_MAX_BET', { details: { amount: 900 } });
    await asked;
    return stakes.draftOf(bet.slot).stake;
  };
  // The reply allows 900, but the balance holds 100.
  expect(await largest()).toBe('100.00');
  expect(await largest('5')).toBe('5');
  // The bet has gone out with the stake that stood there, and may come back with it.
  const asked = largest();
  // `largest()` is back at its first `await`, so the 5 is typed and sent before its result is
  // read. The late maximum must not replace the stake of a bet that has left.
  await placeMultiple('5');
  expect(await asked).toBe('5');
});

it('asks for the largest stake anew once the bet is another', async () => {
  await choose(1, 2);
  const [bet] = stakes.bets;
  if (!bet) throw new Error('no bet');
  void stakes.onMaxButtonTap(bet);
  await choose(3);
  // This 90 answers for the multiple of 1 and 2, which no longer exists. It is dropped, and the
  // stake waits for the reply about all three selections.
  orbel.answer('GET_MAX_BET', { details: { amount: 90 } });
  await soon();
  expect(stakes.draftOf(bet.slot).stake).toBe('');
  orbel.answer('GET_MAX_BET', { details: { amount: 30 } });
  await soon();
  expect(stakes.draftOf(bet.slot).stake).toBe('30.00');
  expect(orbel.asked('GET_MAX_BET')[1]?.params.events).toEqual([1, 2, 3]);
});

it('tells why there is no bet wherever the player is, unless the slip says it', async () => {
  await choose(1, 2);
  await placeMultiple();
  orbel.answer('CREATE_BETS', {}, 2100);
  await soon();
  expect(toast).toHaveBeenLastCalledWith(placing.problem, { type: 'error', isOutcome: true });
  toast.mockClear();
  // A reader that returns true says that the slip shows the message itself, so no toast is needed.
  // The function returned takes the reader off again.
  const leave = placing.addReader(() => true);
  await placeMultiple('5');
  orbel.answer('CREATE_BETS', {}, 2100);
  await soon();
  expect(placing.problem).not.toBe('');
  expect(toast).not.toHaveBeenCalled();
  leave();
});

it('calls no bet accepted that is still being reviewed, though its slip was lost with the browser', async () => {
  await choose(1);
  stakes.updateBetInputValue(stakes.bets[0]?.slot ?? '', '10');
  // The second argument sends the bet to be looked at, so being found in the history doesn't yet
  // mean that it was accepted.
  void placing.initiatePlaceBet(stakes.bets, true);
  await soon();
  // Empties the stored slip, so what the slip kept can't tell about the review.
  SentSlip.save([]);
  load({ FIND_LOST_BETS: { bets: [inHistory({ amount: 10, type: 1 }, 1)] } });
  await soon();
  expect(toast).toHaveBeenLastCalledWith('COUPON.BET_UNDER_REVIEW', expect.anything());
});

it('never stakes money in place of a free bet that has gone', async () => {
  const parameters = { ...account.parameters, isBonusAllowed: true };
  const bonus = (id: number, amount: number) => ({ id, amount, expiration_date: 1 });
  let details = [bonus(1, 5), bonus(2, 10)];
  Object.assign(account, { parameters });
  // A function, so that each request reads `details` as it is then. Later steps change the list
  // between two requests.
  load({ GET_BONUSES_FOR_BET_ITEM: () => ({ details }) });
  await choose(1);
  const [bet] = stakes.bets;
  if (!bet) throw new Error('no bet');
  stakes.updateBetInputValue(bet.slot, '20');
  const [, free] = stakes.bonusesFor(bet, 'freeBetSwitcher');
  stakes.onSingleSwitcherChange(bet.slot, 'freeBetSwitcher', true, free);
  // The free bet of 10 pays in place of the 20 typed before, so the total is 10.
  expect(stakes.bets[0]).toMatchObject({ isValid: true, calculation: { totalAmount: 10 } });
  // The free bet has been used in another tab.
  details = [bonus(1, 5)];
  orbel.reconnect();
  await soon();
  // The free bet is gone after the reconnection. Neither its 10 nor the 20 typed earlier may fall
  // to the player's own money, so the stake is emptied and the bet can't be placed.
  expect(stakes.bets[0]).toMatchObject({ isValid: false, bonus: null, draft: { stake: '' } });
  const isSaidIn = (['multipleTab', 'singleTab'] as const).map((tab) => {
    coupon.changeCouponTab(tab);
    return stakes.hasLostBonus;
  });
  // The loss is told only in the tab whose bet it concerns. The loop also leaves the tab of
  // singles open for what follows.
  expect(isSaidIn).toEqual([false, true]);

  // The free bet has been used on another device: the back-end refuses the bet, and would each time.
  const [last] = stakes.bonusesFor(bet, 'freeBetSwitcher');
  stakes.onSingleSwitcherChange(bet.slot, 'freeBetSwitcher', true, last);
  void placing.initiatePlaceBet(stakes.bets);
  await soon();
  // Emptied before the refusal arrives, so that asking for the bonuses again finds none.
  details = [];
  orbel.answer('CREATE_BETS', {}, 2046);
  await soon();
  expect([placing.problem, stakes.bets[0]?.bonus]).toEqual(['COUPON.BONUS_GONE', null]);

  // Sets the bonus balance and tells the providers, as the account would.
  const hold = (sportBonus: number) => {
    Object.assign(account, { parameters: { ...parameters, sportBonus } });
    account.notifyListeners();
  };
  hold(50);
  stakes.updateBetInputValue(bet.slot, '20');
  stakes.onSingleSwitcherChange(bet.slot, 'bonusBalanceSwitcher', true);
  expect(stakes.bets[0]).toMatchObject({ isValid: true });
  hold(0);
  // The same rule for the bonus balance: the main balance could pay the 20, but the player hadn't
  // chosen that. Typing the stake again is their consent, and makes the bet valid.
  expect(stakes.bets[0]).toMatchObject({ isValid: false, draft: { stake: '' } });
  stakes.updateBetInputValue(bet.slot, '20');
  expect(stakes.bets[0]).toMatchObject({ isValid: true });
});

it.each([true, false])('ends the editing of a placed bet with that bet alone: %s', async (isEdited) => {
  const editBet = { oldBetId: 9, oldBetAmount: 30, eventIds: [1] };
  await choose(1);
  if (isEdited) coupon.setEditBet(editBet);
  await placeMultiple();
  // Editing is set after the bet has left in both cases, so what counts is whether the bet was an
  // edit when it was sent. An ordinary bet that is accepted leaves editing begun later alone.
  coupon.setEditBet(editBet);
  orbel.answer('create_bets', placedBet(1));
  await soon();
  expect(coupon.editBet).toEqual(isEdited ? null : editBet);
});

it('leaves the others’ switches as they were once a bet is placed', async () => {
  const parameters = { ...account.parameters, isBonusAllowed: true, sportBonus: 50 };
  Object.assign(account, { parameters });
  load({ GET_BONUSES_FOR_BET_ITEM: { details: [{ id: 1, amount: 5, expiration_date: 1 }] } });
  await choose(1, 2, 3);
  coupon.changeCouponTab('singleTab');
  const [a = '', b = '', c = ''] = stakes.bets.map(({ slot }) => slot);
  for (const slot of [a, b, c]) stakes.updateBetInputValue(slot, '20');
  const free = stakes.bets[0] && stakes.bonusesFor(stakes.bets[0], 'freeBetSwitcher')[0];
  stakes.onSingleSwitcherChange(a, 'freeBetSwitcher', true, free);
  stakes.onSingleSwitcherChange(b, 'bonusBalanceSwitcher', true);
  stakes.onSingleSwitcherChange(c, 'freeBetSwitcher', true, free);
  // Only the first of three goes out, while the third counts on the same free bet.
  void placing.initiatePlaceBet(inSlots(a));
  await soon();
  orbel.answer('CREATE_BETS', placedBet(1));
  await soon();
  // The second bet used nothing that the first has spent, so its stake and switch stay.
  expect(stakes.draftOf(b)).toMatchObject({ stake: '20', switchers: new Set(['bonusBalanceSwitcher']) });
  // The third bet was to use the same free bet, which is gone.
  expect(stakes.draftOf(c)).toMatchObject({ stake: '', bonusId: null });
});

it('turns the bonus balance off with one tap, also where it had turned itself on', async () => {
  Object.assign(account, {
    parameters: { ...account.parameters, balance: 5, isBonusAllowed: true, sportBonus: 50 },
  });
  load();
  await choose(1);
  const slot = stakes.bets[0]?.slot ?? '';
  stakes.updateBetInputValue(slot, '20');
  const isOn = () => stakes.bets[0]?.on.has('bonusBalanceSwitcher');
  // The main balance of 5 can't pay 20 but the bonus balance of 50 can, so it turns itself on.
  expect(isOn()).toBe(true);
  stakes.onSingleSwitcherChange(slot, 'bonusBalanceSwitcher', false);
  // The reason it came on still holds, yet the player's tap has to win, or the switch could never
  // be turned off.
  expect(isOn()).toBe(false);
  stakes.onSingleSwitcherChange(slot, 'bonusBalanceSwitcher', true);
  expect(isOn()).toBe(true);
  stakes.onSingleSwitcherChange(slot, 'bonusBalanceSwitcher', false);
  expect(isOn()).toBe(false);
});

it('has the balance pay that the player has chosen, whatever else they have tried', async () => {
  const parameters = { ...account.parameters, balance: 5, isBonusAllowed: true, sportBonus: 50 };
  Object.assign(account, { parameters });
  load();
  await choose(1);
  const slot = stakes.bets[0]?.slot ?? '';
  // Types the stake anew before looking, since trying a free bet can change it.
  const isFromBonus = () => {
    stakes.updateBetInputValue(slot, '20');
    return stakes.bets[0]?.on.has('bonusBalanceSwitcher');
  };
  // Turns `type` on, then either turns it off again or, if `end` is another switch, turns that one
  // on. Both are ways of leaving a switch, and neither is a choice of balance.
  const attempt = (type: SwitcherTypeEnum, end = type) => {
    stakes.onSingleSwitcherChange(slot, type, true);
    stakes.onSingleSwitcherChange(slot, end, end !== type);
    return isFromBonus();
  };
  // The player has chosen no balance yet.
  expect([isFromBonus(), attempt('counterOfferSwitcher'), attempt('freeBetSwitcher')]).toEqual([
    true,
    true,
    true,
  ]);
  stakes.onSingleSwitcherChange(slot, 'targetBalanceSwitcher', true);
  // Now a balance has been chosen, so the bonus balance no longer turns itself on, though 5 is
  // still too little for 20.
  expect([attempt('freeBetSwitcher'), attempt('profitBoosterSwitcher', 'eachWaySwitcher')]).toEqual([
    false,
    false,
  ]);
  load();
  // The choice is stored, but a price has to be told anew after a reload.
  tellPrice(1);
  await soon();
  expect(isFromBonus()).toBe(false);
});

it('knows after a reload and another login which balance the player has chosen for which bet', async () => {
  const hasCovers = vi.spyOn(SlipEdition, 'isComplexTabEnabled', 'get').mockReturnValue(true);
  Object.assign(account, { parameters: { ...account.parameters, isBonusAllowed: true, sportBonus: 50 } });
  beginPlayer('7');
  load();
  await choose(1, 2, 3);
  coupon.changeCouponTab('complexTab');
  const slots = ['treble', 'trixie'];
  for (const slot of slots) stakes.onSingleSwitcherChange(slot, 'bonusBalanceSwitcher', true);
  stakes.updateBetInputValue('treble', '20');
  // Only the treble is sent. The trixie has the same switch but stays behind, which sets the two
  // apart after the logout.
  void placing.initiatePlaceBet(inSlots('treble'));
  await soon();
  // No bet in the history and a balance still at 100: the treble can't have been placed.
  const reload = () => load({ FIND_LOST_BETS: { bets: [] }, ...nowHas(100) });
  const chosen = () => slots.map((slot) => stakes.draftOf(slot).balance);
  reload();
  expect(chosen()).toEqual(Array(2).fill('bonusBalanceSwitcher'));
  // What is kept of a bet on its way outlasts a logout, and nothing else does.
  endPlayer();
  beginPlayer('7');
  reload();
  await vi.advanceTimersByTimeAsync(90_000);
  expect([placing.problem, stakes.draftOf('treble').stake]).toEqual(['COUPON.PLACING.NOT_PLACED', '20']);
  // The treble keeps its balance along with its stake of 20, while the trixie's choice went with
  // the logout.
  expect(chosen()).toEqual(['bonusBalanceSwitcher', undefined]);
  hasCovers.mockRestore();
});

it('takes no bet of another wallet for its own, after a reload', async () => {
  accountId.value = 'euro';
  await choose(1, 2);
  await placeMultiple();
  orbel.reconnect();
  accountId.value = 'dollar';
  await soon();
  const quick = new BetPlacement(orbel);
  // A quick bet from the new wallet, while the earlier bet is still unanswered. What it stores
  // must not displace what is known of that one.
  void quick.place([], 'DO_QUICK_BET');
  await soon();
  load({ FIND_LOST_BETS: { bets: [] } });
  await vi.advanceTimersByTimeAsync(90_000);
  // The empty history belongs to the other wallet and proves nothing about the first bet. Calling
  // it not placed would invite the player to pay twice.
  expect(placing.state).toBe('unknown');
  expect(coupon.selectedEvents).toHaveLength(2);
});

it.each([true, false])(
  'holds nobody to the editing of a bet that has left, and is placed: %s',
  async (isPlaced) => {
    await choose(1);
    coupon.setEditBet({ oldBetId: 9, oldBetAmount: 30, eventIds: [1] });
    await placeMultiple();
    // Editing ends when the bet leaves and not when it is answered, so a quick bet can be set up
    // meanwhile.
    expect(coupon.isEditing).toBe(false);
    const quickBet = { stake: 5, isMainBalanceOnly: true };
    coupon.setQuickBet(quickBet);
    if (isPlaced) orbel.answer('create_bets', placedBet(1));
    else orbel.answer('create_bets', {}, 2100);
    await soon();
    // If the bet is placed, the quick bet stays. If it is refused, the player is back at editing,
    // and the quick bet gives way to it.
    expect([coupon.isEditing, coupon.quickBet]).toEqual(isPlaced ? [false, quickBet] : [true, null]);
  },
);

it('shows a bet on its way as it has left, though its stake is no longer on the balance', async () => {
  const parameters = { ...account.parameters, balance: 100, isBonusAllowed: true, sportBonus: 200 };
  Object.assign(account, { parameters });
  load();
  await choose(1);
  await placeMultiple('100');
  // As when the back-end has already taken the stake off while its answer is still to come.
  Object.assign(account, { parameters: { ...parameters, balance: 0 } });
  account.notifyListeners();
  // 100 × 2 = 200, worked out with the main balance the bet left with and not with the 0 that is
  // there now.
  expect(stakes.bets[0]?.calculation.potentialWin).toBe(200);
  const { orbel: before, stakes: old } = { orbel, stakes };
  load();
  tellPrice(1);
  await soon();
  expect(stakes.bets[0]?.calculation.potentialWin).toBe(200);
  // The open request belongs to the first connection, so the objects from before the reload come
  // back to receive its answer.
  [orbel, stakes] = [before, old];
  orbel.answer('CREATE_BETS', {}, 2100);
  await soon();
  // Now the bonus balance would pay the bet.
  expect(stakes.bets[0]?.calculation.potentialWin).toBe(100);
});

it('leaves nothing of a refused bet to another wallet, where its stake is another sum', async () => {
  const alert = vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
  // An earlier test put a spy on the same method and left it there, so its calls would count here.
  alert.mockClear();
  PartnerConfig.setFromMap({ is_vidazazi_on_prematch: true, is_vidazazi_on_live: true });
  accountId.value = 'yen';
  await choose(1);
  coupon.setEditBet({ oldBetId: 9, oldBetAmount: 30, eventIds: [1] });
  await placeMultiple('90');
  // The wallet changes before the answer to the bet is here.
  accountId.value = 'euro';
  walletChanges.value++;
  // In its own wallet this code brings up the question about a stake above the limits. Here that
  // would offer the 90 in another currency.
  orbel.answer('CREATE_BETS', {}, 2200);
  await soon();
  expect(alert).not.toHaveBeenCalled();
  // A refused edit is otherwise taken up again, but the bet being edited belongs to the wallet
  // that was left.
  expect(coupon.editBet).toBeNull();
  // The player still has to hear how the bet ended.
  expect(toast).toHaveBeenCalled();
});

it('has one bet take the place of an edited one, also where the slip has all kinds in one tab', async () => {
  const hasCovers = vi.spyOn(SlipEdition, 'isComplexTabEnabled', 'get').mockReturnValue(true);
  // Without the bet types set in `beforeEach`, the slip has all kinds of bets in one tab: more
  // than the three singles.
  CMSConfig.setFromMap({});
  await choose(1, 2, 3);
  expect(stakes.bets.length).toBeGreaterThan(3);
  coupon.setEditBet({ oldBetId: 9, oldBetAmount: 30, eventIds: [1, 2] });
  // An edit replaces one bet by one, even though the slip holds three selections and the old bet
  // had two.
  expect(stakes.bets).toHaveLength(1);
  coupon.setEditBet(null);
  expect(stakes.bets.length).toBeGreaterThan(3);
  hasCovers.mockRestore();
});

it.each([
  ['EUR', '1000'],
  ['JPY', ''],
])('lets a stake that a guest has typed in %s become none in EUR but its own', async (currency, left) => {
  const { parameters } = account;
  const become = (next: object) => {
    Object.assign(account, { parameters: next });
    account.notifyListeners();
  };
  SessionUserData.currency = currency;
  become(GUEST);
  await choose(1, 2);
  stakes.updateBetInputValue('multiple', '1000');
  // Logged in, but the account isn't known yet. The stake has to wait through this step, as its
  // currency can't be compared so far.
  become({ ...GUEST, isLoggedIn: true });
  // Set before the account becomes known, since that is when the typed currency is held against
  // it. 1000 typed in EUR stays, while 1000 typed in JPY would be a far larger sum and is dropped.
  SessionUserData.currency = 'EUR';
  become(parameters);
  expect(stakes.draftOf('multiple').stake).toBe(left);
});
