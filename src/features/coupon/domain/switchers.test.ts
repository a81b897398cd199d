import { expect, it } from 'vitest';
import type { FreeBetItemModel, ProfitBoosterItemModel } from '@/bets/bonus_items';
import { SwitcherTypeEnum } from './switcher_types';
import {
  copySwitcher,
  isSwitcherOn,
  type SwitcherParameterModel,
  selectedBonus,
  updateBetSwitcherParameter,
} from './switchers';

const ALL = Object.keys(SwitcherTypeEnum) as SwitcherTypeEnum[];
const [main, offer, eachWay, freeBet, boost, bonusMoney, bonusBalance] = ALL as [
  SwitcherTypeEnum,
  ...SwitcherTypeEnum[],
];
const bonus = { id: 1, expirationDate: 0, betTypes: [] };
const aFreeBet: FreeBetItemModel = { ...bonus, switcherType: 'freeBetSwitcher', amount: 5, maxPayout: 0 };
const aBoost: ProfitBoosterItemModel = {
  ...bonus,
  switcherType: 'profitBoosterSwitcher',
  amountPercent: 10,
  maxBetAmount: 0,
};

const switcher = (parameterType: SwitcherTypeEnum, enabled = true): SwitcherParameterModel => {
  const selectedItem = { freeBetSwitcher: aFreeBet, profitBoosterSwitcher: aBoost }[parameterType as string];
  const child = selectedItem ? { selectedItem, selections: [selectedItem], visible: enabled } : null;
  return { parameterType, enabled, visible: true, child };
};

it.each([
  ['on', offer, [eachWay, freeBet, boost, bonusMoney, bonusBalance], [main, offer]],
  ['on', boost, [main, offer, eachWay, freeBet], [boost]],
  ['on', main, [offer, eachWay, freeBet, boost, bonusMoney], [main, offer, eachWay]],
  ['on', eachWay, [main, offer, freeBet, boost, bonusMoney], [main, eachWay, bonusMoney]],
  ['off', main, [main, offer, eachWay, boost], [eachWay]],
  ['off', eachWay, [main, eachWay], [main]],
])('turning %s %s with %j on leaves %j', (move, flipped, before, after) => {
  const switchers = ALL.map((type) => switcher(type, before.includes(type)));
  const next = updateBetSwitcherParameter(switcher(flipped as SwitcherTypeEnum, move === 'on'), switchers);
  expect(ALL.filter((type) => isSwitcherOn(next, type))).toEqual(after);
  for (const { enabled, child, parameterType } of next) {
    if (child && before.includes(parameterType) && !enabled) expect(child.selectedItem).toBeNull();
  }
});

it('keeps a hidden switcher off, and its bonus out of the bet', () => {
  const hidden = copySwitcher(switcher('freeBetSwitcher'), { visible: false, enabled: true });
  expect(hidden.enabled).toBe(false);
  expect(selectedBonus([switcher('profitBoosterSwitcher'), hidden])).toBe(aBoost);
  expect(selectedBonus([switcher('profitBoosterSwitcher'), switcher('freeBetSwitcher')])).toBe(aFreeBet);
  expect(selectedBonus([])).toBeNull();
});
