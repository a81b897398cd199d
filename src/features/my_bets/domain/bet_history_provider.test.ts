/*
 * Plays the server, the player and the bet placement by hand, so that a test decides which answer
 * comes when, late, twice or not at all, and then checks what the history shows. Every test starts
 * with a fresh connection, user, placement and provider; a test that also looks at offers opens
 * another provider over a feed that it holds itself. A test first makes the provider ask, then
 * gives the answer, then lets the waiting promises run before it looks at the result. The last
 * three tests need no history: they drive the offer feed and the cash-out directly over the same
 * scripted connection.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { UserEvent } from '@/account/login/login_events';
import { readUser } from '@/account/user_model';
import { CashOutFeed } from '@/bets/cash_out/cash_out_feed';
import { CashOutProvider } from '@/bets/cash_out/cash_out_provider';
import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import type { JsonMap } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { ChangeNotifier, ValueNotifier } from '@/core/notifier';
import { LATE_LOGIN } from '@/core/orbel/new_session';
import { emptyAnswer, madeUpError } from '@/core/orbel/orbel_answer';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { accountId, walletChanges } from '@/core/player';
import { Subject } from '@/core/subject';
import { MyBetsEdition } from '../settings';
import { startingFilter } from './bet_history_filter';
import { BetHistoryProvider } from './bet_history_provider';

/** Read once: a second that passes in the middle of a test would put its bets in another order. */
const now = Math.floor(Date.now() / 1000);
/**
 * In seconds, like `date_time` and the periods of the filters.
 */
const DAY = 86_400;
/**
 * The id is also the age in seconds: bet(1) was placed one second ago, bet(2 * DAY) two days ago.
 * Since the list stands newest first, ids are expected in ascending order. `fields` comes last, so
 * it can replace any default, even the outcome.
 */
const bet = (id: number, fields: object = {}) => ({
  id,
  type: 1,
  date_time: now - id,
  outcome: 0,
  amount: 10,
  k: 2,
  events: [{ selection_id: 7, game_id: 70, outcome: 0 }],
  ...fields,
});

/**
 * A placement goes on while the value is truthy. The provider compares the state before and after
 * a change, so a test sets `{}` and then null to have a placement end.
 */
class Placement extends ValueNotifier<unknown> {
  /**
   * The time since then is infinite, so a new provider doesn't take a placement for recent and
   * doesn't look again at once. With 0, that would depend on how long the process has been
   * running.
   */
  endedAt = Number.NEGATIVE_INFINITY;
  noteSeen = () => {};
  get placement() {
    return this.value;
  }
}

let orbel: ScriptedOrbel;
/**
 * Assigning `userModel` tells nobody: a test calls `notifyListeners` itself where the change has
 * to be heard. `canGoBack` needs no such call, as it reads the model anew each time.
 */
class User extends ChangeNotifier {
  isLoggedIn = true;
  userModel = readUser({ balance: 100 });
  readonly news = new Subject<JsonMap>();
  readonly events = new Subject<UserEvent>();
}

let user: User;
let placement: Placement;
let provider: BetHistoryProvider;

/**
 * The provider asks for the feed more than once, and the default makes a new one each time. Where
 * a test compares offers, it has to pass a function that returns one and the same feed. Nothing is
 * ever sent through `changes`, so these providers hear of no cash-outs.
 */
const open = (feed = () => new CashOutFeed(orbel)) =>
  new BetHistoryProvider(orbel, user, placement, { changes: new Subject() }, feed, () => ({
    note: () => {},
  }));

// The provider comes last, because its constructor already subscribes to the user and the
// placement.
beforeEach(() => {
  orbel = new ScriptedOrbel();
  user = new User();
  placement = new Placement(null);
  provider = open();
});

// Runs after a failed test too. Under fake timers that were left on, `settle` would wait for ever.
afterEach(() => void vi.useRealTimers());

const ids = () => provider.bets.map(({ id }) => id);
/**
 * A timer fires only after the promise callbacks that are already waiting, so an answer has gone
 * through the provider by then. Tests with fake timers advance them by 0 ms instead.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));
/**
 * How many days each request for the history covered, in the order of asking.
 */
