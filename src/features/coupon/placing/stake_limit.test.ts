/*
 * Checks which message `explainLimit` picks for a refused stake and what sum per line it names, or
 * that it gives null where no explanation applies.
 */
import { afterAll, expect, it } from 'vitest';
import { setTranslations } from '@/core/language/tr';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import { SessionUserData } from '@/core/session/session_user_data';
import type { BetItemModel } from '../domain/bet_item';
import { explainLimit } from './stake_limit';

afterAll(() => setTranslations(new Map(), 'en'));

const answer = { data: { Data: { ErrorData: { MaxAllowedBetStake: 60 } } } } as unknown as CustomOrbelAnswer;

it.each([
  ['on all combinations', { stakesCount: 3 }, 90, 0, 'LIMIT_OF_ALL_LINES 20.00\u00a0€'],
  ['each way', { stakesCount: 2, isEachWay: true }, 90, 0, 'LIMIT_EACH_WAY 30.00\u00a0€'],
  ['with what is placed already', { stakesCount: 1 }, 70, 50, 'LIMIT_WITH_PLACED 10.00\u00a0€'],
  ['as the field has it, which needs no words', { stakesCount: 1 }, 90, 0, null],
  ['below the limit, which isn’t why it was refused', { stakesCount: 3 }, 60, 0, null],
])('says what can be staked in place of a stake %s', (_, odds, stake, oldBetAmount, expected) => {
  SessionUserData.currency = 'EUR';
  const names = ['LIMIT_OF_ALL_LINES', 'LIMIT_EACH_WAY', 'LIMIT_WITH_PLACED'];
  // Each text is its own name plus `{line}`, so one string shows both the choice and the sum.
  setTranslations(new Map(names.map((name) => [`COUPON.PLACING.${name}`, `${name} {line}`])), 'en');
  const bet = { odds, calculation: { stake }, editBet: { oldBetAmount } } as unknown as BetItemModel;
  expect(explainLimit(answer, [bet])).toBe(expected);
});
