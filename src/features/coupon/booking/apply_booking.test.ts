// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react';
import { createElement } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { BetTypeEnum } from '@/bets/bet_types';
import { CMSConfig } from '@/core/config/cms_config';
import { Config } from '@/core/config/config';
import { PartnerConfig } from '@/core/config/partner_config';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { endPlayer } from '@/core/player';
import { SessionUserData } from '@/core/session/session_user_data';
import { TabStore } from '@/core/storage/tab_store';
import { MainNavigator } from '@/navigation/main_navigator';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { EMPTY_DRAFT } from '../domain/bet_draft';
import type { BetItemModel } from '../domain/bet_item';
import { GUEST } from '../domain/betting_parameters';
import { CouponProvider } from '../shared/coupon_provider';
import { SelectionLine } from '../shared/selection_line';
import { SLIP_KEY } from '../shared/slip_front';
import type { BettingAccount } from '../stakes/betting_account';
import { StakesProvider } from '../stakes/stakes_provider';
import { keepBookingEvents, replaceBookingEvents } from './apply_booking';
import { BookingConfirmationDialog } from './booking_confirmation_dialog';
import { BookingProvider } from './booking_provider';
import { bookBets } from './booking_requests';
import { type BookingEvent, readBooking, readBookingEvents } from './booking_response';
import { openLinkedBooking } from './open_booking';

/**
 * `beforeEach` renews `orbel`, but only `start` sets the other two. A test that skips `start` must
 * not use `coupon`, `stakes` or `booked`, which would work on the providers of an earlier test.
 */
let orbel: ScriptedOrbel;
let coupon: CouponProvider;
let stakes: StakesProvider;

/**
 * A real notifier with nothing but `parameters` on it stands for the account. All tests share this
 * one object, so a test that changes the parameters has to put them back.
 */
const account = Object.assign(new ChangeNotifier(), {
  parameters: { ...GUEST, isLoggedIn: true, isAccountKnown: true, balance: 100 },
}) as unknown as BettingAccount;

beforeEach(() => {
  // Comes before the providers are built, so that their waits, such as the 8 seconds booked stakes
  // have to find their bets, run on the clock the tests move by hand.
  vi.useFakeTimers();
  orbel = new ScriptedOrbel();
  locator.register(CouponProvider, () => new CouponProvider(new SelectionLine(orbel)), 'player');
  // Asks the locator for the coupon in place of building one, so stakes and taps work on the same
  // slip.
  const build = () => new StakesProvider(orbel, locator.get(CouponProvider), account);
  locator.register(StakesProvider, build, 'player');
});
afterEach(() => {
  endPlayer();
  // The slip kept under this key and both configs below live outside the providers, and would
  // carry over into the next test.
  TabStore.delete(SLIP_KEY);
  Config.updateConfig({});
  PartnerConfig.setFromMap({});
  vi.useRealTimers();
});

/**
 * Without types the complex tab is on and no type is listed; with types it is off, and those types
 * are what the slip can offer. The config goes in before the providers are fetched, so that they
 * start out with it.
 */
function start(...types: number[]): void {
  CMSConfig.setFromMap({ sportsbook: { availableBetTypes: types.map((value) => ({ value })) } });
  const coupon_tabs = { complex_tab: { enabled: !types.length } };
  Config.updateConfig({ betting_options: { coupon_tabs } });
  [coupon, stakes] = [locator.get(CouponProvider), locator.get(StakesProvider)];
}

/** What the back-end tells of the bets that were booked. */
function booked(bets = stakes.bets) {
  // The request that books the bets is read back as if it were the answer, so stakes, types and
  // sizes make the whole round trip. Each selection gets a market id on the way.
  const sent = bookBets(bets).params.bets as { Selections: object[] }[];
  const found = sent.map(({ Selections, ...bet }) => {
    return { ...bet, Selections: Selections.map((own) => ({ ...own, MarketId: 1 })) };
  });
  const booking = readBooking({ details: { match_ids: [1], bets: found } });
  if (!booking) throw new Error();
  // The events are built from the ids alone and have just the fields of a tap. A test that shows
  // them in the dialog must add a `selectionName`.
  const events = booking.eventIds.map(tapOf);
  return { booking, events: events as unknown as BookingEvent[] };
}

/** An outcome that goes into one bet builder with outcome 1. */
const SECOND_LEG = 11;
/**
 * Outcomes 1 and 11 share game 1. Any other outcome has a game with its own number, so it can be
 * combined freely.
 */
const gameOf = (id: number) => (id === SECOND_LEG ? 1 : id);
const tapOf = (id: number) => ({ eventId: id, gameId: gameOf(id), marketId: id, price: 2, base: null });