const windows = () =>
  orbel.asked('GET_BET_HISTORY').map(({ params }) => {
    const { from_date, to_date } = params.where as { from_date: number; to_date: number };
    return Math.round((to_date - from_date) / 86_400);
  });

it('asks for older bets in ever larger pieces, and for each only once', async () => {
  void provider.setFilterModel({ ...startingFilter(), period: { name: '', seconds: 30 * 86_400 } });
  orbel.answer('GET_BET_HISTORY', { bets: [bet(2), bet(1)] });
  await settle();
  expect(ids()).toEqual([1, 2]);
  for (let i = 0; i < 4; i++) {
    // Bet 2 comes with every answer, yet may stand in the list only once: bets are joined by their
    // id.
    orbel.answer('GET_BET_HISTORY', { bets: [bet(2), bet(10 + i)] });
    await settle();
  }
  // From the second piece on the size doubles. After 2 + 2 + 4 + 8 = 16 days the next would be 16,
  // but the pieces end at 31 days together, so the last has 15.
  expect(windows()).toEqual([2, 2, 4, 8, 15]);
  expect([ids(), provider.isComplete]).toEqual([[1, 2, 10, 11, 12, 13], true]);
});

it('misses no older bet when the list is read anew meanwhile, or the connection is lost', async () => {
  // Twenty bets are enough for a start: no older ones are looked for until `loadMore` is called,
  // which the single request below shows. With two bets, as in the test before, the search goes on
  // by itself.
  const today = Array.from({ length: 20 }, (_, id) => bet(id + 1));
  const requests = () => orbel.asked('GET_BET_HISTORY');
  // Answers a request by its place, counted from the end, so that answers can come in another
  // order than the questions.
  const say = async (at: number, bets: object[]) => {
    orbel.say(requests().at(at)?.rid ?? '', { bets });
    await settle();
  };
  void provider.setFilterModel(startingFilter());
  await say(-1, today);
  expect(requests()).toHaveLength(1);
  void provider.loadMore();
  // The small answer overtakes the large one.
  void provider.getBets();
  await say(-2, [bet(2 * DAY)]);
  await say(-2, today);
  expect(ids()).toEqual([...today.map(({ id }) => id), 2 * DAY]);
  orbel.reconnect();
  // The new session reads the list as far back as it had come, so the bet of two days ago is in
  // this answer; the search then goes on from there.
  await say(-1, [...today, bet(2 * DAY)]);
  await say(-1, [bet(5 * DAY)]);
  expect(ids().slice(20)).toEqual([2 * DAY, 5 * DAY]);
});

it('keeps what a single bet has told when the list that was asked for before it comes later', async () => {
  void provider.setFilterModel(startingFilter('open_bets'));
  orbel.answer('GET_BET_HISTORY', { bets: [bet(1)] });
  await settle();
  void provider.getBets();
  void provider.refreshBet(1);
  orbel.answer('GET_BET_BY_ID', { bets: [bet(1, { outcome: 5 })] });
  await settle();
  // This list was asked for before the single bet was read, so it may be the older truth: its
  // outcome 0 must not undo the cash-out.
  orbel.answer('GET_BET_HISTORY', { bets: [bet(1)] });
  await settle();
  expect(provider.bets[0]?.outcome).toBe('cashedOut');
  // Asked for after the single bet was read, so now the list has the last word, and outcome 0
  // counts.
  void provider.getBets();
  orbel.answer('GET_BET_HISTORY', { bets: [bet(1)] });
  await settle();
  expect(provider.bets[0]?.outcome).toBe('notResulted');
});

