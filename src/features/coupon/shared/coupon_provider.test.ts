// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import type { JsonMap } from '@/core/json';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { walletChanges } from '@/core/player';
import type { EventTypeEnum } from '@/line/tables/event_type';
import { MainNavigator } from '@/navigation/main_navigator';
import { createQueryEngine } from '../../../../sandbox/line/query';
import { createWorld } from '../../../../sandbox/line/world';
import { selectionKey } from '../domain/bet_event_details';
import { CouponProvider } from './coupon_provider';
import { SelectionLine } from './selection_line';

let orbel: ScriptedOrbel;
let line: SelectionLine;
let coupon: CouponProvider;
const toast = vi.spyOn(MainNavigator, 'showToast').mockImplementation(() => {});

// The fake clock comes first, so that timers started by the line and the coupon run on it. The
// storage is emptied before the coupon is built, as it would bring back the slip of the test
// before.
beforeEach(() => {
  vi.useFakeTimers();
  toast.mockClear();
  sessionStorage.clear();
  // Single and multiple: with both on offer, the slip can change its tab when a second selection
  // comes.
  CMSConfig.setFromMap({ sportsbook: { availableBetTypes: [{ value: 1 }, { value: 2 }] } });
  orbel = new ScriptedOrbel();
  line = new SelectionLine(orbel);
  coupon = new CouponProvider(line);
});
afterEach(() => {
  // The coupon goes before the line on which it holds its selections.
  coupon.dispose();
  line.dispose();
  vi.useRealTimers();
});

/**
 * Game and selection share one id, and the market has ten times that number, as in `branch`.
 * `details` comes last and can replace any of these values.
 */
const tap = (id: number, kind: EventTypeEnum = 'regular', details = {}) =>
  coupon.onOddTap({
    eventId: id,
    gameId: id,
    marketId: id * 10,
    price: 1.5,
    eventTypeEnum: kind,
    ...details,
  });

/** The branch of the line that selection `id` stands on. */
const branch = (id: number, event: JsonMap | null, game: JsonMap = {}): JsonMap => {
  // A null `event` is how the line says that the selection has been removed.
  const market = { [id * 10]: { event: { [id]: event } } };
  return { sport: { 1: { game: { [id]: { ...game, market } } } } };
};
/**
 * A full answer to the question about selection `id`. The 100 ms let pending timers run before the
 * test looks at the slip.
 */
const feed = (id: number, price: number, game?: JsonMap) => {
  orbel.feed(String(id), branch(id, { name: 'W1', price }, game));
  vi.advanceTimersByTime(100);
};
/**
 * A change to what was fed before. It holds just the fields that are new, and the rest has to stay
 * as it was.
 */
const push = (id: number, changes: JsonMap) => {
  orbel.push(String(id), changes);
  vi.advanceTimersByTime(100);
};

it('puts a price on the slip, follows it, and takes it off again', () => {
  tap(1);
  expect(coupon.determineEventStatus(1, 'regular')).toBe('loading');
  tap(1);
  feed(1, 1.5, { is_blocked: 1 });
  expect(coupon.determineEventStatus(1, 'regular')).toBe('selected');
  expect(coupon.determineEventStatus(1, 'startingPrice')).toBe('unselected');

  push(1, branch(1, { price: 1.7 }));
  // The update has only a price: that the game is blocked was said before, and still holds.
  expect(coupon.selectedEvents).toMatchObject([{ price: 1.5, newPrice: 1.7, broken: true }]);
  // Reaches the game and leaves out the market, so the price of 1.7 has to survive it.
  push(1, { sport: { 1: { game: { 1: { is_blocked: 0 } } } } });
  expect(coupon.selectedEvents).toMatchObject([{ newPrice: 1.7, broken: false }]);
  // The selection is gone from the line but not from the slip: it keeps its name and is shown as
  // broken.
  push(1, branch(1, null));
  expect(coupon.selectedEvents).toMatchObject([{ title: 'W1', broken: true }]);

  // Taken off by the player, so it isn't counted as lost, and the line is no longer held for it.
  tap(1);
  expect([coupon.selectedEvents, orbel.held.size, coupon.lostCount]).toEqual([[], 0, 0]);
});

