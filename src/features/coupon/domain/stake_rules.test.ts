/*
 * Checks the rules for a typed stake and for asked-for odds, and the text that a broken rule turns
 * into. A table runs checkStake through its rules in order: least stake, cap of a boost, then
 * cover by the balance. The expected numbers rest on the config and currency that beforeAll sets,
 * so a change there moves the limits in the rows.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { ProfitBoosterItemModel } from '@/bets/bonus_items';
import { PartnerConfig } from '@/core/config/partner_config';
import { setTranslations, tr } from '@/core/language/tr';
import { SessionUserData } from '@/core/session/session_user_data';
import { checkOffer, checkStake, type StakeRules } from './stake_rules';
import { verdictText } from './verdict';

beforeAll(() => {
  SessionUserData.currency = 'EUR';
  PartnerConfig.setFromMap({
    currency: 'EUR',
    min_bet_stakes: { EUR: 0.8 },
    min_sub_bet_stakes: { EUR: 0.1 },
    minimum_offer_amount: 5,
    odds_raised_percent: 20,
  });
});
afterAll(() => {
  PartnerConfig.setFromMap({});
  setTranslations(new Map(), 'en');
});

/**
 * The cap of 20 lies below the default balance of 50, so a stake of 21 meets the rule of the boost
 * and not that of the balance.
 */
const boost: ProfitBoosterItemModel = {
  id: 1,
  expirationDate: 0,
  betTypes: [],
  switcherType: 'profitBoosterSwitcher',
  amountPercent: 10,
  maxBetAmount: 20,
};
const LEAST = 'COUPON.VALIDATION.MIN_BET_ERROR';
/**
 * Expected where stakesCount is above 1, or above 2 for each way, and no placed bet is being
 * replaced. A single each way is paid twice but still gets the other key, with 0.8 / 2 = 0.4 as
 * its least.
 */
const LEAST_OF_EACH = 'COUPON.VALIDATION.MIN_SUB_BET_ERROR';

// Six lines of 0.13 make 0.78, under the 0.8 of a whole bet; 0.8 / 6 is 0.133, which goes up to
// 0.14. With a placed bet the whole counts: 6 × 0.05 + 0.4 = 0.7 is still too little.
it.each<[string, string, Partial<StakeRules>, object | null]>([
  ['a sum that binary fractions miss', '0.1', { stakesCount: 8 }, null],
  ['below the minimum', '0.79', {}, { key: LEAST, amount: 0.8 }],
  ['no number', '5,', {}, { key: LEAST }],
  ['below the minimum of one line', '0.09', { stakesCount: 20 }, { key: LEAST_OF_EACH, amount: 0.1 }],
  ['whose lines are too little together', '0.13', { stakesCount: 6 }, { key: LEAST_OF_EACH, amount: 0.14 }],
  ['whose lines are just enough', '0.14', { stakesCount: 6 }, null],
  ['of a single each way', '0.39', { stakesCount: 2, isEachWay: true }, { key: LEAST, amount: 0.4 }],
  ['added to a placed bet', '0.05', { stakesCount: 4, oldBetAmount: 1 }, null],
  [
    'added to one worth too little',
    '0.05',
    { stakesCount: 6, oldBetAmount: 0.4 },
    { key: LEAST, amount: 0.8 },
  ],
  ['a small offer', '4.99', { leastOffer: 5 }, { key: LEAST, amount: 5 }],
  ['above the boost', '21', { bonus: boost }, { key: 'COUPON.BET_AMOUNT_LARGER_THEN_PROFIT_BOOST' }],
  ['above the balance', '51', {}, { key: 'COUPON.QUICK_BET2.NOT_ENOUGH_DIALOG.SUB_TITLE' }],
  ['above it with all its lines', '10', { stakesCount: 6 }, { key: expect.stringContaining('NOT_ENOUGH') }],
  [
    'above the bonus money',
    '51',
    { funds: 'bonusMoney' },
    { key: 'COUPON.NOT_ENOUGH_BONUS_MONEY_ERROR', amount: 50 },
  ],
  [
    'above the bonus balance',
    '51',
    { funds: 'bonusBalance' },
    { key: 'COUPON.NOT_ENOUGH_BONUS_BALANCE_ERROR', discreetKey: 'COUPON.NOT_ENOUGH_BONUS_BALANCE' },
  ],
  ['beside a placed bet, which is paid', '50', { oldBetAmount: 10 }, null],
  ['of a guest', '5000', { balance: null }, null],
])('checks a stake: %s', (_, text, rules, verdict) => {
  // The row's rules are spread last, so a row can replace the balance of 50, as the guest does
  // with null.
  const found = checkStake(text, { balance: 50, ...rules });
  // toMatchObject compares just the fields that a row names, so a row may leave out the amount.
  if (verdict) expect(found).toMatchObject(verdict);
  else expect(found).toBeNull();
});

it('lets a player ask for somewhat better odds', () => {
  expect(checkOffer('2.3', 2)).toBeNull();
  // An empty offer counts as odds of 1, which is below the price of 2, so it gets the same verdict
  // as 1.9.
  expect(['1.9', '2.6', ''].map((offer) => checkOffer(offer, 2)?.key)).toEqual([
    'COUNTER_OFFER.SMALL_ODD',
    'COUNTER_OFFER.BIG_ODD',
    'COUNTER_OFFER.SMALL_ODD',
  ]);
});

it('writes the number into the text', () => {
  setTranslations(new Map([[LEAST, 'least {minSum} {currency}']]), 'en');
  // The currency sign comes in with {minSum}. {currency} is filled with nothing, and the space
  // before it is trimmed away.
  expect(verdictText(tr, { key: LEAST, amount: 0.8 })).toBe('least 0.80\u00a0€');
});