it('names the offer for what is left of a bet, also where the feed tells only of moved prices', async () => {
  const feed = new CashOutFeed(orbel);
  provider = open(() => feed);
  void provider.setFilterModel(startingFilter('open_bets'));
  orbel.answer('GET_BET_HISTORY', { bets: [bet(1, { cash_out: 90 })] });
  await settle();
  orbel.feed('SUBS_CASHOUT', {});
  orbel.push('SUBS_CASHOUT', { cashout: { 1: { amount: 95 } } });
  // The refresh isn't awaited at once, since it can't end before the answer in the next line is
  // given.
  const offer = async (fields: object) => {
    void provider.refreshBet(1);
    orbel.answer('GET_BET_BY_ID', { bets: [bet(1, fields)] });
    await settle();
    const [read] = provider.bets;
    return read && feed.offerOf(read);
  };
  // Nothing of the bet was sold, so the 95 from the feed goes before the 90 in the record.
  expect(await offer({ cash_out: 90 })).toBe(95);
  // A sale of 30 raises the amount cashed out, and the provider has the feed forget its offer.
  // Otherwise 95, the price of the whole bet, would stand where only 65 is offered for the rest.
  expect(await offer({ cash_out: 65, cashouts_history: [{ cashout_amount: 30 }] })).toBe(65);
});

it('offers nothing for a bet that is open again, since its result was withdrawn, until there is a new offer', async () => {
  const feed = new CashOutFeed(orbel);
  provider = open(() => feed);
  void provider.setFilterModel(startingFilter());
  orbel.answer('GET_BET_HISTORY', { bets: [bet(1, { cash_out: 9 })] });
  await settle();
  orbel.feed('SUBS_CASHOUT', { cashout: { 1: { amount: 9 } } });
  const offer = () => feed.offerOf(provider.bets[0] as BetHistoryModel);
  const offers = [offer()];
  // First the bet is settled, then it is open again.
  for (const outcome of [1, 0]) {
    user.news.next({ bet_settlement: { 1: {} } });
    // The bet isn't read in the same moment as the news comes, hence the wait. `2 - outcome` is
    // the number of reads so far: 1 in the first round, 2 in the second.
    await vi.waitFor(() => expect(orbel.asked('GET_BET_BY_ID')).toHaveLength(2 - outcome));
    orbel.answer('GET_BET_BY_ID', { bets: [bet(1, { outcome })] });
    await settle();
    offers.push(offer());
  }
  // The 9 was forgotten when the bet was settled. Once it is open again, its record names no offer
  // either, so the old one must not come back.
  expect(offers).toEqual([9, null, null]);
});

it('comes with a login that was late', async () => {
  void provider.setFilterModel(startingFilter('open_bets'));
  orbel.answer('GET_BET_HISTORY', {}, 12);
  await settle();
  expect(provider.status).toBe('error');
  // Nobody calls `getBets` here: this message alone has to make the list ask again.
  orbel.channelStream.next(emptyAnswer(LATE_LOGIN));
  orbel.answer('GET_BET_HISTORY', { bets: [bet(1)] });
  await settle();
  expect(ids()).toEqual([1]);
});

it('shows the gifts of the chosen days alone', async () => {
  const dateRange = { start: now - 5 * DAY, end: now - 2 * DAY };
  void provider.setFilterModel({ ...startingFilter('gifts'), dateRange });
  // The answer holds more than the chosen days: the gift of yesterday lies after the end of the
  // range, two days ago, and has to be left out here.
  const details = [1, 3].map((days) => ({ Id: days, DateTime: now - days * DAY }));
  orbel.answer('GET_GIFTED_BETS', { details });
  await settle();
  expect(ids()).toEqual([3]);
});

