import type { BetBonusesDto } from '@/bets/bet_bonuses';
import { builderLegsByGame } from '@/bets/bet_builder_odds';
import { currentPrice } from '@/bets/bet_selection';
import { BetTypeEnum } from '@/bets/bet_types';
import { type BonusItemModel, filterByBetType } from '@/bets/bonus_items';
import type { Funds } from '@/bets/placing/bet_dto';
import { BetSettings } from '@/core/config/bet_settings';
import { PartnerConfig } from '@/core/config/partner_config';
import type { BetDraft } from './bet_draft';
import type { BettingParametersModel } from './betting_parameters';
import type { Selections } from './selection_list';
import { type BalanceSwitcher, BONUS_FUNDS, BONUSES, isBalance, SwitcherTypeEnum } from './switcher_types';

export type SwitchersOn = ReadonlySet<SwitcherTypeEnum>;

const ALL = Object.keys(SwitcherTypeEnum) as SwitcherTypeEnum[];

/** The switchers of a bet after the player has flipped one, with all that depends on it. */
export function flipSwitcher(on: SwitchersOn, changed: SwitcherTypeEnum, value: boolean): SwitchersOn {
  const next = new Set(on);
  for (const type of ALL) {
    const { excludedBy, linkedSwitchers } = SwitcherTypeEnum[type];
    if (type === changed) {
      if (value) next.add(type);
      else next.delete(type);
      // Exclusion wins: a profit boost is linked to the main balance, and still ends up alone.
    } else if ((value ? excludedBy : linkedSwitchers).includes(changed)) next.delete(type);
    else if (value && SwitcherTypeEnum[changed].linkedSwitchers.includes(type)) next.add(type);
  }
  return next;
}

/** Has the chosen balance pay, if there is one. Bonuses, and better odds that are asked for, say themselves what pays. */
export function payFrom(balance: BalanceSwitcher | undefined, on: SwitchersOn = new Set()): SwitchersOn {
  if ([...BONUSES, 'counterOfferSwitcher' as const].some((type) => on.has(type))) return on;
  const others = [...on].filter((type) => !isBalance(type));
  return new Set(balance ? [...others, balance] : others);
}

/**
 * The switches that are left once the player can't ask for better odds any more, as after kick-off. Those odds had
 * the main balance pay: now the balance that the player has chosen does.
 */
export function switchersLeft(
  { switchers, balance }: Pick<BetDraft, 'switchers' | 'balance'>,
  visible: readonly SwitcherTypeEnum[],
): SwitchersOn {
  const offer = 'counterOfferSwitcher';
  if (!switchers.has(offer) || visible.includes(offer)) return switchers;
  return payFrom(balance, new Set([...switchers].filter((type) => type !== offer)));
}

export interface SwitchedBet {
  betType: BetTypeEnum;
  selections: Selections;
  isEditing: boolean;
  /** Put together by the bookmaker, who doesn't bargain over it. */
  isReadyMade: boolean;
}

/** Legs that are priced together, or only at the start, have no odds that a player could name others for. */
const canOffer = (betType: BetTypeEnum, selections: Selections): boolean =>
  (betType === BetTypeEnum.single || betType === BetTypeEnum.multiple) &&
  selections.every((selection) => selection.isLive === false && currentPrice(selection) !== null) &&
  !builderLegsByGame(selections).size;

/** The switches that make sense for a bet, in the order in which it shows them. */
export function visibleSwitchers(
  { betType, selections, isEditing, isReadyMade }: SwitchedBet,
  parameters: BettingParametersModel,
  bonuses: BetBonusesDto,
): SwitcherTypeEnum[] {
  if (!parameters.isLoggedIn || isEditing) return [];
  const { isBonusAllowed, sportBonus, bonusMoney, counterOfferMinAmount } = parameters;
  const hasSportBonus = isBonusAllowed && sportBonus > 0 && sportBonus >= PartnerConfig.minBetStakes;
  const isVisible: Record<SwitcherTypeEnum, boolean> = {
    targetBalanceSwitcher: hasSportBonus,
    counterOfferSwitcher:
      !isReadyMade &&
      PartnerConfig.isCounterOfferAvailable &&
      counterOfferMinAmount > 0 &&
      canOffer(betType, selections),
    eachWaySwitcher: selections.every(({ ewAllowed }) => ewAllowed),
    freeBetSwitcher: isBonusAllowed && filterByBetType(bonuses.freeBetSwitcher, betType.type).length > 0,
    profitBoosterSwitcher: filterByBetType(bonuses.profitBoosterSwitcher, betType.type).length > 0,
    bonusMoneySwitcher: BetSettings.isFrenchFreebetEnabled && isBonusAllowed && bonusMoney > 0,
    bonusBalanceSwitcher: hasSportBonus,
  };
  return ALL.filter((type) => isVisible[type]);
}

/** A boost works on the player's own money alone. */
export function fundsOf(on: SwitchersOn): Funds | null {
  if (on.has('targetBalanceSwitcher') || on.has('profitBoosterSwitcher')) return 'balance';
  if (on.has('bonusBalanceSwitcher')) return 'bonusBalance';
  return on.has('bonusMoneySwitcher') ? 'bonusMoney' : null;
}

export const usesBonusFunds = (on: SwitchersOn): boolean => BONUS_FUNDS.some((type) => on.has(type));

export const containsBonuses = (on: SwitchersOn): boolean =>
  [...BONUSES, ...BONUS_FUNDS].some((type) => on.has(type));

/** The bonus that the bet uses. A free bet goes before a profit boost. */
export function selectedBonus(
  on: SwitchersOn,
  id: number | null,
  bonuses: BetBonusesDto,
): BonusItemModel | null {
  const type = BONUSES.find((bonus) => on.has(bonus));
  return (type && bonuses[type].find((bonus) => bonus.id === id)) ?? null;
}
