// @vitest-environment jsdom
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { PartnerConfig } from '@/core/config/partner_config';
import type { JsonMap } from '@/core/json';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { CouponProvider } from '@/features/coupon/shared/coupon_provider';
import { SelectionLine } from '@/features/coupon/shared/selection_line';
import { LineHelper } from '@/line/line_helper';
import { MainNavigator } from '@/navigation/main_navigator';
import { GameViewProvider, NO_CHOICE } from './game_view_provider';

let orbel: ScriptedOrbel;
/**
 * Made in the tests themselves, because the constructor looks for an open list just once and some
 * tests must open one first.
 */
let view: GameViewProvider;
let coupon: CouponProvider;
const rid = 'SUBS_GAME_7';
/**
 * Follows each push, so that timers due within 100 ms have run before anything is expected.
 */
const step = () => vi.advanceTimersByTime(100);
/**
 * One number serves as id, order, group and outcome: market(2, 'Cards') has the single outcome 2
 * at a price of 2.
 */
const market = (id: number, group: string) => ({
  id,
  order: id,
  name: `Market ${id}`,
  group_id: id,
  group_name: group,
  group_order: id,
  event: { [id]: { id, price: 2 } },
});
const game = { id: 7, team1_name: 'Lions', market: { 1: market(1, 'Goals') } };

beforeEach(() => {
  // Comes before anything is built, so that the waits of 1, 5 and 30 seconds run on the test's
  // clock.
  vi.useFakeTimers();
  sessionStorage.clear();
  orbel = new ScriptedOrbel();
  coupon = new CouponProvider(new SelectionLine(orbel));
});
// The view goes before the coupon that its bet builder was given, and the real clock returns last,
// after both have let go of their timers.
afterEach(() => {
  view.dispose();
  coupon.dispose();
  vi.useRealTimers();
});

it('opens with what a list knows, and goes on with its own answer', () => {
  const list = new LineHelper();
  list.setFlatLine({ game: { 7: game } });
  view = new GameViewProvider(orbel, 7, coupon);
  // The view's own feed is still loading, but a game from a list turns that into 'loaded'. isWhole
  // asks the feed alone and stays false.
  expect([view.status, view.game?.team1Name, view.isWhole]).toEqual(['loaded', 'Lions', false]);
  list.dispose();
  // Without an answer of its own, the page would show prices that stand still.
  orbel.answer(rid, {}, 3);
  // Lions are still in view.game here; the status covers up 'loading' for a known game, but not an
  // error.
  expect(view.status).toBe('error');
  view.retry();

  orbel.feed(rid, { game: { 7: { ...game, team1_name: 'Bears' } } });
  expect([view.game?.team1Name, view.isWhole]).toEqual(['Bears', true]);
  // Held on to for a comparison by reference: the getter hands out its last array as long as ids
  // and names of the tabs are equal.
  const { tabs } = view;
  // A push is a patch: the price goes from 2 to 3, and the rest of the market stays.
  orbel.push(rid, { game: { 7: { market: { 1: { event: { 1: { price: 3 } } } } } } });
  step();
  expect(view.game?.market[0]?.events[0]?.price).toBe(3);
  // The bar with the tabs isn't drawn anew for a price.
  expect(view.tabs).toBe(tabs);
  orbel.push(rid, { game: { 7: { market: { 2: market(2, 'Cards') } } } });
  step();
  expect(view.tabs.map(({ name }) => name)).toEqual(['ALL_MARKETS', 'Goals', 'Cards']);
});

