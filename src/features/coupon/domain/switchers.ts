import type { BonusItemModel } from '@/bets/bonus_items';
import { BONUS_FUNDS, BONUSES, SwitcherTypeEnum } from './switcher_types';

/** The bonuses that a switcher offers. */
export interface SelectableParameterModel {
  selectedItem: BonusItemModel | null;
  selections: readonly BonusItemModel[];
  visible: boolean;
}

export interface SwitcherParameterModel {
  parameterType: SwitcherTypeEnum;
  /** Only free bets and profit boosts have one. */
  child: SelectableParameterModel | null;
  enabled: boolean;
  visible: boolean;
}

/** A hidden switcher is never on. */
export function copySwitcher(
  switcher: SwitcherParameterModel,
  changes: Partial<Omit<SwitcherParameterModel, 'parameterType'>>,
): SwitcherParameterModel {
  const next = { ...switcher, ...changes };
  const enabled = next.enabled && next.visible;
  return { ...next, enabled, child: next.child && { ...next.child, visible: enabled } };
}

/** The switchers of a bet after the player has flipped one, with all that depends on it. */
export const updateBetSwitcherParameter = (
  changed: SwitcherParameterModel,
  switchers: readonly SwitcherParameterModel[],
): SwitcherParameterModel[] =>
  switchers.map((switcher) => {
    if (switcher.parameterType === changed.parameterType) return changed;
    const { excludedBy, linkedSwitchers } = SwitcherTypeEnum[switcher.parameterType];
    // Exclusion wins: a profit boost is linked to the main balance, and still ends up alone.
    const mustGo = changed.enabled ? excludedBy : linkedSwitchers;
    if (mustGo.includes(changed.parameterType)) {
      const child = switcher.child && { ...switcher.child, selectedItem: null };
      return copySwitcher(switcher, { enabled: false, child });
    }
    const isWanted = SwitcherTypeEnum[changed.parameterType].linkedSwitchers.includes(switcher.parameterType);
    return changed.enabled && isWanted ? copySwitcher(switcher, { enabled: true }) : switcher;
  });

export const getItemByType = (
  switchers: readonly SwitcherParameterModel[],
  type: SwitcherTypeEnum,
): SwitcherParameterModel | undefined => switchers.find(({ parameterType }) => parameterType === type);

export const isSwitcherOn = (switchers: readonly SwitcherParameterModel[], type: SwitcherTypeEnum): boolean =>
  switchers.some(({ parameterType, visible, enabled }) => parameterType === type && visible && enabled);

export const bonusFundsSwitcherEnabled = (switchers: readonly SwitcherParameterModel[]): boolean =>
  BONUS_FUNDS.some((type) => isSwitcherOn(switchers, type));

export const containsBonuses = (switchers: readonly SwitcherParameterModel[]): boolean =>
  [...BONUSES, ...BONUS_FUNDS].some((type) => isSwitcherOn(switchers, type));

/** The bonus that the bet uses. A free bet goes before a profit boost. */
export function selectedBonus(switchers: readonly SwitcherParameterModel[]): BonusItemModel | null {
  const type = BONUSES.find((bonus) => isSwitcherOn(switchers, bonus));
  return (type && getItemByType(switchers, type)?.child?.selectedItem) ?? null;
}
