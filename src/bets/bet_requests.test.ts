/*
 * Checks the helpers that limit stakes and requested odds, and the readers that turn back-end maps
 * into bonuses and bet-builder odds. PartnerConfig and SessionUserData are shared state, so what
 * one test sets stays for the tests after it.
 */
import { afterAll, expect, it } from 'vitest';
import { PartnerConfig } from '@/core/config/partner_config';
import { SessionUserData } from '@/core/session/session_user_data';
import { readBetBonuses } from './bet_bonuses';
import { readBetBuilderOdds } from './bet_builder_odds';
import { getConvertedName } from './bonus_items';
import { calculateMaxCounterOfferPrice } from './counter_offer';
import { maxStakeText } from './max_bet';

afterAll(() => PartnerConfig.setFromMap({}));

it('finds the highest stake and the highest odds that may be asked for', () => {
  // 57.89 over ten stakes is 5.789 and must give 5.78, since ten stakes of 5.79 would exceed the
  // limit. What is already staked comes off first, never below zero, and a balance of 100 replaces
  // the limit of 5000.
  expect([
    maxStakeText(58, { stakesCount: 10 }),
    maxStakeText(57.89, { stakesCount: 10 }),
    maxStakeText(100, { stakesCount: 1, staked: 20 }),
    maxStakeText(5, { stakesCount: 1, staked: 20 }),
    maxStakeText(5000, { stakesCount: 3, balance: 100 }),
  ]).toEqual([...['5.80', '5.78', '80.00', '0.00', '33.33']]);
  PartnerConfig.setFromMap({ odds_raised_percent: 20 });
  // The figures fit a division by 1 - 0.2: 2 / 0.8 = 2.5 and 1.33 / 0.8 = 1.6625, cut to 1.66.
  // Multiplying by 1.2 would give 2.4.
  expect([calculateMaxCounterOfferPrice(2), calculateMaxCounterOfferPrice(1.33)]).toEqual([2.5, 1.66]);
});

it('reads free bets and boosts, the smallest first', () => {
  SessionUserData.currency = 'EUR';
  const free = (id: number, amount: number, expires: number, limits: object[] = []) => ({
    id,
    amount,
    expiration_date: expires,
    freebet_max_payouts: limits,
  });
  const { freeBetSwitcher, profitBoosterSwitcher } = readBetBonuses({
    details: [
      free(1, 20, 200, [{ Currency: 'EUR', MaxPercent: 50 }]),
      free(4, 5, 0),
      free(2, 5, 300, [{ Currency: 'USD', MaxAmount: 9 }]),
      {
        ...free(3, 5, 100),
        amount_percent: 10,
        boost_max_bet_amounts: [{ Currency: 'EUR', MaxBetAmount: 40 }],
      },
    ],
  });
  // Equal amounts go by their end, the endless one last: 3, 2, 4. Half of 20 limits bonus 1 to 10;
  // the USD limit of bonus 2 doesn't count for EUR.
  expect(freeBetSwitcher.map(({ id, maxPayout }) => [id, maxPayout])).toEqual([
    [3, 0],
    [2, 0],
    [4, 0],
    [1, 10],
  ]);
  // The third one has no end to name.
  expect(freeBetSwitcher.map(getConvertedName)).toEqual([
    '\u20665.00\u00a0€\u2069 COUPON.EXP_DATE',
    '\u20665.00\u00a0€\u2069 COUPON.EXP_DATE',
    '\u20665.00\u00a0€\u2069',
    '\u206620.00\u00a0€\u2069 COUPON.EXP_DATE',
  ]);
  expect(profitBoosterSwitcher).toMatchObject([{ id: 3, amountPercent: 10, maxBetAmount: 40 }]);
});

it('finds the odds of a bet builder on whichever level they are', () => {
  expect(readBetBuilderOdds({ details: { TotalOdd: 4.35, RejectedIds: ['5', 6, 'x'] } })).toEqual({
    totalOdd: 4.35,
    rejectedIds: [5, 6],
  });
  expect(readBetBuilderOdds({ data: { TotalOdd: 3 } })).toEqual({ totalOdd: 3, rejectedIds: [] });
  expect(readBetBuilderOdds({})).toEqual({ totalOdd: null, rejectedIds: [] });
});