it('follows the list that knows most of the game until its own answer is here, and locks what that leaves behind', () => {
  const [scores, list] = [new LineHelper(), new LineHelper()];
  scores.setFlatLine({ game: { 7: { id: 7, team1_name: 'Lions' } } });
  view = new GameViewProvider(orbel, 7, coupon);
  // A score alone makes no page.
  expect(view.status).toBe('loading');
  // The provider doesn't look for a list a second time, so the fuller one needs a new provider.
  view.dispose();
  // Cloned so that the update to 1.2 can't reach the shared fixture, whose price of 2 is expected
  // at the end.
  list.setFlatLine({ game: { 7: { ...structuredClone(game), start_ts: 5 } } });
  view = new GameViewProvider(orbel, 7, coupon);
  const price = () => [view.game?.market[0]?.events[0]?.price, view.game?.isBlocked];
  list.updateFlatLine({ game: { 7: { market: { 1: { event: { 1: { price: 1.2 } } } } } } });
  expect(price()).toEqual([1.2, false]);
  // Closing a list tells nobody. The check that runs once a second finds the game gone from it and
  // blocks the last copy, with 1.2 still on it.
  list.dispose();
  vi.advanceTimersByTime(1000);
  expect(price()).toEqual([1.2, true]);
  // With its own answer the view leaves the list and ends that check. Another second must
  // therefore not block the game again, though the list is closed.
  orbel.feed(rid, { game: { 7: game } });
  vi.advanceTimersByTime(1000);
  expect(price()).toEqual([2, false]);
  scores.dispose();
});

it('says when the game has left the line, and its result once the back-end has it', async () => {
  view = new GameViewProvider(orbel, 7, coupon);
  expect(view.status).toBe('loading');
  // In play, so the view asks for a result as soon as the game is gone, and counts it as over
  // later on.
  orbel.feed(rid, { game: { 7: { ...game, type: 1, is_live: 1, info: { score1: '2', score2: '0' } } } });
  // Takes the game out, answers the question for a result with nothing, and lets time pass. The
  // async advance also lets the promises in between settle.
  const leave = async (ms: number) => {
    orbel.push(rid, { game: { 7: null } });
    step();
    orbel.answer('MATCH_RESULTS', { details: [] });
    await vi.advanceTimersByTimeAsync(ms);
  };
  // The line has it back in a moment: until then nothing is said of an end.
  await leave(4_000);
  // Four of the five seconds are over: the status still says 'loaded', but the prices are blocked.
  expect([view.status, view.game?.isBlocked]).toEqual(['loaded', true]);
  // The return clears the absence, which ends the first wait without a word, and the game from the
  // feed is open again.
  orbel.push(rid, { game: { 7: { ...game, type: 1, is_live: 1 } } });
  step();
  expect([view.status, view.game?.isBlocked]).toEqual(['loaded', false]);
  // It leaves again a moment later: that is waited for anew.
  await leave(4_000);
  // The first wait ran out about a second into this absence. Each absence is an object of its own,
  // so that old wait sees that it no longer counts and changes nothing.
  expect(view.status).toBe('loaded');
  await vi.advanceTimersByTimeAsync(1_000);
  expect([view.status, view.game?.team1Name]).toEqual(['gameNotFound', 'Lions']);
  const score = () => [view.game?.score1, view.game?.score2];
  // The last score seen was 2:0, but it may not be the final one, so both sides are emptied until
  // a result is there.
  expect(score()).toEqual(['', '']);
  await vi.advanceTimersByTimeAsync(30_000);
  // Only the leading pair is read: '2' and '1', without the halves in brackets.
  orbel.answer('MATCH_RESULTS', { details: [{ match_id: 7, score: '2 : 1 (1:0, 1:1)' }] });
  await vi.advanceTimersByTimeAsync(30_000);
  // Three questions: one for each time it left, and one 30 seconds later. The result ends the
  // tries, so the second half minute adds none.
  expect([...score(), orbel.asked('MATCH_RESULTS').length]).toEqual(['2', '1', 3]);
});

it('leads on to a match that is put up again under another number, and doesn’t call it ended', async () => {
  view = new GameViewProvider(orbel, 7, coupon);
  // Number 9 carries the same teams and start and is taken for the match; number 8 has neither and
  // is passed over.
  const sides = { team1_id: 3, team2_id: 4, start_ts: 1_000 };
  orbel.feed(rid, { game: { 7: { ...game, ...sides, type: 1, is_live: 1 } } });
  orbel.push(rid, { game: { 7: null } });
  step();
  orbel.answer('MATCH_RESULTS', { details: [] });
  // Without a result the view sits out the five seconds before it looks for the match under
  // another number.
  await vi.advanceTimersByTimeAsync(5_000);
  orbel.answer('GAME_AGAIN', {
    data: { game: { 8: { ...game, id: 8, team1_name: 'Lions (corners)' }, 9: { ...game, ...sides, id: 9 } } },
  });
  await vi.advanceTimersByTimeAsync(0);
  // The match was in play, which would make it over, but a next number rules that out.
  expect([view.status, view.isOver, view.nextId]).toEqual(['gameNotFound', false, 9]);
});

