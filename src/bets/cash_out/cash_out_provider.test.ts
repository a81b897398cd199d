/*
 * Plays cash-out orders against a scripted socket and checks what the provider concludes from
 * them. Each order is started without waiting for it, sent by letting the fake clock run for 0 ms,
 * and then either answered or cut off by a reconnect. After a lost answer the result has to come
 * from the scripted bet record, the list of other bets and the purse. Fake timers must be on
 * before the order starts, or the waits would take real time.
 */
import { afterEach, expect, it, vi } from 'vitest';
import type { JsonMap } from '@/core/json';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { endPlayer } from '@/core/player';
import type { BetHistoryModel } from '../record/bet_history_model';
import { CashOutProvider } from './cash_out_provider';

afterEach(() => {
  endPlayer();
  vi.useRealTimers();
});

const placed = { id: 7, cashedOutAmount: 0 } as BetHistoryModel;
const SOLD = { outcome: 5, cashouts_history: [{ date: 1, cashout_amount: 9.5 }] };
/** A rule has sold a part in the same second. */
const SOLD_TOO = { outcome: 5, cashouts_history: [{ date: 1, cashout_amount: 2 }, ...SOLD.cashouts_history] };
/**
 * The same outcome as a sold bet, but without a sale in its history: what tells an edit is another
 * bet whose old_bet_id is 7.
 */
const EDITED = { outcome: 5 };

// The same record means different things: with SOLD, a refused order was beaten by another sale,
// while a lost one is taken to have made the sale itself. With two sales in one second, 9.5 and 2,
// the amount stays null.
it.each<[string, partialAmount: number | null, isRefused: boolean, bet: JsonMap, expected: object]>([
  ['refused', null, true, { outcome: 0 }, { result: 'refused' }],
  ['refused, since a rule was quicker', null, true, SOLD, { result: 'soldBefore', amount: 9.5 }],
  ['refused, since the bet was edited', null, true, EDITED, { result: 'replaced' }],
  ['refused for a part, since a rule was quicker', 4, true, SOLD, { result: 'soldBefore', amount: 9.5 }],
  ['lost', null, false, SOLD, { result: 'done', amount: 9.5 }],
  ['lost, after a part in the same second', null, false, SOLD_TOO, { result: 'done', amount: null }],
  ['lost, and the bet was edited', null, false, EDITED, { result: 'replaced' }],
  ['lost for a part, and the bet was edited', 4, false, EDITED, { result: 'replaced' }],
  ['lost, and so is the bet', null, false, { outcome: 1 }, { result: 'notDone', isSettled: true }],
])('an order that is %s', async (_, partialAmount, isRefused, bet, expected) => {
  vi.useFakeTimers();
  // The comparison with EDITED is by identity, which works because the table passes the very same
  // object. In the other cases bet 8 is unrelated to bet 7.
  const orbel = new ScriptedOrbel({
    GET_BET_BY_ID: { bets: [{ id: 7, events: [], ...bet }] },
    FIND_LOST_BETS: { bets: [{ id: 8, ...(bet === EDITED && { old_bet_id: 7 }) }] },
  });
  const provider = new CashOutProvider(orbel);
  const outcome = provider.cashOut(placed, { price: 9.6, partialAmount, mode: 0 });
  await vi.advanceTimersByTimeAsync(0);
  if (isRefused) orbel.answer('cashout', { result: 2468 });
  else orbel.reconnect();
  await vi.advanceTimersByTimeAsync(0);
  // The race turns an order that is still pending into a plain mismatch instead of a test that
  // hangs. It also proves that no look-up here needs the clock to move on.
  expect(await Promise.race([outcome, 'still looked up'])).toMatchObject(expected);
});

it.each([null, 4])(
  'knows before the history whether anything is left of a bet, of which %s was sold',
  async (partialAmount) => {
    vi.useFakeTimers();
    // The record goes on showing an open bet without sales, so whatever isGone knows must come
    // from the order itself.
    const orbel = new ScriptedOrbel({ GET_BET_BY_ID: { bets: [{ id: 7, outcome: 0, events: [] }] } });
    const provider = new CashOutProvider(orbel);
    const outcome = provider.cashOut(placed, { price: 9.6, partialAmount, mode: 0 });
    await vi.advanceTimersByTimeAsync(0);
    expect(provider.isGone(7)).toBe(false);
    orbel.answer('cashout', { result: 0 });
    await outcome;
    expect(provider.isGone(7)).toBe(partialAmount === null);
    // The player has just read it: a rule of theirs hasn't sold as much.
    expect([provider.takeTold(7), provider.takeTold(7)]).toEqual([partialAmount ?? 9.6, 0]);
  },
);