it('reads a bet by its number in the player’s own history, and only others like anybody’s', async () => {
  const isOn = vi.spyOn(MyBetsEdition, 'isSearchOfOthersBetsEnabled', 'get').mockReturnValue(true);
  // The number goes before the kind of list: bet 7 has no result yet and is shown although won
  // bets were chosen.
  void provider.setFilterModel({ ...startingFilter('won'), betId: '7' });
  orbel.answer('GET_BET_HISTORY', { bets: [{ ...bet(7), possible_tax_amount: 3 }] });
  await settle();
  expect([provider.bets[0]?.possibleTaxAmount, provider.isComplete]).toEqual([3, true]);

  void provider.setFilterModel({ ...startingFilter(), betId: '8' });
  // Only once the player's own history has nothing under this number is the general question
  // asked.
  orbel.answer('GET_BET_HISTORY', { bets: [] });
  await settle();
  orbel.answer('CHECK_BET_STATUS', { details: { Id: 8, Currency: 'USD' } });
  await settle();
  expect(provider.bets.map(({ id, currency }) => [id, currency])).toEqual([[8, 'USD']]);

  void provider.setFilterModel({ ...startingFilter(), betId: '9' });
  orbel.answer('GET_BET_HISTORY', { bets: [] });
  await settle();
  // With this code the search ends as an empty, complete list and not as an error.
  orbel.answer('CHECK_BET_STATUS', {}, 1126);
  await settle();
  expect([ids(), provider.status, provider.isComplete]).toEqual([[], 'loaded', true]);
  isOn.mockRestore();
});

it('hears of bets on other devices', async () => {
  vi.useFakeTimers();
  const heard = vi.fn();
  provider.news.addListener(heard);
  void provider.setFilterModel(startingFilter('open_bets'));
  orbel.answer('GET_BET_HISTORY', { bets: [bet(1)] });
  await vi.advanceTimersByTimeAsync(0);
  orbel.feed('SUBS_CASHOUT', {});
  const offer = (id: number, amount: number) => orbel.push('SUBS_CASHOUT', { cashout: { [id]: { amount } } });
  // Bet 1 is in the list, so this is a new price and no new bet.
  offer(1, 95);
  expect(heard).not.toHaveBeenCalled();
  // Bet 2 isn't in the list, and may never come into it: it is news only once.
  for (const amount of [9, 10]) offer(2, amount);
  expect(heard).toHaveBeenCalledOnce();
  // Returns how often there has been news in all, not whether this balance brought some.
  const has = (balance: number) => {
    user.userModel = readUser({ balance });
    user.notifyListeners();
    return heard.mock.calls.length;
  };
  // The first change is told at once and raises the count from 1 to 2. The three that follow so
  // soon are held back, and together make one piece of news within the next 30 seconds.
  expect([110, 90, 80, 70].map(has)).toEqual([2, 2, 2, 2]);
  await vi.advanceTimersByTimeAsync(30_000);
  expect(heard).toHaveBeenCalledTimes(3);
  // A bet that the player places here is no news.
  placement.value = {};
  // While a placement goes on, neither an offer for an unknown bet nor a changed balance counts as
  // news.
  offer(3, 9);
  expect(has(50)).toBe(3);
});

it('looks again for a bet that the history doesn’t have yet, also on a page that opens after it', async () => {
  vi.useFakeTimers();
  // Counts the news of one minute, long enough for all three delays of the provider to pass.
  const looks = async (history: BetHistoryProvider) => {
    const heard = vi.fn();
    history.news.addListener(heard);
    await vi.advanceTimersByTimeAsync(60_000);
    return heard.mock.calls.length;
  };
  placement.value = {};
  placement.value = null;
  expect(await looks(provider)).toBe(3);
  // This page wasn't there when the placement ended, and `endedAt` doesn't tell of a recent one.
  expect(await looks(open())).toBe(0);
  placement.endedAt = performance.now();
  expect(await looks(open())).toBe(3);
});

it('says that older bets could not be read, and reads them when told to', async () => {
  void provider.setFilterModel({ ...startingFilter(), period: { name: '', seconds: 2 * 86_400 } });
  orbel.answer('GET_BET_HISTORY', { bets: [] });
  await settle();
  // An empty piece doesn't end the list: the provider goes on to the next by itself.
  expect([provider.more, provider.isComplete]).toEqual(['loading', false]);
  orbel.answer('GET_BET_HISTORY', {}, 3);
  await settle();
  // A failed piece proves nothing about older bets, so the list must not pass for complete.
  expect([provider.more, provider.isComplete]).toEqual(['error', false]);
  void provider.loadMore();
  orbel.answer('GET_BET_HISTORY', { bets: [bet(1)] });
  await settle();
  expect([provider.more, ids()]).toEqual(['idle', [1]]);
});