it('takes no match for ended that leaves the line as it begins, until there is a result', async () => {
  view = new GameViewProvider(orbel, 7, coupon);
  const info = { current_game_state: 'notstarted' };
  // The start is in seconds and five of them ago: begun, so a result is asked for, yet by its
  // state not in play, so leaving the line doesn't make it over.
  orbel.feed(rid, { game: { 7: { ...game, start_ts: Date.now() / 1000 - 5, info } } });
  orbel.push(rid, { game: { 7: null } });
  step();
  orbel.answer('MATCH_RESULTS', { details: [] });
  await vi.advanceTimersByTimeAsync(5_000);
  expect([view.status, view.isOver]).toEqual(['gameNotFound', false]);
  await vi.advanceTimersByTimeAsync(30_000);
  // The score pattern admits dots, so halves are read whole, and having a result is enough to make
  // the match over.
  orbel.answer('MATCH_RESULTS', { details: [{ match_id: 7, score: '0.5:0.5' }] });
  await vi.advanceTimersByTimeAsync(0);
  // A draw in chess.
  expect([view.isOver, view.game?.score1, view.game?.score2]).toEqual([true, '0.5', '0.5']);
});

it('tells a game that does not exist from an answer that failed, which can be asked for again', () => {
  view = new GameViewProvider(orbel, 7, coupon);
  // No game was ever known here, so there is nothing to wait for and the status changes at once.
  orbel.feed(rid, { game: {} });
  expect(view.status).toBe('gameNotFound');
  // Disposed of by hand, since afterEach reaches only the last view.
  view.dispose();
  view = new GameViewProvider(orbel, 7, coupon);
  orbel.answer(rid, {}, 3);
  expect(view.status).toBe('error');
  view.retry();
  expect(view.status).toBe('loading');
  orbel.feed(rid, { game: { 7: game } });
  expect(view.status).toBe('loaded');
});

