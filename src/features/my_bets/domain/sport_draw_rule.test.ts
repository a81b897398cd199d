/*
 * Reads a draw out of raw settings and checks which bets get a text for it. Each case changes one
 * thing about a bet of 20 EUR that is in the draw, so a wrong result points at a single condition.
 */
import { expect, it } from 'vitest';
import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { SessionUserData } from '@/core/session/session_user_data';
import { drawTooltip, readSportDrawRule } from './sport_draw_rule';

/**
 * Both spellings of the keys are mixed on purpose, as the reader takes either. EUR has its higher
 * range first because the first one that fits wins: a stake of 50 stops there, while 20 goes on to
 * the range from 10.
 */
const sportDraw = {
  startTime: '2026-01-01T00:00:00Z',
  end_time: '2026-02-01T00:00:00Z',
  outcomeInclude: ['0', 3],
  minTotalOddDecimal: 2,
  ranges: {
    USD: [{ minAmount: 1, tooltip: 'draw_range_1' }],
    EUR: [
      { minAmount: 50, tooltip: 'draw_range_3' },
      { min_amount: 10, tooltip: 'draw_range_2' },
    ],
  },
};

it.each([
  ['by its stake', {}, 'TOOLTIP_2'],
  ['by a higher stake', { amount: 50 }, 'TOOLTIP_3'],
  ['with too little', { amount: 9 }, ''],
  ['lost', { outcome: 'lost' }, ''],
  ['at low odds', { k: 1.9 }, ''],
  ['with a free bet', { isBonusBet: true }, ''],
  ['placed too late', { dateTime: Date.parse('2026-02-01T00:00:00Z') / 1000 }, ''],
] as const)('tells the draw of a bet %s', (_, fields, expected) => {
  SessionUserData.currency = 'EUR';
  const rule = readSportDrawRule({ sportsbook: { betHistory: { sportDraw } } });
  const placed = { dateTime: Date.parse('2026-01-15T00:00:00Z') / 1000, outcome: 'notResulted', k: 2.5 };
  const bet = { ...placed, amount: 20, isBonusBet: false, ...fields } as BetHistoryModel;
  // An empty expectation stays empty instead of becoming a bare prefix.
  expect(rule && drawTooltip(rule, bet)).toBe(expected && `BET_HISTORY.SPORT_DRAW.${expected}`);
});

it('knows no draw where the settings have none', () => {
  expect(readSportDrawRule({})).toBeNull();
  // Ranges alone aren't enough: without its times the draw reads as null.
  expect(readSportDrawRule({ sportsbook: { betHistory: { sportDraw: { ranges: {} } } } })).toBeNull();
});