it('has bets on a season among the others, however long they have been open', async () => {
  void provider.setFilterModel(startingFilter());
  // This answer comes first, but its bet is held back until the list is complete. Shown earlier,
  // it would stand right below bets that still have older ones to come between.
  orbel.answer('GET_OLDER_OPEN_BETS', { bets: [bet(50 * 86_400)] });
  for (let i = 0; i < 6; i++) {
    orbel.answer('GET_BET_HISTORY', { bets: i ? [] : [bet(1)] });
    await settle();
  }
  expect([ids(), provider.isComplete]).toEqual([[1, 50 * 86_400], true]);
  // A refresh keeps the old open bets while they are read anew.
  void provider.getBets();
  orbel.answer('GET_BET_HISTORY', { bets: [bet(1)] });
  await settle();
  expect(ids()).toEqual([1, 50 * 86_400]);
  // The old bet has been settled meanwhile: it stays, with its result.
  orbel.answer('GET_OLDER_OPEN_BETS', { bets: [] });
  await settle();
  // The bet is missing from the open ones but was open when last read, so the provider reads it
  // singly to learn its result.
  orbel.answer('GET_BET_BY_ID', { bets: [bet(50 * 86_400, { outcome: 3 })] });
  await settle();
  expect(provider.bets).toMatchObject([{ id: 1 }, { id: 50 * 86_400, outcome: 'won' }]);
});

it('goes back further for as long as there may be bets, and begins another list anew', async () => {
  void provider.setFilterModel(startingFilter());
  // `splice(0)` empties the array as it hands it over: the first answer has all the bets, and
  // later ones have none.
  const findAll = async (...bets: object[]) => {
    while (!provider.isComplete) {
      orbel.answer('GET_BET_HISTORY', { bets: bets.splice(0) });
      await settle();
    }
  };
  await findAll(bet(1));
  void provider.goBack();
  expect([provider.more, provider.canGoBack]).toEqual(['loading', false]);
  await findAll(bet(40 * DAY, { outcome: 3 }));
  expect([ids(), provider.more]).toEqual([[1, 40 * DAY], 'idle']);
  // The first period and the step back above are already counted.
  let steps = 2;
  for (; provider.canGoBack; steps++) {
    void provider.goBack();
    await findAll();
  }
  // The joining day is unknown here, so the steps end once the list reaches back more than a year.
  expect([steps, ids()]).toEqual([8, [1, 40 * DAY]]);
  const { userModel } = user;
  // With a joining day before the start of the list there may be older bets again.
  user.userModel = readUser({ reg_date: '2019-03-01T10:00:00' });
  expect(provider.canGoBack).toBe(true);
  user.userModel = userModel;
  // A refresh leaves the bets of earlier months as they are.
  void provider.getBets();
  orbel.answer('GET_BET_HISTORY', { bets: [bet(1)] });
  await settle();
  // Only the 31 days of the filter are asked for, and the bet of 40 days ago stays from before.
  expect([windows().at(-1), ids()]).toEqual([31, [1, 40 * DAY]]);
  // But in another language all are read anew.
  const language = vi.spyOn(LanguageSystem, 'getCurrentLang').mockReturnValue('de_DE');
  // The player comes back to the list before there is a session in that language.
  orbel.inSession = false;
  void provider.getBets();
  orbel.inSession = true;
  orbel.reconnect();
  orbel.answer('GET_BET_HISTORY', { bets: [bet(1)] });
  await settle();
  // The request covers everything that the player had gone back to. As this answer lacks the bet
  // of 40 days ago, it goes: here nothing is kept from the earlier reading.
  expect([windows().at(-1), ids()]).toEqual([487, [1]]);
  language.mockRestore();
  void provider.setFilterModel(startingFilter('won'));
  expect(provider.isExtended).toBe(false);
  await findAll();
  expect(provider.canGoBack).toBe(true);
  user.userModel = readUser({ reg_date: new Date().toISOString() });
  expect(provider.canGoBack).toBe(false);
});