it('names what was paid, and not the offer, to players who accept any', async () => {
  vi.useFakeTimers();
  const orbel = new ScriptedOrbel({ GET_BET_BY_ID: { bets: [{ id: 7, events: [], ...SOLD }] } });
  const outcome = new CashOutProvider(orbel).cashOut(placed, { price: 9.6, partialAmount: null, mode: 2 });
  await vi.advanceTimersByTimeAsync(0);
  orbel.answer('cashout', { result: 0 });
  // The 9.5 comes from the bet's history; the order was made at 9.6.
  expect(await outcome).toEqual({ result: 'done', amount: 9.5 });
});

/**
 * An open bet with one sale in its history for each amount; without arguments, the history is
 * empty.
 */
const soldFor = (...amounts: number[]) => ({
  bets: [
    {
      id: 7,
      outcome: 0,
      events: [],
      cashouts_history: amounts.map((cashout_amount) => ({ cashout_amount })),
    },
  ],
});
const PART = { price: 9.6, partialAmount: 4, mode: 0 };

// The player had 100 before the order. A balance of 104 fits a part of 4 that was paid, yet
// without a sale in the history it proves nothing. Nor does 94 disprove it: 100 + 4 - 10 is what a
// stake of 10 would leave.
it.each<[string, balance: number, inHistoryAfterMs: number, expected: object]>([
  ['the player’s money is what it was', 100, Infinity, { result: 'notDone', isSettled: false }],
  ['money has come', 104, Infinity, { result: 'unclear' }],
  ['a stake may hide that it has come', 94, Infinity, { result: 'unclear' }],
  ['the history is late', 104, 24_000, { result: 'done', amount: 4 }],
])('a part whose answer is lost, where %s', async (_, balance, lateMs, expected) => {
  vi.useFakeTimers();
  const start = performance.now();
  const orbel = new ScriptedOrbel({
    // A function, so that each look-up reads the record as it is at that moment: empty until the
    // fake clock has passed lateMs, then with the sale of 4.
    GET_BET_BY_ID: () => (performance.now() - start < lateMs ? soldFor() : soldFor(4)),
    READ_PURSE: { data: { profile: { 1: { balance } } } },
  });
  const outcome = new CashOutProvider(orbel, undefined, () => 100).cashOut(placed, PART);
  await vi.advanceTimersByTimeAsync(0);
  orbel.reconnect();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await outcome).toEqual(expected);
});

it('takes no part for the next one that a late history tells only now', async () => {
  vi.useFakeTimers();
  let told = soldFor();
  const orbel = new ScriptedOrbel({
    GET_BET_BY_ID: () => told,
    READ_PURSE: { data: { profile: { 1: { balance: 104 } } } },
  });
  const provider = new CashOutProvider(orbel, undefined, () => 104);
  const first = provider.cashOut(placed, PART);
  await vi.advanceTimersByTimeAsync(0);
  orbel.answer('cashout', { result: 0 });
  expect(await first).toMatchObject({ result: 'done' });
  const second = provider.cashOut(placed, PART);
  await vi.advanceTimersByTimeAsync(0);
  // The first order's sale shows up only while the second is being looked up. Both are for 4, so
  // the amount can't tell them apart; the purse, still at 104, shows that no more money came.
  told = soldFor(4);
  orbel.reconnect();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await second).toMatchObject({ result: 'notDone' });
});

it('takes no part that was looked up for the next one, though the bet could not be read in between', async () => {
  vi.useFakeTimers();
  let told: JsonMap = soldFor();
  const orbel = new ScriptedOrbel({
    GET_BET_BY_ID: () => told,
    READ_PURSE: { data: { profile: { 1: { balance: 104 } } } },
  });
  const provider = new CashOutProvider(orbel, undefined, () => 104);
  const first = provider.cashOut(placed, PART);
  await vi.advanceTimersByTimeAsync(0);
  told = soldFor(4);
  orbel.reconnect();
  await vi.advanceTimersByTimeAsync(0);
  expect(await first).toEqual({ result: 'done', amount: 4 });

  // The bet can't be read while the second order is placed, so no fresh history is there to
  // compare with. The sale of 4 that appears afterwards was already credited to the first order
  // and must not count again.
  told = { result: 1 };
  const second = provider.cashOut(placed, PART);
  await vi.advanceTimersByTimeAsync(0);
  told = soldFor(4);
  orbel.reconnect();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await second).toMatchObject({ result: 'notDone' });
});
