/*
 * Checks what the bet history asks the back-end for: the time window of a filter, the conditions
 * of the request, the extra request for older open bets, and the choices offered. The filters
 * start from `startingFilter` and change single fields.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { asInt, asMap } from '@/core/json';
import { CUSTOM_PERIOD, periods, rangeOf } from '@/navigation/history/periods';
import {
  type BetHistoryFilterModel,
  getBetsHistory,
  getOlderOpenBets,
  historyBetTypes,
  resultTypeFrom,
  resultTypes,
  startingFilter,
  windowOfBets,
} from './bet_history_filter';

// The offered results depend on this configuration, so what one test sets would change the
// starting filter of the next.
afterEach(() => {
  vi.useRealTimers();
  CMSConfig.setFromMap({});
});

const DAY = 86_400;
const daysOf = (changes: Partial<BetHistoryFilterModel>) => {
  const { from, to } = windowOfBets({ ...startingFilter('won'), ...changes });
  return (to - from) / DAY;
};

it.each([
  // Each period reaches a day ahead: the device's clock may be slow.
  ['a month, so that no open bet is missing', {}, 30 + 1],
  ['the last day', { period: periods[0] }, 1 + 1],
  ['three days', { period: periods[1] }, 3 + 1],
  ['all time for a bet’s number', { betId: '7', period: periods[0] }, 30 * 365 + 1],
  ['the days that were named, to the end of the last', { dateRange: { start: 0, end: 2 * DAY - 1 } }, 2],
])('asks for %s', (_, changes, expected) => {
  // Four digits allow for about four seconds, which covers the range that ends one second before
  // midnight.
  expect(daysOf(changes)).toBeCloseTo(expected, 4);
});

it('counts the last day in', () => {
  // Months count from zero, so 2 is March. The hour of the first day is dropped.
  const { start, end } = rangeOf(new Date(2026, 2, 1, 15), new Date(2026, 2, 5));
  expect([new Date(start * 1000), new Date(end * 1000)]).toEqual([
    new Date(2026, 2, 1),
    new Date(2026, 2, 5, 23, 59, 59),
  ]);
});

it('names only what is chosen', () => {
  const where = (changes: Partial<BetHistoryFilterModel>) =>
    getBetsHistory({ ...startingFilter('bets'), ...changes }, { from: 1, to: 2 }).params.where;
  const window = { from_date: 1, to_date: 2, all_bet_types: true };
  expect(where({})).toEqual(window);
  // The custom period leaves no trace in the request, because the window is passed in separately.
  const chosen = { betTypeId: 3, sportId: 1, resultType: 'open_bets', period: CUSTOM_PERIOD } as const;
  const others = { ...window, bet_type: 3, sport_ids: [1] };
  // The code of open bets is 0, so a check for truthiness instead of null would lose the
  // condition.
  expect(where(chosen)).toEqual({ ...others, outcome: 0 });
  // A bet's number finds it however it has ended.
  expect(where({ ...chosen, betId: '77' })).toEqual({ ...others, bet_id: '77' });
});

it('misses no bet on the winner of a season, which is open for longer than a month', () => {
  const older = (changes: Partial<BetHistoryFilterModel> = {}) => {
    const where = getOlderOpenBets({ ...startingFilter('bets'), ...changes })?.params.where;
    const { from_date, to_date, outcome } = asMap(where);
    // Undefined if there is no request; otherwise the outcome, the length in days and the end.
    return where && [outcome, (asInt(to_date) - asInt(from_date)) / DAY, to_date];
  };
  // The older window ends just where the usual one begins, so the two leave no gap.
  expect(older()).toEqual([0, 365, windowOfBets(startingFilter('bets')).from]);
  // Won bets aren't open, and another period or a bet's number means that the player has asked for
  // something narrower.
  expect([older({ resultType: 'won' }), older({ period: periods[0] }), older({ betId: '7' })]).toEqual([
    ...[undefined, undefined, undefined],
  ]);
});

it('offers each bet type once, and the results that the partner names', () => {
  const ids = historyBetTypes().map(({ id }) => id);
  expect([ids[0], new Set(ids).size]).toEqual([null, ids.length]);
  expect(resultTypes()[0]).toBe('bets');
  // Unknown words are dropped, and the first known one becomes the starting result.
  CMSConfig.setFromMap({ accountNavigation: { history: { pages: ['won', 'nonsense', 'open-bets'] } } });
  expect([resultTypes(), startingFilter().resultType]).toEqual([['won', 'open_bets'], 'won']);
  // Undefined must not match the results whose outcome is null, which strict comparison ensures.
  expect([resultTypeFrom(0), resultTypeFrom('cashed-out'), resultTypeFrom(undefined)]).toEqual([
    ...['open_bets', 'cashed_out', undefined],
  ]);
});
