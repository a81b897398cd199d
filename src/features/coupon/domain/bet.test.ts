/*
 * Checks the rules of a bet from the single stake up to the whole list to be placed. Helpers build
 * selections, switchers and stakes, and copyBet makes each changed bet, so that totals and odds
 * are seen after a change as well as at the start. The limits come from PartnerConfig, which the
 * tests share along with the currency and the translations; they are set once before all tests.
 * Expected numbers rest on those settings.
 */
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest';
import { BetTypeEnum } from '@/bets/bet_types';
import type { FreeBetItemModel, ProfitBoosterItemModel } from '@/bets/bonus_items';
import { PartnerConfig } from '@/core/config/partner_config';
import { setTranslations } from '@/core/language/tr';
import { SessionUserData } from '@/core/session/session_user_data';
import { ValueFailure, type ValueObject } from '@/values/value_object';
import { BetAmountValue, type StakeRules } from './bet_amount_value';
import { type BetEventDetailsModel, getEachWayPrice, getPrice, loadingSelection } from './bet_event_details';
import { type BetItemModel, betBuilderGroup, copyBet, createBet, priceChanged } from './bet_item';
import {
  BetItemValue,
  BetsListValue,
  CouponLowBalanceFailure,
  CouponLowBonusBalanceFailure,
} from './bet_values';
import type { BettingParametersModel } from './betting_parameters';
import { IBetInputValue, inputHint } from './input_parameter';
import type { SwitcherTypeEnum } from './switcher_types';
import type { SwitcherParameterModel } from './switchers';

const { single, multiple, system } = BetTypeEnum;

beforeAll(() => {
  // Texts that aren't looked at here stay untranslated.
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  SessionUserData.currency = 'EUR';
  // The amounts below lean on these: 0.8 for a whole stake, 0.1 for one combination, 5 for a
  // counter offer, and odds of at most 100 for a multiple.
  PartnerConfig.setFromMap({
    currency: 'EUR',
    min_bet_stakes: { EUR: 0.8 },
    min_sub_bet_stakes: { EUR: 0.1 },
    minimum_offer_amount: 5,
    max_odd_for_multiple_bet: 100,
    price_round_method: 0,
  });
  // The bar shows which placeholder carries the currency: in 'least 0.80 €|' it is part of minSum,
  // in 'least 5.00|€' it stands apart.
  setTranslations(new Map([['COUPON.VALIDATION.MIN_BET_ERROR', 'least {minSum}|{currency}']]), 'en');
});
// Config and translations are module state, so they are emptied again.
afterAll(() => {
  PartnerConfig.setFromMap({});
  setTranslations(new Map(), 'en');
});

/**
 * Null stands for a value that passed.
 */
const messageOf = ({ value }: ValueObject<unknown>) => (value instanceof ValueFailure ? value.message : null);

/**
 * The game id equals the event id, so selections belong to different games unless known says
 * otherwise, as it does for legs of a bet builder.
 */
const selection = (eventId: number, price: number, known: Partial<BetEventDetailsModel> = {}) =>
  loadingSelection({ eventId, gameId: eventId, isLoading: false, title: 'W1', price, ...known });

const bonus = { id: 1, expirationDate: 0, betTypes: [] };
const freeBet: FreeBetItemModel = { ...bonus, switcherType: 'freeBetSwitcher', amount: 5, maxPayout: 0 };
const boost: ProfitBoosterItemModel = {
  ...bonus,
  switcherType: 'profitBoosterSwitcher',
  amountPercent: 10,
  maxBetAmount: 20,
};

/**
 * Without an item the switcher is on but has no child, which is enough for each way, counter offer
 * and bonus balance.
 */
function on(parameterType: SwitcherTypeEnum, selectedItem?: FreeBetItemModel | ProfitBoosterItemModel) {
  const child = selectedItem ? { selectedItem, selections: [selectedItem], visible: true } : null;
  return { parameterType, child, enabled: true, visible: true } satisfies SwitcherParameterModel;
}

/**
 * The stake is set as typed text, so that text which is no number can be tried too.
 */
const withStake = (bet: BetItemModel, text: string): BetItemModel =>
  copyBet(bet, { betAmountInput: { ...bet.betAmountInput, value: new IBetInputValue(text) } });

