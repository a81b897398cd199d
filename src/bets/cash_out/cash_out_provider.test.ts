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

const SOLD = { outcome: 5, cashouts_history: [{ date: 1, cashout_amount: 9.5 }] };

const EDITED = { outcome: 5 };

it.each<[string, partialAmount: number | null, isRefused: boolean, bet: JsonMap, expected: object]>([
  ['refused', null, true, { outcome: 0 }, { result: 'refused' }],
  ['refused, since a rule was quicker', null, true, SOLD, { result: 'soldBefore', amount: 9.5 }],
  ['refused, since the bet was edited', null, true, EDITED, { result: 'replaced' }],
  ['refused for a part, since a rule was quicker', 4, true, SOLD, { result: 'refused' }],
  ['lost', null, false, SOLD, { result: 'done' }],
  ['lost, and the bet was edited', null, false, EDITED, { result: 'replaced' }],
  ['lost for a part, and the bet was edited', 4, false, EDITED, { result: 'replaced' }],
  ['lost, and so is the bet', null, false, { outcome: 1 }, { result: 'notDone', isSettled: true }],
])('an order that is %s', async (_, partialAmount, isRefused, bet, expected) => {
  vi.useFakeTimers();
  const orbel = new ScriptedOrbel({
    GET_BET_BY_ID: { bets: [{ id: 7, events: [], ...bet }] },
    FIND_LOST_BETS: { bets: [{ id: 8, ...(bet === EDITED && { old_bet_id: 7 }) }] },
  });
  const provider = new CashOutProvider(orbel);
  const placed = { id: 7, cashedOutAmount: 0 } as BetHistoryModel;
  const outcome = provider.cashOut(placed, { price: 9.6, partialAmount, mode: 0 });
  await vi.advanceTimersByTimeAsync(0);
  if (isRefused) orbel.answer('cashout', { result: 2468 });
  else orbel.reconnect();
  await vi.advanceTimersByTimeAsync(0);
  expect(await Promise.race([outcome, 'still looked up'])).toMatchObject(expected);
});
