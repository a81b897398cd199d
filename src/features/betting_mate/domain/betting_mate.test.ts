// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest';
import { PartnerConfig } from '@/core/config/partner_config';
import type { JsonMap } from '@/core/json';
import { emptyAnswer } from '@/core/orbel/orbel_answer';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { SessionUserData } from '@/core/session/session_user_data';
import { BettingMate } from './betting_mate';

/**
 * By default the selection is ten times the game: game 6 has market 6 and selection 60, just as
 * `line` builds them. The game's id comes as text, so reading it is tested too.
 */
const tip = (game: number, price = 2, selection = game * 10) => ({
  game: String(game),
  market: game,
  selections: [selection],
  selection_prices: [price],
});
/** A game that has left the line before the assistant knows. */
const GONE = 99;
/**
 * The line's answer for the games asked about. The recommended selection costs 1.5 here but 2 in
 * the tip, which shows whose price is used. `GONE` can be asked for but is left out of the answer.
 */
const line = (...ids: number[]): JsonMap => ({
  subid: 'a',
  data: {
    sport: {
      1: {
        id: 1,
        game: Object.fromEntries(
          ids
            .filter((id) => id !== GONE)
            .map((id) => [
              id,
              {
                id,
                type: 0,
                team1_name: 'Alba',
                team2_name: 'Mar',
                market: {
                  // The tip isn't on the first market.
                  [900 + id]: { id: 900 + id, event: { 7: { id: 7, price: 9 } } },
                  [id]: { id, event: { [id * 10]: { id: id * 10, price: 1.5 } } },
                },
              },
            ]),
        ),
      },
    },
  },
});

let mate: BettingMate;
// Runs after every test, so each test has to open a `mate`.
afterEach(() => mate.dispose());

/** Null: the assistant's answers come by hand. */
const open = (recommendations: unknown[] | null) => {
  const orbel = new ScriptedOrbel({
    ...(recommendations && { process_ai_assistant: { details: { recommendations } } }),
    // Answers with just the games that the request filters by.
    get: ({ params }) =>
      line(...((params.where as { game: { id: { '@in': number[] } } }).game.id['@in'] ?? [])),
  });
  mate = new BettingMate(orbel, 25);
  return orbel;
};

/** Has the line tell of a change to the first game. */
async function change(orbel: ScriptedOrbel, game: JsonMap | null): Promise<void> {
  // "a" is the `subid` that `line` gave out. The change concerns game 6, so it only has an effect
  // in tests that recommend that game; null takes the game away.
  orbel.channelStream.next({ ...emptyAnswer('0'), data: { a: { sport: { 1: { game: { 6: game } } } } } });
  // A real wait, so that the change has reached `mate` when the caller looks. Under fake timers it
  // would hang until they are advanced.
  await new Promise((done) => setTimeout(done, 150));
}

it('shows what was recommended, and nothing in its place', async () => {
  // Selection 99 isn't on the market of game 2, so that card doesn't appear. Game 8 names no
  // selection and keeps its card, without a message. The entry without a game drops out of the
  // express, which leaves three legs.
  const orbel = open([
    { type: 'ORDINARY', messages: ['Why'], recommendations: [tip(1)] },
    { type: 'ordinary', recommendations: [tip(2, 2, 99)] },
    { type: 'ordinary', recommendations: [{ game: 8, market: 8 }] },
    { type: 'EXPRESS', recommendations: [tip(3), tip(4), tip(5), { game: null }] },
  ]);
  await vi.waitFor(() => expect(mate.multiple.legs).toHaveLength(3));
  // The query caps the number at 10.
  expect(orbel.asked('process_ai_assistant')[0]?.params.params).toEqual({ num_recommendations: 10 });
  expect(mate.single.items.map(({ game, market, message }) => [game.id, market.id, message])).toEqual([
    [1, 1, 'Why'],
    [8, 8, ''],
  ]);
  // 1.5 three times over is 3.375, from the line's prices; the tips' price of 2 would give 8.
  expect(mate.multiple.totalOdds).toBeCloseTo(1.5 ** 3, 1);
  // No multiple pays more than the partner allows.
  PartnerConfig.setFromMap({ max_odd_for_multiple_bet: 3 });
  expect(mate.multiple.totalOdds).toBe(3);
  // The configuration outlives the test, so the limit is taken back for the tests after it.
  PartnerConfig.setFromMap({});

  mate.multiple.removeMultiEvent(4);
  // Has no effect: two selections are left by now, and a multiple doesn't go below that.
  mate.multiple.removeMultiEvent(5);
  expect(mate.multiple.legs.map(({ game }) => game.id)).toEqual([3, 5]);
  // Not awaited, as the request is already sent when the call returns. The game to be replaced is
  // named both among the games of the bet and among those to leave out.
  void mate.multiple.refreshMultiEvent(3);
  expect(orbel.sent.at(-1)?.params.params).toEqual({
    game_ids: [3, 5],
    new_games_count: 1,
    exclude_game_ids: [3],
  });
});

it('keeps the card of a single bet without its selection: with what its market still has, or without the market', async () => {
  const orbel = open([{ type: 'ordinary', recommendations: [tip(6)] }]);
  await vi.waitFor(() => expect(mate.single.items).toHaveLength(1));
  // Counts the selections of the card's market as the game now has it. For a market that has left
  // the game, `indexOf` gives -1, and the result is undefined.
  const shown = () =>
    mate.single.items.map(({ game, market }) => game.market[game.market.indexOf(market)]?.events.length);
  await change(orbel, { market: { 6: { event: { 61: { id: 61, price: 3 } } } } });
  expect(shown()).toEqual([2]);
  // Takes away the recommended selection 60. The card stays, with selection 61.
  await change(orbel, { market: { 6: { event: { 60: null } } } });
  expect(shown()).toEqual([1]);
  await change(orbel, { market: { 6: null } });
  expect(shown()).toEqual([undefined]);
});