// 350 ms after the first tap, the second is dropped. The third comes 650 ms after that one, and so
// takes the selection off.
it('takes two quick taps on a price for one', () => {
  tap(1, 'regular', { at: 1_000 });
  feed(1, 2);
  tap(1, 'regular', { at: 1_350 });
  expect(coupon.selectedEvents).toHaveLength(1);
  tap(1, 'regular', { at: 2_000 });
  expect(coupon.selectedEvents).toHaveLength(0);
});

it('tells one outcome taken as two kinds apart', () => {
  // The two kinds stay apart also where the game takes bet builders.
  tap(1, 'regular', { isBetBuilderEvent: true });
  feed(1, 1.5);
  tap(1, 'startingPrice', { isBetBuilderEvent: true });
  // The line is asked once for both kinds.
  expect([coupon.selectedEvents.length, orbel.asked('1').length]).toEqual([2, 1]);
  // Takes off just the starting price. The regular selection still needs the line, so one hold
  // remains.
  tap(1, 'startingPrice');
  expect(coupon.selectedEvents).toMatchObject([{ eventTypeEnum: 'regular', isLoading: false }]);
  expect(orbel.held.size).toBe(1);
  // Tapped as a leg of a bet builder, it is still the same price to the player: the tap takes it off.
  tap(1, 'regular', { isBetBuilderEvent: true });
  expect(coupon.selectedEvents).toEqual([]);
});

// The legs come without a market, so at first nothing tells whether two of them clash. The line
// then puts 1 and 3 into market 10 and 2 into market 20, and 3 has to go, as 1 was there before
// it.
it('keeps outcomes of different markets that are named alike, and only one of a market', () => {
  const leg = { gameId: 9, marketId: null, title: 'Over', price: 2, isBetBuilderEvent: true };
  const show = (id: number, marketId: number) => {
    const market = { [marketId]: { id: marketId, event: { [id]: { name: 'Over', price: 2 } } } };
    orbel.feed(String(id), { sport: { 1: { game: { 9: { market } } } } });
    vi.advanceTimersByTime(100);
  };
  coupon.addSelections([1, 2, 3].map((eventId) => ({ ...leg, eventId })));
  expect(coupon.selectedEvents).toHaveLength(3);
  show(1, 10);
  show(2, 20);
  show(3, 10);
  expect(coupon.selectedEvents.map(({ eventId }) => eventId)).toEqual([1, 2]);
  // Here the market is known from the start and already taken by 2, so the leg doesn't get onto
  // the slip, and no hold is left behind for it.
  coupon.addSelections([{ ...leg, eventId: 4, marketId: 20 }]);
  expect([coupon.selectedEvents.length, orbel.held.size]).toEqual([2, 2]);
});

it('knows all of a sample at once, which isn’t on the line', () => {
  tap(1, 'fake', { title: 'Lions', marketName: 'Winner' });
  const [sample] = coupon.selectedEvents;
  expect(sample).toMatchObject({ title: 'Lions', price: 1.5, isLoading: false, isGone: false });
  // A sample has to bring its own name and price, as the line isn't asked for it.
  expect(orbel.sent).toEqual([]);
});

it('asks for everything again after a reconnect, and shows the old data meanwhile', () => {
  tap(1);
  feed(1, 1.5);
  const before = coupon.selectedEvents;
  orbel.reconnect();
  expect(orbel.asked('1')).toHaveLength(2);
  // The very same array and not an equal one: a reconnect alone changes nothing for those who show
  // the slip.
  expect(coupon.selectedEvents).toBe(before);
  // A passing refusal doesn't lose what was known of the selection.
  orbel.answer('1', {}, 3);
  // The selection has to outlast both the refusal and the wait until the line answers again.
  vi.advanceTimersByTime(5_000);
  feed(1, 1.9);
  expect(coupon.selectedEvents).toMatchObject([{ price: 1.5, newPrice: 1.9, broken: false }]);
  // An answer without an error and without data: the match is over.
  orbel.reconnect();
  orbel.answer('1', { data: {} });
  expect(coupon.selectedEvents).toMatchObject([{ broken: true }]);
});

