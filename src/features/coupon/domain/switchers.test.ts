/*
 * Checks how switches of a bet act on one another, which of them a bet shows, and which bonus the
 * chosen ones stand for. The flips are tried as sets before and after, without a config. The
 * visibility tests put settings into the shared PartnerConfig, build a bet and a player on top of
 * GUEST, and compare the list that comes back. Those settings are emptied after each test so that
 * none leaks into the next.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { NO_BONUSES } from '@/bets/bet_bonuses';
import { BetTypeEnum } from '@/bets/bet_types';
import type { FreeBetItemModel, ProfitBoosterItemModel } from '@/bets/bonus_items';
import { PartnerConfig } from '@/core/config/partner_config';
import { loadingSelection } from './bet_event_details';
import { GUEST } from './betting_parameters';
import type { Selections } from './selection_list';
import { SwitcherTypeEnum } from './switcher_types';
import { flipSwitcher, selectedBonus, visibleSwitchers } from './switchers';

/**
 * The keys come in the order of the table, which is also the order in which a bet shows its
 * switches. Expected lists have to be written in that order.
 */
const ALL = Object.keys(SwitcherTypeEnum) as SwitcherTypeEnum[];
const [main, offer, eachWay] = ['targetBalanceSwitcher', 'counterOfferSwitcher', 'eachWaySwitcher'] as const;
const [freeBet, boost] = ['freeBetSwitcher', 'profitBoosterSwitcher'] as const;
const [bonusMoney, bonusBalance] = ['bonusMoneySwitcher', 'bonusBalanceSwitcher'] as const;
/**
 * Both bonuses share this id, so an id alone can't tell them apart: the switch that is on decides.
 * An empty betTypes fits every bet type tried here.
 */
const bonus = { id: 1, expirationDate: 0, betTypes: [] };
const aFreeBet: FreeBetItemModel = { ...bonus, switcherType: 'freeBetSwitcher', amount: 5, maxPayout: 0 };
const aBoost: ProfitBoosterItemModel = {
  ...bonus,
  switcherType: 'profitBoosterSwitcher',
  amountPercent: 10,
  maxBetAmount: 0,
};

afterEach(() => PartnerConfig.setFromMap({}));

// Turning on the offer brings the main balance with it, while a boost, linked to the same balance,
// turns it off. Turning the main balance off takes the offer and the boost along, since both are
// linked to it, but leaves each way alone.
it.each<[string, SwitcherTypeEnum, SwitcherTypeEnum[], SwitcherTypeEnum[]]>([
  ['on', offer, [eachWay, freeBet, boost, bonusMoney, bonusBalance], [main, offer]],
  ['on', boost, [main, offer, eachWay, freeBet], [boost]],
  ['on', main, [offer, eachWay, freeBet, boost, bonusMoney], [main, offer, eachWay]],
  ['on', eachWay, [main, offer, freeBet, boost, bonusMoney], [main, eachWay, bonusMoney]],
  ['off', main, [main, offer, eachWay, boost], [eachWay]],
  ['off', eachWay, [main, eachWay], [main]],
])('turning %s %s with %j on leaves %j', (move, flipped, before, after) => {
  const next = flipSwitcher(new Set(before), flipped, move === 'on');
  // Filtering ALL puts the set into table order, so the order in which switches were added doesn't
  // matter.
  expect(ALL.filter((type) => next.has(type))).toEqual(after);
});

it('offers a bet only what fits it', () => {
  // The least stake of 1 lies between the two sport bonuses tried below. 5 covers it and shows
  // both balances; 0.5 doesn't, and both go.
  PartnerConfig.setFromMap({ min_bet_stakes: { '': 1 } });
  const selections = [loadingSelection({ eventId: 1, gameId: 1, isLive: false, ewAllowed: true })];
  const bet = { betType: BetTypeEnum.single, selections, isEditing: false, isReadyMade: false };
  const player = { ...GUEST, isLoggedIn: true, isAccountKnown: true, isBonusAllowed: true, sportBonus: 5 };
  // The free bet is limited to type 3, so it is missing for the single and appears for the system.
  // The boost has no limit and shows for both.
  const ofSystems = { freeBetSwitcher: [{ ...aFreeBet, betTypes: [3] }], profitBoosterSwitcher: [aBoost] };
  expect(visibleSwitchers(bet, player, ofSystems)).toEqual([main, eachWay, boost, bonusBalance]);
  const system = { ...bet, betType: BetTypeEnum.system };
  expect(visibleSwitchers(system, { ...player, sportBonus: 0.5 }, ofSystems)).toEqual([
    eachWay,
    freeBet,
    boost,
  ]);
  expect(visibleSwitchers(bet, { ...player, isLoggedIn: false }, ofSystems)).toEqual([]);
  expect(visibleSwitchers({ ...bet, isEditing: true }, player, ofSystems)).toEqual([]);
});

it('lets players name odds only where there are some of one selection alone', () => {
  PartnerConfig.setFromMap({ bet_builder_ih_enabled: true });
  // The getter is replaced on the shared config object, so mockRestore has to give it back at the
  // end.
  const isAvailable = vi.spyOn(PartnerConfig, 'isCounterOfferAvailable', 'get').mockReturnValue(true);
  const player = { ...GUEST, isLoggedIn: true, counterOfferMinAmount: 5 };
  // A leg must have a price and be known not to be live, or the offer would be refused for that
  // and the cases below would prove nothing.
  const leg = (eventId: number, fields = {}) =>
    loadingSelection({ eventId, gameId: 1, sportId: 1, isLive: false, newPrice: 2, ...fields });
  // Goes through visibleSwitchers, so the player needs a login and a counterOfferMinAmount above 0
  // as well.
  const canOffer = (...selections: Selections) => {
    const bet = { betType: BetTypeEnum.single, selections, isEditing: false, isReadyMade: false };
    return visibleSwitchers(bet, player, NO_BONUSES).includes(offer);
  };
  expect(canOffer(leg(1))).toBe(true);
  // Both legs are of game 1 and marked for the bet builder, so they are priced together. The bet
  // type stays single, so it isn't what refuses the offer.
  expect(canOffer(leg(1, { isBetBuilderEvent: true }), leg(2, { isBetBuilderEvent: true }))).toBe(false);
  // This leg differs from the accepted one in its eventTypeEnum alone.
  expect(canOffer(leg(1, { eventTypeEnum: 'favourite' }))).toBe(false);
  isAvailable.mockRestore();
});

it('puts a free bet before a boost, and forgets one that is gone', () => {
  const bonuses = { freeBetSwitcher: [aFreeBet], profitBoosterSwitcher: [aBoost] };
  // The boost is put into the set first, yet the free bet is found: the order of BONUSES decides,
  // not that of the set.
  expect(selectedBonus(new Set([boost, freeBet]), 1, bonuses)).toBe(aFreeBet);
  expect(selectedBonus(new Set([boost]), 1, bonuses)).toBe(aBoost);
  // The switch is still on, but no boost has the id 2, so the bet has no bonus.
  expect(selectedBonus(new Set([boost]), 2, bonuses)).toBeNull();
  expect(selectedBonus(new Set(), 1, bonuses)).toBeNull();
});