async function choose(...ids: number[]): Promise<void> {
  // A tap on an outcome that is already on the slip takes it off again, which one test below
  // relies on.
  for (const id of ids) coupon.onOddTap(tapOf(id));
  await feed(...ids);
}

/**
 * Answers the subscription of each outcome with a price of 2, then moves the clock so that the
 * providers take the data in. Only outcomes in game 1 are open to a bet builder.
 */
async function feed(...ids: number[]): Promise<void> {
  for (const id of ids) {
    const event = { [id]: { name: `W${id}`, price: 2, type_id: id } };
    const market = { [id]: { express_id: id, available_for_betbuilder: gameOf(id) === 1, event } };
    orbel.feed(String(id), { sport: { 1: { id: 1, game: { [gameOf(id)]: { market } } } } });
  }
  await vi.advanceTimersByTimeAsync(200);
}

it('brings back the stakes of every kind of bet', async () => {
  start();
  await choose(1, 2, 3);
  stakes.updateBetInputValue('treble', '10');
  stakes.updateBetInputValue('trixie', '5');
  stakes.updateBetInputValue('multipleDouble', '2');
  const staked = stakes.bets.filter(({ draft }) => draft.stake);
  // A booking holds the amount for all lines of a bet. A trixie has three doubles and a treble, so
  // a stake of 5 is booked as 20, and has to come back as 20 / 4 = 5.00.
  const loaded = booked(staked);
  expect(loaded.booking.bets.find(({ amount }) => amount === 20)?.betType).toBe(BetTypeEnum.trixie);
  replaceBookingEvents(loaded);
  await feed(1, 2, 3);
  expect(
    stakes.bets.filter(({ draft }) => draft.stake).map(({ slot, draft }) => [slot, draft.stake]),
  ).toEqual(staked.map(({ slot, draft }) => [slot, `${draft.stake}.00`]));
});

it('brings back the stake of a system with a bet builder in it, which is one outcome', async () => {
  PartnerConfig.setFromMap({ bet_builder_ih_enabled: true });
  start(1, 2, 3);
  const ids = [1, SECOND_LEG, 2, 3, 4];
  await choose(...ids);
  coupon.changeCouponTab('systemTab');
  stakes.updateBetInputValue('system', '5');
  // Outcomes 1 and 11 count as one, which leaves four: six doubles at 5 make 30. Counted as five
  // outcomes, there would be ten doubles and a total of 50.
  expect(stakes.bets[0]?.calculation.totalAmount).toBe(30);
  replaceBookingEvents(booked());
  await feed(...ids);
  expect(stakes.bets[0]?.draft.stake).toBe('5.00');
});

it.each(['5', ''])('brings back the size of a system with a stake of “%s”', async (stake) => {
  start(1, 2, 3);
  await choose(1, 2, 3, 4);
  coupon.changeCouponTab('systemTab');
  // Threes out of four outcomes are four lines, so 5 is booked as 20. The slip starts with
  // doubles, which are six lines: were the stake put in before the size, 20 / 6 would give 3.33.
  stakes.updateSystemDimension(3);
  stakes.updateBetInputValue('system', stake);
  replaceBookingEvents(booked());
  await feed(1, 2, 3, 4);
  // An empty stake stays empty, yet the size must still come back.
  expect(stakes.bets).toMatchObject([{ maxFold: 3, draft: { stake: stake && '5.00' } }]);
});

it('marks that a booked bet builder has other odds now than the player has read', async () => {
  PartnerConfig.setFromMap({ bet_builder_ih_enabled: true });
  start(1);
  const booked = { isBetBuilderEvent: true, betBuilderPrice: 4.46, selectionName: 'W1' };
  const events = [1, SECOND_LEG].map((id) => ({ ...tapOf(id), ...booked }) as unknown as BookingEvent);
  // Has no bets, so no stakes are waited for and only the odds matter. Two legs in one game are
  // needed for the read odds to be kept with the selections.
  keepBookingEvents({ booking: { bets: [], matchIds: [1], marketIds: [1], eventIds: [1] }, events });
  await feed(1, SECOND_LEG);
  // Answers the open question for the combined odds, and tells for each bet whether the player has
  // to agree. The answer needs such a question, so `reconnect` comes before the second call.
  const has = async (TotalOdd: number) => {
    orbel.answer('get_bet_builder_odds', { details: { TotalOdd } });
    await vi.advanceTimersByTimeAsync(0);
    return stakes.bets.map(({ needsConsent }) => needsConsent);
  };
  expect(await has(4.46)).toEqual([false]);
  orbel.reconnect();
  // The player has read 4.46, so 2.59 needs their consent, while the same 4.46 above did not.
  expect(await has(2.59)).toEqual([true]);
});