// An old `is_blocked` mustn't outlive the match. `isBlocked` decides whether the row speaks of a
// suspended bet or of one that is over, and an empty answer after the reconnect means the latter.
it('knows that a match is over, though its pause was the last that was heard of it', () => {
  tap(1);
  feed(1, 1.5, { is_blocked: 1 });
  expect(coupon.selectedEvents).toMatchObject([{ broken: true, isBlocked: true }]);
  orbel.reconnect();
  orbel.answer('1', { data: {} });
  expect(coupon.selectedEvents).toMatchObject([{ broken: true, isBlocked: false }]);
});

it('says why a selection can not be added', () => {
  tap(1);
  // Refused before anything was known of the selection, so it goes at once and with a message. A
  // refusal after a first answer leaves it on the slip.
  orbel.answer('1', {}, 3);
  expect(coupon.determineEventStatus(1, 'regular')).toBe('unselected');
  expect(toast).toHaveBeenLastCalledWith('COUPON.ERRORS.BET_SELECTION_ERROR', { type: 'error' });
  // Selection 1 was dropped above, so these are 101 new ones. The first 100 stay, and the last
  // brings up the message about the limit.
  for (let id = 1; id <= 101; id++) tap(id);
  expect(coupon.selectedEvents).toHaveLength(100);
  expect(toast).toHaveBeenLastCalledWith('COUPON.ERRORS.MAX_SELECTIONS_COUNT_REACHED', { gravity: 'center' });
});

it.each([false, true])(
  'takes a selection off whose match has changed its sides, during a reload: %s',
  (isReloaded) => {
    tap(1);
    feed(1, 1.5, { team1_name: 'Lions', team2_name: 'Bears' });
    const turned = { team1_name: 'Bears', team2_name: 'Lions' };
    if (isReloaded) {
      // A new coupon on the same line stands for a reload. It has the teams from the storage and
      // can compare them with the first answer.
      coupon.dispose();
      coupon = new CouponProvider(line);
      feed(1, 1.5, turned);
    } else push(1, { sport: { 1: { game: { 1: turned } } } });
    // It would be a bet on the other one.
    expect(coupon.selectedEvents).toEqual([]);
    // The line calls the outcome “W1”, but the message names the team that was backed, which is
    // what the player recognises.
    expect(toast).toHaveBeenLastCalledWith('COUPON.ERRORS.BET_SELECTION_ERROR', {
      type: 'warning',
      title: 'Lions',
    });
  },
);

it('takes a selection off whose line has moved, also during a reload: it would be another bet', () => {
  const over = (base: number | string) => {
    orbel.feed('1', branch(1, { name: 'Over', price: 1.9, base }));
    vi.advanceTimersByTime(100);
  };
  // Tapped without a base, so the 2.5 of the first answer becomes the one to measure by, and it
  // has to survive the reloads that follow.
  tap(1);
  over(2.5);
  coupon.dispose();
  coupon = new CouponProvider(line);
  // Spelled differently but the same number, so the selection stays.
  over('2.50');
  expect(coupon.selectedEvents).toHaveLength(1);
  coupon.dispose();
  coupon = new CouponProvider(line);
  over(3.5);
  expect(coupon.selectedEvents).toEqual([]);
  // A new tap starts afresh: the base of the selection that has gone isn't held against it, and
  // 3.5 is taken as its own.
  tap(1);
  over(3.5);
  expect(coupon.selectedEvents).toMatchObject([{ title: 'Over(3.5)' }]);
  push(1, branch(1, { base: 4.5 }));
  expect(coupon.selectedEvents).toEqual([]);
  // There may be others on the slip: the player reads which one has gone.
  expect(toast.mock.lastCall?.[1]).toEqual({ type: 'warning', title: 'Over (3.5)' });
  // A placed bet is opened to be edited.
  coupon.addSelections([{ eventId: 1, gameId: 1, marketId: 1, price: 1.9, base: '2.5' }]);
  // The bet was placed at 2.5 and the line now stands at 3.5. With its one selection gone there is
  // nothing left to edit, so the editing ends too.
  coupon.setEditBet({ oldBetId: 1, oldBetAmount: 5, eventIds: [1] });
  over(3.5);
  expect([coupon.selectedEvents, coupon.editBet]).toEqual([[], null]);
});