describe('the bet builder', () => {
  const RID = 'GET_BET_BUILDER_MARKETS_V2';
  const price = (id: number, type_1: string, more: JsonMap = {}) => ({ id, type_1, price: 2, ...more });
  // Opens a game with two markets marked for the builder and a third, 'Other', that is not. The
  // partner's switch is set before the view is made.
  const open = () => {
    PartnerConfig.setFromMap({ bet_builder_ih_enabled: true });
    view = new GameViewProvider(orbel, 7, coupon);
    const more = { market_type: 'Result', available_for_betbuilder: true };
    const result = { ...market(1, 'Main'), ...more, event: { 11: price(11, 'P1'), 12: price(12, 'P2') } };
    // The type 'Score' has to come after the spread, or 'Result' from it would win.
    const score = {
      ...market(2, 'Main'),
      ...more,
      market_type: 'Score',
      event: { 21: price(21, 'S', { home_value: 1 }), 22: price(22, 'S', { home_value: 2 }) },
    };
    orbel.feed(rid, {
      game: { 7: { ...game, sport: { id: 1 }, market: { 1: result, 2: score, 3: market(3, 'Other') } } },
    });
  };
  /** `result` and `scores`: prices by selection, as the back-end names it. */
  const answer = async (result: Record<string, number>, scores: Record<string, number>) => {
    // Turns { P1: 2, P2: 0 } into one event per key. Scores are keyed by home value, and since
    // object keys are strings they are made numbers again.
    orbel.answer(RID, {
      details: [
        {
          MatchId: 7,
          BetBuilderMarkets: [
            { Kind: 'Result', Events: Object.entries(result).map(([Kind, K]) => ({ Kind, K })) },
            {
              Kind: 'Score',
              Events: Object.entries(scores).map(([home, K]) => ({ Kind: 'S', K, HomeValue: Number(home) })),
            },
          ],
        },
      ],
    });
    await vi.advanceTimersByTimeAsync(0);
  };
  // Ids by market, in the order shown: [[11, 12], [21]] is two markets, the second with one
  // outcome.
  const shown = () => view.markets.map(({ events }) => events.map(({ id }) => id));

  it('shows what it has, and after each choice what still goes with it', async () => {
    open();
    // Not awaited, so that isLoading can be seen before the answer is given.
    void view.betBuilder.setEnabled(true);
    expect(view.betBuilder.isLoading).toBe(true);
    await answer({ P1: 2, P2: 2 }, { 1: 5 });
    // Missing are a score that the builder never has, and a market that it doesn't know.
    expect(shown()).toEqual([[11, 12], [21]]);

    coupon.onOddTap({ eventId: 11, gameId: 7, marketId: 1, price: 2, isBetBuilderEvent: true });
    expect(orbel.asked(RID).at(-1)?.params).toMatchObject({
      bet_builder_markets: [{ MatchId: 7, Selections: [{ SelectionId: 11, SelectionName: 'P1' }] }],
    });
    await answer({ P1: 2, P2: 0 }, { 1: 5 });
    // 12 came back with a price of 0 and 22 with none. Hidden outcomes aren't taken out by this:
    // 12 keeps its place, while 22 was missing from the start.
    expect([...view.betBuilder.hiddenEventIds]).toEqual([12, 22]);
    expect(shown()).toEqual([[11, 12], [21]]);

    await view.betBuilder.setEnabled(false);
    expect(shown()).toHaveLength(3);
    expect(view.betBuilder.hiddenEventIds.size).toBe(0);
  });

  it('offers a line that comes in play once the back-end has, and a second quick tap after the answer', async () => {
    open();
    void view.betBuilder.setEnabled(true);
    await answer({ P1: 2, P2: 2 }, { 1: 5 });
    orbel.push(rid, { game: { 7: { market: { 2: { event: { 23: price(23, 'S', { home_value: 3 }) } } } } } });
    step();
    // 23 is on the line but in no answer yet, so it stays out until the next one prices it.
    expect(shown()).toEqual([[11, 12], [21]]);
    // The player doesn't have to wait for the answer about a new selection.
    expect(view.betBuilder.isLoading).toBe(false);
    await answer({ P1: 2, P2: 2 }, { 1: 5, 3: 9 });
    expect(shown().at(-1)).toEqual([21, 23]);

    coupon.onOddTap({ eventId: 11, gameId: 7, marketId: 1, price: 2, isBetBuilderEvent: true });
    const choose = vi.fn();
    // Both taps come while the answer about 11 is open and are held back. It gives P2 a 0 and
    // score 3 a 9, so 12 is dropped and 23 goes through.
    view.betBuilder.tap(12, () => choose(12));
    view.betBuilder.tap(23, () => choose(23));
    expect(choose).not.toHaveBeenCalled();
    await answer({ P1: 2, P2: 0 }, { 1: 5, 3: 9 });
    expect(choose.mock.calls).toEqual([[23]]);
  });

  it('judges what comes back to the line by what was said of it, and asks about what was missing then', async () => {
    open();
    // Patches one outcome of a market; null takes it off the line.
    const change = (event: JsonMap, id = 1) => {
      orbel.push(rid, { game: { 7: { market: { [id]: { event } } } } });
      step();
    };
    void view.betBuilder.setEnabled(true);
    // Gone and back while the back-end is asked.
    change({ 12: null });
    change({ 12: price(12, 'P2') });
    await answer({ P1: 2 }, { 1: 5 });
    change({ 12: null });
    // Prices P2 while 12 is off the line. That is remembered: when 12 returns below, it shows
    // before any further answer.
    await answer({ P1: 2, P2: 2 }, { 1: 5 });
    expect(shown()).toEqual([[11], [21]]);
    change({ 12: price(12, 'P2') });
    expect(shown()).toEqual([[11, 12], [21]]);
    await answer({ P1: 2, P2: 2 }, { 1: 5 });

    coupon.onOddTap({ eventId: 11, gameId: 7, marketId: 1, price: 2, isBetBuilderEvent: true });
    const choose = vi.fn();
    view.betBuilder.tap(21, choose);
    change({ 12: null });
    // New lines one after another don't make the tapped price wait for ever.
    change({ 23: price(23, 'S', { home_value: 3 }) }, 2);
    await answer({ P1: 2, P2: 0 }, { 1: 5 });
    expect(choose).toHaveBeenCalledOnce();
    change({ 12: price(12, 'P2') });
    // The answer with P2 at 0 came while 12 was away, and still counts against it on its return.
    expect(view.betBuilder.hiddenEventIds).toContain(12);
  });

  it('keeps what doesn’t go with a choice in its place, also when a new line comes before the answer', async () => {
    open();
    void view.betBuilder.setEnabled(true);
    await answer({ P1: 2, P2: 2 }, { 1: 5 });
    coupon.onOddTap({ eventId: 11, gameId: 7, marketId: 1, price: 2, isBetBuilderEvent: true });
    orbel.push(rid, { game: { 7: { market: { 2: { event: { 23: price(23, 'S', { home_value: 3 }) } } } } } });
    step();
    await answer({ P1: 2, P2: 0 }, { 1: 5 });
    // 12 doesn't go with 11 but keeps its place, and 23 stays out because the answer has no score
    // of 3.
    expect(shown()).toEqual([[11, 12], [21]]);
  });

  it('is in use before it knows all markets: with quick bet on, a price from a list would be a bet', () => {
    PartnerConfig.setFromMap({ bet_builder_ih_enabled: true });
    const list = new LineHelper();
    list.setFlatLine({ game: { 7: { ...structuredClone(game), sport_id: 1 } } });
    // The feed hasn't answered, so the wish to build is still pending. That already counts as in
    // use, as the list's game allows the builder.
    view = new GameViewProvider(orbel, 7, coupon, { ...NO_CHOICE, isBuilding: true });
    expect([view.status, view.isWhole, view.isBuilderInUse]).toEqual(['loaded', false, true]);
    list.dispose();
  });

  it('says which of two quick taps doesn’t go with the other', async () => {
    const toast = vi.spyOn(MainNavigator, 'showToast').mockImplementation(() => {});
    open();
    void view.betBuilder.setEnabled(true);
    const choose = vi.fn();
    view.betBuilder.tap(12, choose);
    await answer({ P1: 2, P2: 0 }, { 1: 5 });
    // A tap that is turned down gives one toast and never runs its callback.
    expect([toast.mock.calls.length, choose.mock.calls.length]).toEqual([1, 0]);
  });

  it('asks again in the next session where the connection is lost', async () => {
    open();
    void view.betBuilder.setEnabled(true);
    // As long as it may take until a line that has died without a word is given up.
    await vi.advanceTimersByTimeAsync(19_000);
    // Lost after 19 seconds, one short of the 20 after which an unanswered question switches the
    // builder off in the last test. Here it must go on loading instead.
    orbel.inSession = false;
    await vi.advanceTimersByTimeAsync(1_000);
    expect(view.betBuilder.isLoading).toBe(true);
    orbel.inSession = true;
    orbel.reconnect();
    await answer({ P1: 2, P2: 2 }, { 1: 5 });
    expect([view.betBuilder.isActive, view.betBuilder.isLoading]).toEqual([true, false]);
  });

  it('switches itself off when the back-end has no answer, and quick bet, too', async () => {
    // Resolves at once, so code that waits for the alert to be closed can go on.
    const alert = vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
    open();
    void view.betBuilder.setEnabled(true);
    coupon.setQuickBet({ stake: 5, isMainBalanceOnly: true });
    orbel.answer(RID, {}, 3);
    await vi.advanceTimersByTimeAsync(0);
    expect([view.betBuilder.isActive, view.betBuilder.isLoading, shown().length]).toEqual([false, false, 3]);
    expect(alert).toHaveBeenCalledOnce();
    // Quick bet was set while the builder waited, and the failure clears it along with the
    // builder.
    expect(coupon.quickBet).toBeNull();

    void view.betBuilder.setEnabled(true);
    // This time no answer comes at all: 20 seconds of silence end like a failed answer, with a
    // second alert.
    await vi.advanceTimersByTimeAsync(20_000);
    expect([view.betBuilder.isActive, alert.mock.calls.length]).toEqual([false, 2]);
  });
});