it('books only money of the player’s own, as it was typed', async () => {
  start(1);
  await choose(1);
  stakes.updateBetInputValue(stakes.bets[0]?.slot ?? '', '10');
  const amountOf = (fields: Partial<BetItemModel>) =>
    bookBets(stakes.bets.map((bet) => ({ ...bet, ...fields }))).params.bets;
  const [{ odds, calculation } = {}] = stakes.bets;
  if (!odds || !calculation) throw new Error();
  // An each-way bet pays the stake twice, 20 in total for a typed 10. The booking must hold the
  // 10.
  const places = { odds: { ...odds, isEachWay: true }, calculation: { ...calculation, totalAmount: 20 } };
  expect(amountOf(places)).toMatchObject([{ Amount: 10 }]);
  // With the bonus money switch on, the bet is still booked, but with an amount of 0.
  const draft = { ...EMPTY_DRAFT, switchers: new Set(['bonusMoneySwitcher'] as const) };
  expect(amountOf({ draft })).toMatchObject([{ Amount: 0 }]);
});

it('leaves a stake alone that is typed after the booking was added', async () => {
  start(1, 2);
  await choose(1, 2);
  stakes.updateBetInputValue('multiple', '80');
  const loaded = booked();
  // The slip now holds outcome 3 alone. Adding the booking makes it three outcomes, so the booked
  // bet on 1 and 2 finds no match yet and keeps waiting.
  coupon.clearCouponSelections();
  await choose(3);
  keepBookingEvents(loaded);
  await feed(1, 2);
  stakes.updateBetInputValue('multiple', '5');
  // The second tap takes outcome 3 off. Outcomes 1 and 2 are left and the booked bet matches, but
  // the slot now has 5 where it was empty when the wait began, so the booked 80 is dropped.
  await choose(3);
  expect(coupon.selectedEvents).toHaveLength(2);
  expect(stakes.draftOf('multiple').stake).toBe('5');
});

it.each([
  ['EUR', '10.00'],
  ['JPY', ''],
])('puts in no stake that the player has seen in %s, and would pay in EUR', async (currency, stake) => {
  start(1);
  await choose(1);
  stakes.updateBetInputValue(stakes.bets[0]?.slot ?? '', '10');
  const loaded = booked();
  const { parameters } = account;
  // Logged in, but with the account not yet known: no stake may go in at this point. The currency
  // set next is the one in which the player sees the booking.
  Object.assign(account, { parameters: { ...GUEST, isLoggedIn: true } });
  SessionUserData.currency = currency;
  replaceBookingEvents(loaded);
  await feed(1);
  expect(stakes.bets[0]?.draft.stake).toBe('');
  SessionUserData.currency = 'EUR';
  Object.assign(account, { parameters });
  // The account arrives and pays in EUR. The listeners run again: a stake seen in EUR goes in, one
  // seen in JPY is given up.
  account.notifyListeners();
  expect(stakes.bets[0]?.draft.stake).toBe(stake);
});

// A price of -1 stands for the starting price. With both prices on offer the fixed one wins,
// unless the booking itself holds -1.
it.each([
  ['at the starting price alone', { sp_enabled: 1, price: 0 }, {}, 'startingPrice'],
  ['at both prices', { sp_enabled: 1, price: 3 }, {}, 'regular'],
  ['at both prices, booked at the starting one', { sp_enabled: 1, price: 3 }, { price: -1 }, 'startingPrice'],
  ['that is whoever will be favourite', { type: 'Favourite', price: 0 }, {}, 'favourite'],
])('brings back a runner %s', (_, runner, more, eventTypeEnum) => {
  const bets = [{ bet_type: 1, selections: [{ selection_id: 5, market_id: 1, sport_id: 31, ...more }] }];
  const booking = readBooking({ details: { match_ids: [1], bets } });
  const market = { 1: { id: 1, event: { 5: { id: 5, name: 'Ashen', ...runner } } } };
  const events = booking && readBookingEvents(booking, { game: { 1: { id: 1, market } } });
  expect(events).toMatchObject([{ eventTypeEnum, price: eventTypeEnum === 'regular' ? 3 : -1 }]);
});