it.each([
  ['before', true],
  ['after', false],
])(
  'takes no “Over 2.5” whose line has moved, also where a multiple has it, %s the line has answered',
  (_, isEarly) => {
    const gone = vi.fn();
    // Stands for the multiple: a second holder of the same selection, which names no base of its
    // own.
    const release = line.hold({ eventId: 1, gameId: 1, marketId: 10 }, {}, gone);
    const over = branch(1, { name: 'Over', price: 1.9, base: 3.5 });
    const steps = [() => tap(1, 'regular', { base: '2.5' }), () => orbel.feed('1', over)];
    // The same two steps in either order. When the line answers first, the coupon has to check its
    // tap against data that is already there, and not just against the next update.
    for (const step of isEarly ? steps : steps.reverse()) {
      step();
      vi.advanceTimersByTime(100);
    }
    expect(coupon.selectedEvents).toEqual([]);
    tap(1, 'regular', { base: '3.5' });
    vi.advanceTimersByTime(100);
    expect([coupon.selectedEvents.length, gone.mock.calls.length]).toEqual([1, 0]);
    // The coupon was tapped at 3.5 and the other holder has read 3.5, so a move to 4.5 takes the
    // selection from both.
    push(1, branch(1, { base: 4.5 }));
    expect([coupon.selectedEvents.length, gone.mock.calls.length]).toEqual([0, 1]);
    release();
  },
);

it('measures a line only by what the present session says, not by an earlier one or by what another holder has read', () => {
  const gone = vi.fn();
  const over = (base: number) => {
    orbel.feed('1', branch(1, { name: 'Over', price: 1.9, base }));
    vi.advanceTimersByTime(100);
  };
  tap(1, 'regular', { base: '2.5' });
  const release = line.hold({ eventId: 1, gameId: 1, marketId: 10 }, {}, gone);
  // The coupon wanted 2.5 and loses its selection. The other holder named no base and takes 3.5 as
  // its own, so it isn't told that anything has gone.
  over(3.5);
  expect([coupon.selectedEvents.length, gone.mock.calls.length]).toEqual([0, 0]);
  orbel.reconnect();
  // Asked for after the reconnect and before the answer. The 3.5 still known from the earlier
  // session mustn't count against it.
  tap(1, 'regular', { base: '4.5' });
  vi.advanceTimersByTime(100);
  // Now it is the other way round: 4.5 is what the coupon asked for, while the other holder had
  // read 3.5 and loses its selection.
  over(4.5);
  expect([coupon.selectedEvents.length, gone.mock.calls.length]).toEqual([1, 1]);
  release();
});

it('takes it off after the answer if a bet on it is on its way, and shows that bet until then', async () => {
  tap(1);
  feed(1, 1.5, { team1_name: 'Lions', team2_name: 'Bears' });
  // Locks the selections by key, as happens while a bet on them is being placed. The change of
  // sides that follows is held back and not forgotten.
  coupon.lock(coupon.selectedEvents.map(selectionKey));
  push(1, { sport: { 1: { game: { 1: { team1_name: 'Bears', team2_name: 'Lions' } } } } });
  expect(coupon.selectedEvents).toMatchObject([{ team1Name: 'Lions' }]);
  expect(toast).not.toHaveBeenCalled();
  coupon.lock([]);
  // The removal comes after `lock` has returned, so the test lets what is pending run first. It
  // then counts as lost, unlike a selection that the player takes off.
  await vi.advanceTimersByTimeAsync(0);
  expect([coupon.selectedEvents.length, toast.mock.calls.length, coupon.lostCount]).toEqual([0, 1, 1]);
});

