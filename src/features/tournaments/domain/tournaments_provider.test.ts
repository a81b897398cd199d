// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { walletChanges } from '@/core/player';
import { TournamentDetailsProvider } from './tournament_details_provider';
import { TournamentJoins } from './tournament_joins';
import { ProductTypeId, StageEnum } from './tournament_model';
import { BaseTournamentsProvider } from './tournaments_provider';

/**
 * Plays the user. The field tells nobody of a change, so a test has to call `notifyListeners`
 * after setting it.
 */
class Guest extends ChangeNotifier {
  isLoggedIn = false;
}
class Provider extends BaseTournamentsProvider {}

const LIST = 'GET_CASINO_TOURNAMENT_LIST';
/**
 * Holds what `readTournament` can't do without: a number and four times. `more` comes last, so
 * that a test can replace or spoil any field.
 */
const record = (Id: number, more = {}) => {
  const date = '2026-12-30T10:00:00';
  const dates = { StartDate: date, EndDate: date, RegistrationStartDate: date, RegistrationEndDate: date };
  return { Id, Stage: 2, TypeId: 1, ...dates, ...more };
};

let orbel: ScriptedOrbel;
let user: Guest;
let joins: TournamentJoins;
let provider: Provider;

beforeEach(() => {
  // Comes before the providers are made, because a polled answer starts its timer in the
  // constructor.
  vi.useFakeTimers();
  orbel = new ScriptedOrbel();
  user = new Guest();
  // The provider and the details of a test share these joins, so joining once makes both ask
  // again.
  joins = new TournamentJoins(orbel);
  provider = new Provider(orbel, ProductTypeId.casino, LIST, { user, joins });
});
afterEach(() => {
  vi.useRealTimers();
  sessionStorage.clear();
});

/**
 * Moves the clock by nothing, but lets waiting promises go on, so that an answer is read before
 * the test looks.
 */
const settle = () => vi.advanceTimersByTimeAsync(0);
const ids = () => provider.tournaments.map(({ id }) => id);

/** Answers the question for the latest fee, which comes before each request to join. */
async function tellFee(RegistrationAmount: number): Promise<void> {
  // 1, 2 and 7 are the tournaments that the tests join. `read` picks the one with its own number
  // and ignores the rest.
  orbel.answer('GET_TOURNAMENT', { result: [1, 2, 7].map((id) => record(id, { RegistrationAmount })) });
  await settle();
}

it('keeps what it has when an answer is bad, skips a bad record, and asks anew only while somebody looks', async () => {
  // Being listened to is what counts as somebody looking; `refresh` doesn't poll without it.
  const stop = provider.addListener(() => {});
  void provider.answer.load();
  // The time of the second can't be read and the third is no record at all. Each is skipped by
  // itself, and 1 and 3 remain.
  orbel.answer(LIST, {
    result: [record(1), record(2, { StartDate: 'soon' }), null, record(3, { TypeId: 2 })],
  });
  await settle();
  expect(ids()).toEqual([1, 3]);
  provider.applyFilters({ ...provider.filters, onlyFree: true });
  expect(ids()).toEqual([1]);
  // Number 3 comes back without a new answer, so the filter must not have removed it from the kept
  // list.
  provider.applyFilters({ ...provider.filters, onlyFree: false });
  expect(ids()).toEqual([1, 3]);

  await vi.advanceTimersByTimeAsync(30_000);
  // The load and one poll, which is due every 30 seconds.
  expect(orbel.asked(LIST)).toHaveLength(2);
  // The third argument is the code of an error. A failed poll must neither empty the list nor show
  // an error in its place.
  orbel.answer(LIST, {}, 3);
  await settle();
  expect([ids(), provider.answer.status]).toEqual([[1, 3], 'loaded']);
  stop();
  await vi.advanceTimersByTimeAsync(120_000);
  // Counted only after four periods, so that a request already on its way when the listener left
  // doesn't matter.
  const { length } = orbel.asked(LIST);
  await vi.advanceTimersByTimeAsync(120_000);
  expect(orbel.asked(LIST)).toHaveLength(length);
});