it('changes a settled bet where it stands, and leaves the others as they are', async () => {
  void provider.setFilterModel(startingFilter('open_bets'));
  // Open bets are asked for in one piece, unlike the list of all bets.
  expect(windows()).toEqual([31]);
  orbel.answer('GET_BET_HISTORY', { bets: [bet(1), bet(2), bet(3)] });
  await settle();
  const [first, , third] = provider.bets;
  user.news.next({ bet_settlement: { 2: {} } });
  await vi.waitUntil(() => orbel.asked('GET_BET_BY_ID').length);
  orbel.answer('GET_BET_BY_ID', { bets: [bet(2, { outcome: 3, payout: 20 })] });
  await settle();
  expect(provider.bets[1]).toMatchObject({ id: 2, outcome: 'won' });
  expect([provider.bets[0], provider.bets[2]]).toEqual([first, third]);
  // Not just equal but the same object: `keepEqual` hands back the known bet when nothing in it
  // has changed.
  expect(provider.bets[0]).toBe(first);
  // A settled bet that isn't in the list yet, and a bet that has just been placed, have the list read anew.
  user.news.next({ bet_settlement: { 9: {} } });
  await vi.waitUntil(() => windows().length === 2);
  placement.value = {};
  placement.value = null;
  // No wait is needed here: the end of a placement reads the list at once.
  expect(windows()).toHaveLength(3);
});

it('begins another list without what the last one had found', async () => {
  void provider.setFilterModel(startingFilter('open_bets'));
  orbel.answer('GET_BET_HISTORY', { bets: [bet(1)] });
  await settle();
  expect(provider.isComplete).toBe(true);
  void provider.setFilterModel(startingFilter());
  orbel.answer('GET_OLDER_OPEN_BETS', { bets: [bet(50 * 86_400)] });
  await settle();
  // The last list was complete, this one isn't yet. If that state were carried over, the old open
  // bet would show too early, and bet 1 must be gone as well.
  expect(ids()).toEqual([]);
  orbel.answer('GET_BET_HISTORY', {}, 3);
  await settle();
  expect(provider.status).toBe('error');

  // A request that was given up offline doesn't keep the next session from asking.
  orbel.inSession = false;
  void provider.getBets();
  const rid = orbel.asked('GET_BET_HISTORY').at(-1)?.rid ?? '';
  orbel.channelStream.next(madeUpError(rid, 'notSent'));
  await settle();
  orbel.inSession = true;
  const { length } = windows();
  orbel.reconnect();
  // Exactly one more: the request that was given up neither blocks the new one nor is repeated
  // beside it.
  expect(windows()).toHaveLength(length + 1);
});

it('reads a bet anew when one of its matches is over, and once more while the result is missing', async () => {
  vi.useFakeTimers();
  const leg = { selection_id: 8, game_id: 80, outcome: 0 };
  const both = [{ ...leg, game_id: 70 }, leg];
  void provider.setFilterModel(startingFilter('open_bets'));
  orbel.answer('GET_BET_HISTORY', { bets: [bet(1, { events: both, possible_win: 145.5 })] });
  await vi.advanceTimersByTimeAsync(0);
  orbel.feed('SUBS_OPEN_BETS_SCORE', {});
  // Null for a match means that it is over.
  orbel.push('SUBS_OPEN_BETS_SCORE', { game: { 80: null } });
  await vi.advanceTimersByTimeAsync(1_000);
  // The leg still has no result, so the bet is read a second time within the next 30 seconds.
  orbel.answer('GET_BET_BY_ID', { bets: [bet(1, { events: both, possible_win: 145.5 })] });
  await vi.advanceTimersByTimeAsync(30_000);
  expect(orbel.asked('GET_BET_BY_ID')).toHaveLength(2);
  const events = [both[0], { ...leg, outcome: 1 }];
  orbel.answer('GET_BET_BY_ID', { bets: [bet(1, { events, possible_win: 49.5 })] });
  await vi.advanceTimersByTimeAsync(0);
  expect(provider.bets[0]?.possibleWin).toBe(49.5);
  // No result yet, since the leg was settled early; there is one once the bet is read again.
  orbel.answer('MATCH_RESULTS', { details: [] });
  await vi.advanceTimersByTimeAsync(60_000);
  // With the result there, the bet isn't read any more, and the empty answer about the match isn't
  // followed by another question on its own.
  expect([orbel.asked('GET_BET_BY_ID').length, orbel.asked('MATCH_RESULTS').length]).toEqual([2, 1]);
  void provider.refreshBet(1);
  orbel.answer('GET_BET_BY_ID', { bets: [bet(1, { events })] });
  await vi.advanceTimersByTimeAsync(0);
  orbel.answer('MATCH_RESULTS', { details: [{ match_id: 80, score: '2:1' }] });
  await vi.advanceTimersByTimeAsync(0);
  // The leg on match 70 is still open and has no result to show.
  expect(provider.bets[0]?.events.map(provider.scores.resultOf)).toEqual(['', '2:1']);
});

