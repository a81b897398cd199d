/*
 * Pins the size of the bet-type table, one full row and the lookup by number.
 */
import { expect, it } from 'vitest';
import { BetTypeEnum } from './bet_types';

it('knows the bet types', () => {
  expect(BetTypeEnum.values).toHaveLength(29);
  expect(BetTypeEnum.fromStandartBetType(50)).toBe(BetTypeEnum.betBuilder);
  // Trixie has number 5, but only basic types are searched.
  expect(BetTypeEnum.fromStandartBetType(5)).toBeUndefined();
  expect(BetTypeEnum.yankee).toMatchObject({
    name: 'yankee',
    type: 6,
    eventsCount: 4,
    minFold: 2,
    maxFold: 4,
  });
});