it('asks for a bet that wins what the player names, and drops an answer that comes too late', async () => {
  // Selections without a group around them, the other form in which one bet may come.
  const orbel = open([tip(6), tip(7)]);
  const builder = mate.quorvaneor;
  // A win equal to the stake means odds of 1, which isn't a valid wish.
  builder.updateAmounts({ betAmountText: '10', possibleWinText: '10' });
  expect(builder.isValid).toBe(false);
  builder.updateAmounts({ possibleWinText: '50' });
  builder.setRange([1.5, 9]);
  await builder.suggest();
  await vi.waitFor(() => expect(builder.legs).toHaveLength(2));
  // 50 divided by 10 gives the total of 5. The lower bound goes out as set, while the upper one is
  // lowered from 9 to 2.21.
  expect(orbel.sent.map(({ params }) => params.params)).toContainEqual({
    total_odd_price: 5,
    min_odd_per_game: 1.5,
    max_odd_per_game: 2.21,
  });
  expect(builder.canRefresh).toBe(false);

  builder.setFilterMode('events');
  const late = builder.suggest();
  // Resets while the request is under way: its answer must neither fill in the selections nor
  // leave the form loading.
  builder.resetForm();
  await late;
  expect([builder.legs, builder.isLoading, builder.betAmountText]).toEqual([[], false, '']);

  // In binary fractions, that is a little more than a hundred times as much.
  PartnerConfig.setFromMap({ max_odd_for_multiple_bet: 100 });
  builder.updateAmounts({ betAmountText: '1.13', possibleWinText: '113' });
  expect(builder.possibleWinError).toBe('');
  PartnerConfig.setFromMap({});
});

it('brings typed sums back after a reload, and in no other currency', () => {
  SessionUserData.currency = 'EUR';
  open([]);
  mate.quorvaneor.updateAmounts({ betAmountText: '10', possibleWinText: '50' });
  mate.dispose();
  open([]);
  // The second `mate` starts with the sum typed into the first, so sums are kept outside the
  // object.
  expect(mate.quorvaneor.possibleWinText).toBe('50');
  SessionUserData.currency = 'JPY';
  // The same builder now gives an empty text: the currency is looked up at each reading.
  expect(mate.quorvaneor.possibleWinText).toBe('');
});

it('keeps a paused selection in its place, and says which one has gone or was never there', async () => {
  const orbel = open([tip(6), tip(7), tip(GONE)]);
  const builder = mate.quorvaneor;
  builder.updateAmounts({ betAmountText: '10', possibleWinText: '50' });
  await builder.suggest();
  await vi.waitFor(() => expect(builder.legs).toHaveLength(2));
  // Three selections were recommended, but the line doesn't have `GONE`. The other two stay, and
  // the builder offers to refresh.
  expect([builder.problem, builder.canRefresh]).toEqual(['BETTING_MATE.SELECTION_GONE', true]);
  await change(orbel, { is_blocked: 1 });
  // One paused selection is enough to make the total odds 0.
  expect([builder.legs.map(({ isPaused }) => isPaused), builder.totalOdds]).toEqual([[true, false], 0]);
  // The game is open again but has lost the market, so the selection still counts as paused and
  // keeps its place.
  await change(orbel, { is_blocked: 0, market: { 6: null } });
  expect(builder.legs.map(({ isPaused }) => isPaused)).toEqual([true, false]);
  // Only the loss of the whole game removes the selection.
  await change(orbel, null);
  expect([builder.legs.length, builder.problem]).toEqual([1, 'BETTING_MATE.SELECTION_GONE']);
});

it('asks for other advice where what it had is used up, a minute later and while somebody looks', async () => {
  // Has to come before `open`, so that the timers `mate` sets are fake ones too.
  vi.useFakeTimers();
  const orbel = open([{ type: 'EXPRESS', recommendations: [tip(3), tip(GONE)] }]);
  const asked = async () => {
    // A second short of the minute, so the first call ends before another request is due.
    await vi.advanceTimersByTimeAsync(59_000);
    return orbel.asked('process_ai_assistant').length;
  };
  expect(await asked()).toBe(1);
  const leave = mate.multiple.addListener(() => {});
  expect(await asked()).toBe(2);
  leave();
  await asked();
  // 236 seconds have passed. Asking every minute would have made four requests, at 0, 60, 120 and
  // 180 seconds, but nobody has looked since second 118.
  expect(await asked()).toBe(3);
  vi.useRealTimers();
});

it('waits for the answer to the latest wish, whatever the line says of the former bet', async () => {
  const orbel = open(null);
  const builder = mate.quorvaneor;
  const answer = () => orbel.answer('BETTING_MATE_CONSTRUCTOR', { details: { recommendations: [tip(6)] } });
  builder.updateAmounts({ betAmountText: '10', possibleWinText: '50' });
  void builder.suggest();
  // Can follow at once, since `suggest` sends its request before it returns.
  answer();
  await vi.waitFor(() => expect(builder.legs).toHaveLength(1));
  builder.updateAmounts({ possibleWinText: '500' });
  void builder.suggest();
  // Changes the former bet while the second request is open. Its selection is shown as paused, but
  // the loading must go on until the new answer.
  await change(orbel, { is_blocked: 1 });
  expect([builder.isLoading, builder.legs[0]?.isPaused]).toEqual([true, true]);
  answer();
  await vi.waitFor(() => expect(builder.isLoading).toBe(false));
});