it('tells a list of which nothing can be read from an empty one', async () => {
  void provider.answer.load();
  // The one record has no end and is skipped. Nothing is left of a list that had something in it,
  // which has to be an error and not "no tournaments".
  orbel.answer(LIST, { result: [record(1, { EndDate: null })] });
  await settle();
  expect(provider.answer.status).toBe('error');
});

it('asks once for several taps on stages, and an answer without a list ends the waiting', async () => {
  provider.addListener(() => {});
  void provider.answer.load();
  orbel.answer(LIST, { result: [record(1)] });
  await settle();
  // Running is replaced by `all` before the wait is over, so it's never asked for: the requests
  // are the default [3, 2] and then [].
  provider.applyFilters({ ...provider.filters, stages: [StageEnum.running] });
  provider.applyFilters({ ...provider.filters, stages: [StageEnum.all] });
  provider.applyFilters({ ...provider.filters, onlyFree: true });
  expect(provider.isChanging).toBe(true);
  await vi.advanceTimersByTimeAsync(600);
  expect(orbel.asked(LIST).map(({ params }) => params.stage_list)).toEqual([[3, 2], []]);
  // An answer without `result` counts as an empty list here, unlike one whose records can't be
  // read.
  orbel.answer(LIST, {});
  await settle();
  expect([provider.isChanging, ids()]).toEqual([false, []]);
});