it('takes the answer to the latest filter only, keeps its list when a refresh fails, asks nothing for a guest', async () => {
  void provider.setFilterModel(startingFilter('open_bets'));
  const [early] = orbel.asked('GET_BET_HISTORY');
  void provider.setFilterModel(startingFilter('won'));
  orbel.answer('GET_BET_HISTORY', { bets: Array.from({ length: 20 }, (_, id) => bet(id + 1)) });
  // The answer to the first filter comes after the list has changed to won bets. Its bet 99 must
  // neither replace the twenty nor join them.
  orbel.channelStream.next({
    rid: early?.rid ?? '',
    data: { bets: [bet(99)] },
    error: false,
    errorText: '',
    errorCode: '',
  });
  await settle();
  expect(ids()).toHaveLength(20);
  void provider.getBets();
  orbel.answer('GET_BET_HISTORY', {}, 3);
  await settle();
  expect([provider.status, ids().length]).toEqual(['loaded', 20]);

  // From another wallet, the bets of the last one can't be cashed out.
  walletChanges.value++;
  expect(ids()).toEqual([]);

  user.isLoggedIn = false;
  await provider.getBets();
  orbel.reconnect();
  // Two filters, one refresh and the change of wallet make four. Neither the call nor the
  // reconnection of the guest adds a fifth.
  expect(orbel.asked('GET_BET_HISTORY')).toHaveLength(4);
});

it('shares one feed of offers, of which null takes one away', () => {
  const feed = new CashOutFeed(orbel);
  const one = { id: 5, cashOut: 7 };
  // As long as the feed has told nothing, the offer in the record counts.
  expect(feed.offerOf(one)).toBe(7);
  orbel.feed('SUBS_CASHOUT', {});
  orbel.push('SUBS_CASHOUT', { cashout: { 5: { amount: 7.5 }, 6: { amount: 1 } } });
  expect([feed.offerOf(one), feed.offerOf({ ...one, outcome: 'cashedOut' })]).toEqual([7.5, null]);
  // An entry without an amount leaves the last offer as it is; only null takes it away, and then
  // the 7 in the record doesn't count either.
  orbel.push('SUBS_CASHOUT', { cashout: { 5: {} } });
  expect(feed.offerOf(one)).toBe(7.5);
  orbel.push('SUBS_CASHOUT', { cashout: { 5: null } });
  expect(feed.offerOf(one)).toBeNull();
  orbel.reconnect();
  // After a refusal the offers of the last session don't count any more.
  orbel.answer('SUBS_CASHOUT', {}, 3);
  expect(feed.offerOf(one)).toBe(7);
});