it('keeps a selection whose market is suspended in the moment of the tap', () => {
  tap(1);
  // An answer without the selection, and not a refusal. The name isn't known yet, but the
  // selection stays and recovers when the market opens again.
  orbel.feed('1', {});
  vi.advanceTimersByTime(100);
  expect(coupon.selectedEvents).toMatchObject([{ title: null, broken: true }]);
  push(1, branch(1, { name: 'W1', price: 1.6 }));
  expect(coupon.selectedEvents).toMatchObject([{ title: 'W1', newPrice: 1.6, broken: false }]);
  // A reload takes along the name that came late.
  coupon.dispose();
  coupon = new CouponProvider(line);
  expect(coupon.selectedEvents).toMatchObject([{ title: 'W1', isLoading: true }]);
});

// Two selections bring up the multiple, and falling back to one or none brings back the single.
// Emptying the slip at once has to lead there just as removing one by one does.
it('moves between its tabs as selections come and go', () => {
  const tab = () => coupon.selectedCouponTab.tabType;
  tap(1);
  tap(2);
  expect([tab(), coupon.canChangeCouponTab]).toEqual(['multipleTab', true]);
  const [, second] = coupon.selectedEvents;
  if (second) coupon.remove(second);
  expect([tab(), coupon.displayedEventsCount]).toEqual(['singleTab', 1]);
  tap(2);
  coupon.clearCouponSelections();
  expect([tab(), coupon.displayedEventsCount]).toEqual(['singleTab', 0]);
});

it('comes back after a reload, and can still name what the line has dropped', () => {
  const reload = () => {
    coupon.dispose();
    coupon = new CouponProvider(line);
  };
  tap(1);
  feed(1, 1.6);
  // Left without an answer on purpose: a selection that was still loading has to come back as
  // well, and with its kind.
  tap(2, 'startingPrice');
  reload();
  expect(coupon.determineEventStatus(1, 'regular')).toBe('loading');
  expect(coupon.determineEventStatus(2, 'startingPrice')).toBe('loading');
  expect(coupon.selectedCouponTab.tabType).toBe('multipleTab');
  // A refusal after the reload is no reason to lose what was known of the selection.
  orbel.answer('1', {}, 3);
  vi.advanceTimersByTime(5_000);
  // The line no longer has selection 1. Its name and the tapped price of 1.5, not the later 1.6,
  // come from what was stored.
  orbel.feed('1', {});
  feed(2, 3);
  expect(coupon.selectedEvents).toMatchObject([{ title: 'W1', price: 1.5, broken: true }, { eventId: 2 }]);
  // What is added to a placed bet would else be a second one.
  const editBet = { oldBetId: 9, oldBetAmount: 30, eventIds: [1] };
  coupon.setEditBet(editBet);
  reload();
  expect(coupon.editBet).toEqual(editBet);
  // A list with incomplete entries, a text that isn't complete JSON, and a value that isn't a
  // list. Each has to give an empty slip and not an error when the client starts.
  for (const nonsense of ['[{"eventId": 1}, 5, null]', '{"a', '7']) {
    sessionStorage.setItem('coupon', nonsense);
    reload();
    expect(coupon.selectedEvents).toEqual([]);
  }
});

it('works where the browser refuses to store anything', () => {
  const refuse = () => {
    throw new DOMException('denied', 'SecurityError');
  };
  vi.stubGlobal('sessionStorage', { getItem: refuse, setItem: refuse });
  // The coupon from `beforeEach` was built while the storage still worked. This one meets the
  // refusal already on reading, and then again on writing.
  const own = new CouponProvider(line);
  own.onOddTap({ eventId: 1, gameId: 1, marketId: 10, price: 1.5 });
  expect(own.displayedEventsCount).toBe(1);
  own.clearCouponSelections();
  own.dispose();
  vi.unstubAllGlobals();
});

