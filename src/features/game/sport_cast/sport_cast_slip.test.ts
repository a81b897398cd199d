/*
 * Checks the three answers of readSportCastMessage: a slip, null for closing it, and undefined for
 * anything else.
 */
import 'fake-indexeddb/auto';
import { beforeAll, expect, test } from 'vitest';
import { HiveService } from '@/core/storage/hive_service';
import { readSportCastMessage } from './sport_cast_slip';

beforeAll(() => HiveService.init());

/**
 * The 7 among the selections is no text and has to drop out. Only a decimal price is given, so
 * priceText stays empty.
 */
const slip = {
  command: 'addToBetslip',
  betslipUid: 'a1',
  betBuilderData: { Selection: ['Winner: Lions', 7], PriceDetails: { DecimalPrice: 3.18 } },
};

test('the bet builder’s page hands over a slip, closes it, and says things that are none', () => {
  expect(readSportCastMessage(JSON.stringify(slip))).toEqual({
    betslipUid: 'a1',
    selection: ['Winner: Lions'],
    priceText: '',
    decimalPrice: 3.18,
  });
  expect(readSportCastMessage(JSON.stringify({ ...slip, command: 'clearBetslip' }))).toBeNull();
  // The first entry has the right content but is an object, not text; the last lacks a betslipUid.
  for (const other of [slip, 'ready', '{', '[]', JSON.stringify({ command: 'addToBetslip' })])
    expect(readSportCastMessage(other)).toBeUndefined();
});
