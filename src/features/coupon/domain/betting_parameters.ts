import type { SportBonusRuleModel } from '@/bets/figures/sport_bonus_rules';
import { fundsOf, type SwitchersOn } from './switchers';

/** What account and settings say about bets. */
export interface BettingParametersModel {
  /** Which changes of the odds the player accepts: 0 none, 1 higher ones, 2 any. */
  oddsAcceptMode: number;
  oddsFormatCode: number;
  isLoggedIn: boolean;
  /** False while the account of a player who is logged in is still on its way. */
  isAccountKnown: boolean;
  balance: number;
  isBonusAllowed: boolean;
  /** The bonus balance. */
  sportBonus: number;
  bonusMoney: number;
  /** The least that a bet with other odds than those on offer must stake; 0: the player can't ask for any. */
  counterOfferMinAmount: number;
  /** Stakes above the limits can be sent to the bookmaker. */
  isSuperBetAvailable: boolean;
  /** The bonus rules that hold for this player. */
  sportBonusRules: readonly SportBonusRuleModel[];
}

export const GUEST: BettingParametersModel = {
  oddsAcceptMode: 0,
  oddsFormatCode: 0,
  isLoggedIn: false,
  isAccountKnown: false,
  balance: 0,
  isBonusAllowed: false,
  sportBonus: 0,
  bonusMoney: 0,
  counterOfferMinAmount: 0,
  isSuperBetAvailable: false,
  sportBonusRules: [],
};

/** While the account is on its way, nobody can say what a bet would cost, not even in which currency. */
export const isAccountAwaited = ({ isLoggedIn, isAccountKnown }: BettingParametersModel): boolean =>
  isLoggedIn && !isAccountKnown;

/**
 * The money that a bet with these switchers draws on; null where nobody knows it. What is added to a placed bet comes from
 * the main balance.
 */
export function getBalanceFromBetSwitchers(
  { isAccountKnown, balance, sportBonus, bonusMoney }: BettingParametersModel,
  on: SwitchersOn,
  isEditing: boolean,
): number | null {
  if (!isAccountKnown) return null;
  const funds = isEditing ? 'balance' : fundsOf(on);
  return funds ? { balance, bonusBalance: sportBonus, bonusMoney }[funds] : Math.max(balance, sportBonus);
}