it('joins once, and has the lists asked for again; what another device has joined counts as well', async () => {
  provider.addListener(() => {});
  void provider.answer.load();
  const own = { id: 1, product: ProductTypeId.casino, isParticipated: false, registrationAmount: 5 };
  const first = joins.join(own);
  // `isBusy` is read before the second tap is awaited. That tap gives null and sends nothing,
  // while the first goes on.
  expect([joins.isBusy(1), await joins.join(own)]).toEqual([true, null]);
  // The fee is the same 5 that the player has read, so only now does the request to join go out.
  await tellFee(5);
  const [request] = orbel.asked('join_to_tournament');
  expect(request?.rid).toMatch(/^JOIN_TO_TOURNAMENT_TournamentType\.casino#/);
  orbel.answer('join_to_tournament', { result: 0 });
  expect(await first).toMatchObject({ is: 'done' });
  // The list is asked for a second time because `joins.count` went from 0 to 1.
  expect([joins.isJoined(own), orbel.asked(LIST).length]).toEqual([true, 2]);

  const other = { ...own, id: 2 };
  const second = joins.join(other);
  await tellFee(5);
  // 1013 says that the player is in already. `join` turns this refusal into success and notes the
  // tournament as joined.
  orbel.answer('join_to_tournament', {}, 1013);
  expect(await second).toMatchObject({ is: 'done' });
  expect(joins.isJoined(other)).toBe(true);

  user.isLoggedIn = true;
  user.notifyListeners();
  // One load, one request after each of the two joins, and one after the login.
  expect(orbel.asked(LIST)).toHaveLength(4);

  // Some lists are late; after a while they say that the partner has taken the player out.
  const list = async () => {
    void provider.answer.load();
    orbel.answer(LIST, { result: [record(1)] });
    await settle();
    return joins.isJoined(own);
  };
  // The list says that the player isn't in, but the join is younger than `LATE_MS`, so the list is
  // taken to be late.
  expect(await list()).toBe(true);
  await vi.advanceTimersByTimeAsync(60_000);
  // Number 1 is given up, as the list still denies it after a minute. Number 2 isn't in that list,
  // so `compare` has nothing to go by and leaves it joined.
  expect([await list(), joins.isJoined(other)]).toEqual([false, true]);

  // The player's other wallet is an account of its own.
  walletChanges.value++;
  expect(joins.isJoined(other)).toBe(false);
});

it('joins nothing at another fee than the player has read, and has the lists asked for again', async () => {
  provider.addListener(() => {});
  void provider.answer.load();
  // The player has read that it's free, while the back-end will say 5.
  const own = { id: 1, product: ProductTypeId.casino, registrationAmount: 0 };
  const joining = joins.join(own);
  await tellFee(5);
  expect(await joining).toMatchObject({ is: 'refused' });
  // No request to join went out. The list is asked for again because a noted fee raises
  // `joins.count` just as a join does.
  expect([orbel.asked('join_to_tournament').length, orbel.asked(LIST).length]).toEqual([0, 2]);
  // The next question names that fee, also where the list doesn't.
  expect([joins.feeOf(own), joins.feeOf({ ...own, registrationAmount: 10 })]).toEqual([5, 10]);
  // The noted fee is kept under the number and the listed fee, "1 0". `feeOf` now gives 5, the
  // latest is 5 too, and the request goes out.
  void joins.join(own);
  await tellFee(5);
  expect(orbel.asked('join_to_tournament')).toHaveLength(1);
});

it('shows its own tournament, also where the back-end lists others as well', async () => {
  const of = { user, joins };
  const { record: shown } = new TournamentDetailsProvider(orbel, 7, ProductTypeId.casino, undefined, of);
  const answer = async (...ids: number[]) => {
    void shown.load();
    orbel.answer('GET_TOURNAMENT', { result: ids.map((id) => record(id)) });
    await settle();
    return shown.data?.map(({ id }) => id);
  };
  // Before the tournament has ever been seen, a list of others proves nothing, so there are still
  // no data.
  expect(await answer(1, 2)).toBeUndefined();
  // The three answers come in this order and build on each other: 7 is found, then kept when only
  // others are listed, and gone once the list is empty.
  expect([await answer(1, 7), await answer(1, 2), await answer()]).toEqual([[7], [7], []]);
});

it('waits for a long table on a slow line, and asks for it no second time meanwhile', async () => {
  const { board } = new TournamentDetailsProvider(orbel, 7, ProductTypeId.casino, undefined, { user, joins });
  void board.load();
  // 45 seconds are within the 60 that `BOARD_MS` allows, so the first request is still awaited and
  // the second `load` does nothing.
  await vi.advanceTimersByTimeAsync(45_000);
  void board.load();
  expect(orbel.asked('GET_TOURNAMENT_STATS')).toHaveLength(1);
  const best = [{ PlayerId: 48_120_112, Place: 1 }];
  // The list lies in a map of the same name, inside the first item of the result. Without
  // `CurrentPlayer` the player is read as empty, and no row is added for them.
  orbel.answer('GET_TOURNAMENT_STATS', { result: [{ TopPlayerList: { TopPlayerList: best } }] });
  await settle();
  expect(board.data?.users).toHaveLength(1);

  // Whoever joins stands in the table at once.
  board.addListener(() => {});
  void joins.join({ id: 7, product: ProductTypeId.casino, registrationAmount: 0 });
  // The fee has to equal the 0 given to `join`; another one would be refused and no join would
  // follow.
  await tellFee(0);
  orbel.answer('join_to_tournament', { result: 0 });
  await settle();
  expect(orbel.asked('GET_TOURNAMENT_STATS')).toHaveLength(2);
});

it('tells the last places as soon as the tournament has ended, also on a long table', async () => {
  const of = { user, joins };
  // The board takes its end from `record.data`, so the tournament has to be read before the board
  // is.
  const details = new TournamentDetailsProvider(orbel, 7, ProductTypeId.casino, undefined, of);
  const EndDate = new Date(Date.now() + 5_000).toISOString();
  void details.record.load();
  orbel.answer('GET_TOURNAMENT', { result: [record(7, { EndDate })] });
  await settle();
  details.board.addListener(() => {});
  void details.board.load();
  // With 3,000 rows the board is due only at every third tick, as 3,000 / 1,000 is 3. Polling
  // alone would need far longer than this test waits.
  const best = Array.from({ length: 3_000 }, (_, i) => ({ PlayerId: i + 1, Place: i + 1 }));
  orbel.answer('GET_TOURNAMENT_STATS', { result: [{ TopPlayerList: { TopPlayerList: best } }] });
  // Past the end at 5 seconds but well before the first tick at 30, so the second request can only
  // come from the end of the tournament.
  await vi.advanceTimersByTimeAsync(8_500);
  expect(orbel.asked('GET_TOURNAMENT_STATS')).toHaveLength(2);
});