// A changed base makes it another bet, so the outcome leaves the slip. A price of 0 or 1 only
// means closed: the outcome is added all the same and takes the price of 1.9 once the line has it.
it.each([
  ['stays', { price: 2, base: 2.5 }, { price: 2, base: 2.5 }, [{ price: 2 }]],
  ['has become “Over 3.5” since', { price: 2, base: 2.5 }, { price: 2, base: 3.5 }, []],
  ['was closed by a price of 0', { price: 0 }, { price: 1.9 }, [{ price: 1.9 }]],
  ['was closed by a price of 1', { price: 1 }, { price: 1.9 }, [{ price: 1.9 }]],
])('puts on the slip what the player has read, where that %s', async (_, read, now, onSlip) => {
  start(1);
  const bets = [{ bet_type: 1, selections: [{ selection_id: 5, market_id: 1 }] }];
  const booking = readBooking({ details: { match_ids: [1], bets } });
  if (!booking) throw new Error();
  const gameWith = (fields: object) => ({
    1: { id: 1, market: { 1: { id: 1, event: { 5: { id: 5, name: 'Over', ...fields } } } } },
  });
  // The dialog reads the line first and the slip subscribes later, so both states are given apart:
  // `read` here, `now` in the feed below.
  replaceBookingEvents({ booking, events: readBookingEvents(booking, { game: gameWith(read) }) });
  orbel.feed('5', { sport: { 1: { id: 1, game: gameWith(now) } } });
  await vi.advanceTimersByTimeAsync(200);
  expect(coupon.selectedEvents).toMatchObject(onSlip);
});

it('finds a booking also where the line is lost meanwhile: a link has no second try', async () => {
  const booking = new BookingProvider(orbel);
  const found = booking.getBookBetById('7');
  // The connection drops while the first question is open. The answer below must still reach the
  // same promise.
  orbel.reconnect();
  await vi.advanceTimersByTimeAsync(0);
  const bets = [{ bet_type: 1, amount: 5, selections: [{ selection_id: 1, market_id: 1 }] }];
  orbel.answer('get_booking_by_id_v2', { details: { match_ids: [1], bets } });
  // Lets the first answer be handled, since the events are only asked for after it.
  await vi.advanceTimersByTimeAsync(0);
  orbel.answer('GET_BOOKING_BY_ID_V2_events', {});
  expect((await found)?.booking.bets).toMatchObject([{ amount: 5 }]);
});

it('shows no slip for a link without a booking: the player’s own would pass for it', async () => {
  start(1);
  await choose(1);
  locator.register(BookingProvider, () => new BookingProvider(orbel), 'player');
  // Resolves at once, so that an alert cannot hold up `opening`.
  vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
  const show = vi.spyOn(MainNavigator, 'showSheet').mockResolvedValue(undefined);
  orbel.inSession = false;
  const opening = openLinkedBooking('7', orbel);
  // The link is followed once there is a connection, however long that takes.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(orbel.asked('get_booking_by_id_v2')).toEqual([]);
  orbel.inSession = true;
  orbel.reconnect();
  await vi.advanceTimersByTimeAsync(0);
  // The answer is a code without details, so no booking is found. Outcome 1 is still on the slip,
  // and a sheet opened now would show that.
  orbel.answer('get_booking_by_id_v2', {}, 2016);
  await opening;
  expect(show).not.toHaveBeenCalled();
});

it('opens the booking of a link over nothing that the player has gone on to', async () => {
  locator.register(BookingProvider, () => new BookingProvider(orbel), 'player');
  const show = vi.spyOn(MainNavigator, 'showDialog').mockResolvedValue(undefined);
  void openLinkedBooking('7', orbel);
  // The player moves to another part of the app before the booking has come, so the dialog must
  // stay away when it does.
  NavigationValueNotifier.appIndex.value = 'live';
  const bets = [{ bet_type: 1, selections: [{ selection_id: 1, market_id: 1 }] }];
  orbel.answer('get_booking_by_id_v2', { details: { match_ids: [1], bets } });
  await vi.advanceTimersByTimeAsync(0);
  orbel.answer('GET_BOOKING_BY_ID_V2_events', {});
  await vi.advanceTimersByTimeAsync(0);
  expect(show).not.toHaveBeenCalled();
});

it('takes the place of no bet that is on its way: refused, it would stand beside the booked ones', async () => {
  start(1, 2);
  await choose(1);
  const { booking, events } = booked();
  // The dialog takes only a `null` name for a suspended outcome, and the events of `booked` have
  // none at all.
  const loaded = { booking, events: events.map((event) => ({ ...event, selectionName: 'W1' })) };
  coupon.clearCouponSelections();
  await choose(2);
  // A lock names an outcome by its id and its kind. While it stands, the button must neither
  // change the slip nor close the dialog, so the same button can be clicked again after the
  // unlock.
  coupon.lock(['2:regular']);
  render(createElement(BookingConfirmationDialog, { id: '7', ...loaded }));
  const replace = async () => {
    await vi.advanceTimersByTimeAsync(1_000);
    fireEvent.click(screen.getByText('BOOKING.DIALOG.REPLACE'));
    await vi.advanceTimersByTimeAsync(1_000);
  };
  const onSlip = () => coupon.selectedEvents.map(({ eventId }) => eventId);
  await replace();
  expect(onSlip()).toEqual([2]);
  coupon.lock([]);
  await replace();
  expect(onSlip()).toEqual([1]);
});