// Checks the real question against an engine that answers it, where the other tests feed answers
// written by hand. A field that the coupon forgot to ask for would be noticed here.
it('understands a back-end with a running line', () => {
  const world = createWorld({ seed: 4, sports: 1, live: 3, coming: 5 });
  world.freeze(true);
  const engine = createQueryEngine(world);
  const game = [...world.games.values()].find(
    ({ data, markets }) => data.is_live && markets.some(({ open }) => open),
  );
  // The first step expects `isBetBuilderEvent`, so the market has to be one that offers it.
  const market = game?.markets.find(({ open, data }) => open && data.available_for_betbuilder);
  const event = market?.events[0];
  if (!game || !market || !event) throw new Error('The world is empty');

  const { id: gameId } = game.data;
  coupon.onOddTap({ eventId: event.id, gameId, marketId: market.data.id, price: event.price });
  const name = String(event.id);
  // Subscribes with the very parameters that the coupon has sent, and hands later changes back
  // under the same name.
  const { data } = engine.subscribe(orbel.asked(name)[0]?.params ?? {}, (changes) =>
    orbel.push(name, changes),
  );
  orbel.feed(name, data);

  // The order matters, as each step starts from the state that the one before has left. A price of
  // 8 set during the pause is taken over while the selection stays broken, and it is still the
  // newest one after the game has ended.
  const steps: [() => void, object][] = [
    [
      () => {},
      {
        broken: false,
        isLive: true,
        isBetBuilderEvent: true,
        team1Name: game.data.team1_name,
        marketName: market.data.name,
      },
    ],
    [() => world.setPrice(event.id, 7.77), { newPrice: 7.77, broken: false }],
    [() => world.suspendGame(gameId, true), { broken: true, isBlocked: true }],
    [() => world.setPrice(event.id, 8), { newPrice: 8, broken: true }],
    [() => world.suspendGame(gameId, false), { broken: false }],
    [() => world.suspendMarket(market.data.id, true), { broken: true }],
    [() => world.suspendMarket(market.data.id, false), { broken: false }],
    [() => world.endGame(gameId), { newPrice: 8, broken: true, isBlocked: false }],
  ];
  // The first step does nothing, so that the first answer is checked in the same way as the
  // changes.
  for (const [happen, expected] of steps) {
    happen();
    world.advance(0);
    vi.advanceTimersByTime(100);
    expect(coupon.selectedEvents).toMatchObject([expected]);
  }
});

// Selections and `editBet` have to go together: what stayed behind on its own could be placed as a
// new bet, or as a change to a bet of the other wallet.
it.each([
  ['the slip is emptied', () => coupon.clearCouponSelections()],
  ['the player goes over to another wallet', () => walletChanges.value++],
])('ends the editing of a placed bet when %s', (_, happen) => {
  tap(1);
  coupon.setQuickBet({ stake: 5, isMainBalanceOnly: true });
  coupon.setEditBet({ oldBetId: 9, oldBetAmount: 30, eventIds: [1] });
  // A price that is tapped now belongs to the edited bet.
  tap(2);
  expect(coupon.selectedEvents).toHaveLength(2);
  happen();
  expect([coupon.selectedEvents, coupon.editBet]).toEqual([[], null]);
});

// A stored stake isn't enough: the tap itself has to say `isQuick`, which this one doesn't. It
// lands on the slip, and no price is asked for on behalf of a quick bet.
it('puts a price on the slip wherever nothing says that quick bet is on', () => {
  coupon.setQuickBet({ stake: 5, isMainBalanceOnly: true });
  tap(1);
  expect(coupon.selectedEvents).toHaveLength(1);
  expect(coupon.determineEventStatus(1, 'regular')).toBe('loading');
  expect(orbel.asked('GET_PRICE_FOR_QUICK_BET_ITEM')).toEqual([]);
});

it('says that there is no quick bet when its code can’t be fetched', async () => {
  // The code of quick bets is loaded on demand, so a module that throws stands for one that can't
  // be fetched.
  vi.doMock('../quick_bet/place_quick_bet', () => {
    throw new Error('offline');
  });
  const toast = vi.spyOn(MainNavigator, 'showToast').mockImplementation(() => {});
  const onNoBet = vi.fn();
  coupon.setQuickBet({ stake: 5, isMainBalanceOnly: true });
  tap(1, 'regular', { isQuick: true, onNoBet });
  await vi.waitFor(() => expect(toast).toHaveBeenCalledOnce());
  // Whoever showed the price as being bet on has to hear that no bet came of it, also when
  // `placeQuickBet` never ran.
  expect(onNoBet).toHaveBeenCalledOnce();
  vi.doUnmock('../quick_bet/place_quick_bet');
});