// Eight folds at 0.1 make just the minimum of 0.8, though adding 0.1 eight times in floating point
// gives 0.7999999999999999. Twenty at 0.09 make 1.8, enough in all but too little for each
// combination. A boost allows 20 at most, so 21 fails. For a placed bet of 10, a further 50 passes
// against a balance of 50. A null balance sets no upper limit.
it.each<[string, string, Partial<StakeRules>, string | null]>([
  ['a sum that binary fractions miss', '0.1', { foldsCount: 8 }, null],
  ['below the minimum', '0.79', {}, 'least 0.80 €|'],
  ['no number', '5,', {}, 'least 0.80 €|'],
  ['below the minimum of one combination', '0.09', { foldsCount: 20 }, 'COUPON.VALIDATION.MIN_SUB_BET_ERROR'],
  ['added to a placed bet', '0.05', { foldsCount: 4, oldBetAmount: 1 }, null],
  ['a small offer', '4.99', { isCounterOffer: true }, 'least 5.00|€'],
  [
    'above the boost',
    '21',
    { profitBooster: on('profitBoosterSwitcher', boost) },
    'COUPON.BET_AMOUNT_LARGER_THEN_PROFIT_BOOST',
  ],
  ['above the balance', '51', {}, 'COUPON.QUICK_BET2.NOT_ENOUGH_DIALOG.SUB_TITLE'],
  ['above the bonus', '51', { hasBonusFunds: true }, 'COUPON.NOT_ENOUGH_BONUS_MONEY_ERROR'],
  ['of a placed bet, paid already', '50', { oldBetAmount: 10 }, null],
  ['of a guest', '5000', { balance: null }, null],
])('checks a stake: %s', (_, text, rules, message) => {
  // The row's rules come last, so a guest's null replaces the balance of 50.
  const value = BetAmountValue.validateBetAmount(text, { balance: 50, ...rules });
  expect(messageOf(value)).toBe(message);
  // The text comes back even when it is refused, so the player's typing isn't lost.
  expect(value.getAny).toBe(text);
});

describe('a bet', () => {
  const three = [
    selection(1, 1.5),
    selection(2, 2, { newPrice: 3 }),
    selection(3, 9, { eventTypeEnum: 'fake' }),
  ];

  it('has the odds of its selections', () => {
    // 1.5 × 3 = 4.5: the new price replaces the 2, and the fake selection doesn't count.
    expect(createBet(multiple, three).price).toBe(4.5);
    // 4.5 × 50 = 225, cut to the limit of 100. The system below keeps its 225, as the limit is for
    // multiples.
    expect(createBet(multiple, [...three, selection(4, 50)]).price).toBe(100);
    expect(createBet(system, [...three, selection(4, 50)]).price).toBe(225);
    const leg = (id: number, price: number, known = {}) =>
      selection(id, price, { gameId: 7, isBetBuilderEvent: true, ...known });
    // With no combined odds known, the legs are multiplied: 2 × 3.
    expect(createBet(multiple, [leg(4, 2), leg(5, 3)]).price).toBe(6);
    const combined = { betBuilderCombinedCoefficient: 4.2 };
    // The combined 4.2 stands once for both legs, then times 2 for the other game.
    expect(createBet(multiple, [leg(4, 2, combined), leg(5, 3, combined), selection(6, 2)]).price).toBe(8.4);
  });

  it('adds up its stake by its switchers', () => {
    const bet = withStake(createBet(system, three, { possibleFoldsCount: 3 }), '0.1');
    // Three folds at 0.1. Plain multiplication would give 0.30000000000000004.
    expect(bet.totalAmount).toBe(0.3);
    // Each way is two bets, so the stake doubles.
    expect(copyBet(bet, { switcherParameters: [on('eachWaySwitcher')] }).totalAmount).toBe(0.6);
    const free = withStake(copyBet(bet, { switcherParameters: [on('freeBetSwitcher', freeBet)] }), 'x');
    // The free bet's own amount of 5 is the stake, and the text in the field is ignored.
    expect([free.totalAmount, free.isBetAmountValid]).toEqual([5, true]);
    expect(withStake(bet, 'x').totalAmount).toBe(0);
  });

  it('is a counter offer while other odds are asked for, and forgets them with the switcher', () => {
    const [first] = three;
    const input = { ...selection(1, 1).counterOfferInput, value: new IBetInputValue('1.8') };
    const bet = createBet(single, [{ ...(first as BetEventDetailsModel), counterOfferInput: input }], {
      switcherParameters: [on('counterOfferSwitcher')],
    });
    // The odds asked for, 1.8, take the place of the selection's 1.5.
    expect([bet.counterOfferEnabled, bet.price]).toEqual([true, 1.8]);
    expect(inputHint(bet.betAmountInput)).toBe('BET_INPUT_FIELD.HINT');
    const plain = copyBet(bet, { switcherParameters: [] });
    expect([plain.counterOfferEnabled, plain.price]).toEqual([false, 1.5]);
    // Dropping the switcher must clear the input as well, or the old odds would still be there
    // when it is switched on again.
    expect(plain.selections.getAny[0]?.counterOfferInput).toMatchObject({ visible: false, value: null });
  });

  it('stands for the legs of a bet builder, each once', () => {
    const leg = (id: number, title: string) =>
      createBet(single, [selection(id, 2, { gameId: 7, isBetBuilderEvent: true, title })]);
    // The third leg repeats the title of the first in the same game, so it is left out of the
    // selections.
    const group = betBuilderGroup([leg(1, 'W1'), leg(2, 'Over'), leg(3, 'W1')]);
    expect(group.selections.getAny.map(({ eventId }) => eventId)).toEqual([1, 2]);
    const changed = withStake(group, '10');
    // The id survives a change of stake, and the price is 2 × 2 from the two remaining legs.
    expect([changed.betId, changed.totalAmount, changed.price]).toEqual([group.betId, 10, 4]);
    // All three bets stay in the group, but the first alone carries the stake, so 10 isn't counted
    // three times.
    expect(changed.groupedBets.map(({ totalAmount }) => totalAmount)).toEqual([10, 0, 0]);
  });

  // Mode 0 asks about any change, mode 1 only when the odds have dropped, and mode 2 not even
  // then. Without a new price there is nothing to ask.
  it.each([
    [0, 2, 1.8, true],
    [0, 1.8, 2, true],
    [0, 2, null, false],
    [1, 2, 1.8, true],
    [1, 1.8, 2, false],
    [2, 2, 1.8, false],
  ])('asks about changed odds: mode %i, from %d to %d', (acceptTypeId, price, newPrice, isAsked) => {
    expect(priceChanged(createBet(single, [selection(1, price, { newPrice })], { acceptTypeId }))).toBe(
      isAsked,
    );
    // A bet at the starting price has agreed to no odds, so none of the rows may lead to a
    // question.
    const startingPrice = selection(1, price, { newPrice, eventTypeEnum: 'startingPrice' });
    expect(priceChanged(createBet(single, [startingPrice], { acceptTypeId }))).toBe(false);
  });
});