it('cashes out once, and looks into the bet when the answer is lost', async () => {
  vi.useFakeTimers();
  const cashOut = new CashOutProvider(orbel);
  const record = { id: 5, cashedOutAmount: 0 } as BetHistoryModel;
  const order = { price: 8, partialAmount: 3, mode: 0 };
  const soldFor = (cashout_amount: number) => bet(5, { cashouts_history: [{ cashout_amount }] });
  // Not awaited, so that the second order meets the first one still under way.
  const ending = cashOut.cashOut(record, order);
  expect(await cashOut.cashOut(record, order)).toEqual({ result: 'busy' });
  await vi.advanceTimersByTimeAsync(0);
  // A rule has sold a part since the record was read.
  orbel.answer('GET_BET_BY_ID', { bets: [soldFor(10)] });
  await vi.advanceTimersByTimeAsync(0);
  expect(orbel.asked('CASH_OUT')[0]?.params).toEqual({ bet_id: 5, price: 8, partial_price: 3, mode: 0 });
  orbel.reconnect();
  await vi.advanceTimersByTimeAsync(0);
  // Still 10, so nothing shows that the sale went through: the state stays unknown, and the bet is
  // read again later.
  orbel.answer('GET_BET_BY_ID', { bets: [soldFor(10)] });
  await vi.advanceTimersByTimeAsync(3_000);
  expect([cashOut.stateOf(5), cashOut.stateOf(6)]).toEqual(['unknown', null]);
  // The rule has sold another part at the same time.
  orbel.answer('GET_BET_BY_ID', { bets: [soldFor(15)] });
  // From 10 to 15 is a rise of 5, enough to hold the 3 that were ordered. The result names the 3,
  // as the rest was sold by the rule.
  expect(await ending).toEqual({ result: 'done', amount: 3 });
  // The order went out once: after a lost answer the bet is only read, since a second order could
  // sell twice.
  expect([cashOut.stateOf(5), orbel.asked('CASH_OUT').length]).toEqual([null, 1]);

  // Where the whole bet is to be cashed out, a part that was sold doesn't count.
  const whole = cashOut.cashOut(record, { ...order, partialAmount: null });
  await vi.advanceTimersByTimeAsync(0);
  orbel.reconnect();
  await vi.advanceTimersByTimeAsync(0);
  orbel.answer('GET_BET_BY_ID', { bets: [soldFor(13)] });
  await vi.advanceTimersByTimeAsync(3_000);
  expect(cashOut.stateOf(5)).toBe('unknown');
  const cashouts_history = [
    { date: 1, cashout_amount: 13 },
    { date: 2, cashout_amount: 8 },
  ];
  // Only the outcome shows that the whole bet is gone. The amount is the 8 of the last sale, not
  // the 21 of both.
  orbel.answer('GET_BET_BY_ID', { bets: [bet(5, { outcome: 5, cashouts_history })] });
  await vi.advanceTimersByTimeAsync(0);
  orbel.answer('FIND_LOST_BETS');
  expect(await whole).toEqual({ result: 'done', amount: 8 });
});

it('asks only the account that a cash-out has left from what became of it', async () => {
  vi.useFakeTimers();
  accountId.value = '1';
  const cashOut = new CashOutProvider(orbel);
  const ending = cashOut.cashOut({ id: 5, cashedOutAmount: 0 } as BetHistoryModel, {
    price: 8,
    partialAmount: null,
    mode: 0,
  });
  await vi.advanceTimersByTimeAsync(0);
  // The account changes while the answer is still out.
  accountId.value = '2';
  orbel.reconnect();
  await vi.advanceTimersByTimeAsync(120_000);
  // Two minutes pass without one question, as the other account can't tell what became of the bet.
  // The empty list shows too that a whole cash-out is sent without reading the bet first.
  expect([cashOut.stateOf(5), orbel.asked('GET_BET_BY_ID')]).toEqual(['unknown', []]);
  // Has a connection of its own and has sent nothing, yet knows the open order: that is kept
  // outside the provider.
  const reloaded = new CashOutProvider(new ScriptedOrbel());
  expect(reloaded.stateOf(5)).toBe('unknown');
  accountId.value = '1';
  orbel.reconnect();
  await vi.advanceTimersByTimeAsync(0);
  orbel.answer('GET_BET_BY_ID', { bets: [bet(5, { outcome: 5 })] });
  await vi.advanceTimersByTimeAsync(0);
  orbel.answer('FIND_LOST_BETS');
  expect(await ending).toMatchObject({ result: 'done' });
  // The account is shared by the whole module, so the next test would inherit it.
  accountId.value = '';
});