it('prices each way by the terms in force, and what starts without a price by none', () => {
  const terms = { eachWayPlace: 3, eachWayK: 4, earlyPrices: false, created: '', manualTerms: [] };
  const runner = selection(1, 5, { ewAllowed: true, marketExtraInfoModel: terms });
  // A quarter of the winnings counts: (5 - 1) / 4 + 1 = 2.
  expect(getEachWayPrice(runner)).toBe(2);
  expect(getEachWayPrice({ ...runner, ewAllowed: false })).toBe(0);
  // The -1 stands for a price not made yet, even though the selection carries a 5.
  expect(getPrice({ ...runner, eventTypeEnum: 'startingPrice' })).toBe(-1);
});

describe('bets to place', () => {
  const player: BettingParametersModel = { isLoggedIn: true, balance: 50, sportBonus: 20, bonusMoney: 5 };
  const guest: BettingParametersModel = { isLoggedIn: false, balance: 0, sportBonus: 0, bonusMoney: 0 };
  const bet = (stake: string, ...switchers: SwitcherParameterModel[]) =>
    withStake(createBet(single, [selection(1, 2)], { switcherParameters: switchers }), stake);
  const check = (parameters: BettingParametersModel, ...bets: BetItemModel[]) =>
    BetsListValue.validate(
      bets.map((own) => BetItemValue.validate(parameters, own)),
      parameters,
    ).value;

  it('are checked one by one', () => {
    expect(BetItemValue.validate(player, bet('10')).isValid).toBe(true);
    // Too small, above the balance of 50, and no stake at all: each gives the same general
    // message.
    for (const wrong of [bet('0.5'), bet('51'), createBet(single, [selection(1, 2)])]) {
      expect(messageOf(BetItemValue.validate(player, wrong))).toBe('BET_ITEM.GENERAL_ERROR');
    }
    // The stake of 10 is fine; the broken selection alone spoils the bet.
    const broken = withStake(createBet(single, [selection(1, 2, { broken: true })]), '10');
    expect(BetItemValue.validate(player, broken).isValid).toBe(false);
  });

  it('are checked together against each purse', () => {
    const bonusBet = (stake: string) => bet(stake, on('bonusBalanceSwitcher'));
    // 50 + 20 uses up balance and sportBonus together, 70 in all. One cent more fails, so
    // bonusMoney doesn't help here.
    expect(check(player, bet('50'), bet('20'))).toHaveLength(2);
    expect(check(player, bet('50'), bet('20.01'))).toBeInstanceOf(CouponLowBalanceFailure);
    // Bonus bets are held against the 20 of sportBonus alone: 15 + 6 = 21 is too much.
    expect(check(player, bonusBet('15'), bonusBet('6'))).toBeInstanceOf(CouponLowBonusBalanceFailure);
    // The free bet takes nothing from the purse, which the other two have already used up.
    expect(check(player, bet('50'), bet('20'), bet('', on('freeBetSwitcher', freeBet)))).toHaveLength(3);
    // 0.1 is below the minimum of 0.8, which leaves no valid bet in the list.
    expect(check(player, bet('0.1'))).toMatchObject({ message: 'COUPON.THERE_ARE_NO_VALID_BETS_TO_PLACE' });
    // A guest is told to log in, rather than that the balance of 0 is too low.
    expect(check(guest, bet('10'))).toMatchObject({ message: 'COUPON.AUTH_REQUIRED' });
  });
});
