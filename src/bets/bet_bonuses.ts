/*
 * Asks which bonuses fit the chosen selections, and sorts the answer into free bets and profit
 * boosts. An entry's own figures decide its list: a positive `amount` makes a free bet, a positive
 * `amount_percent` a boost. Limits are picked by the session's currency at the moment of reading,
 * so bonuses that were read before a change of currency keep the old limits.
 */
import { aboveZero, asInt, asList, asMap, asNumber, isMap, type JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';
import { SessionUserData } from '@/core/session/session_user_data';
import { type BetSelection, currentPrice } from './bet_selection';
import {
  type BonusItemModel,
  type FreeBetItemModel,
  type ProfitBoosterItemModel,
  readMaxFreeBetPayout,
} from './bonus_items';

/** Asks for the free bets and profit boosts that can be used on these selections. */
export const getFreebetsForBetslipV3 = (
  selections: readonly (BetSelection & { isLive: boolean | null })[],
): OrbelRequest => ({
  command: 'get_freebets_for_betslip_v3',
  params: {
    IsLive: selections.some(({ isLive }) => isLive === true),
    Events: selections.map((selection) => ({
      SelectionId: selection.eventId,
      Coeficient: currentPrice(selection) ?? -1,
    })),
  },
  rid: 'GET_BONUSES_FOR_BET_ITEM',
});

export interface BetBonusesDto {
  freeBetSwitcher: readonly FreeBetItemModel[];
  profitBoosterSwitcher: readonly ProfitBoosterItemModel[];
}

export const NO_BONUSES: BetBonusesDto = { freeBetSwitcher: [], profitBoosterSwitcher: [] };

/**
 * A fixed maximum in the session's currency wins; otherwise it is a percentage of the free bet, so
 * 200 percent of 10 gives 20. Without a limit for that currency the result is 0, which therefore
 * doesn't mean unlimited.
 */
function maxPayoutOf(map: JsonMap, amount: number): number {
  const limits = asList(map.freebet_max_payouts).filter(isMap).map(readMaxFreeBetPayout);
  const limit = limits.find(({ currency }) => currency === SessionUserData.currency);
  return limit?.maxAmount ?? ((limit?.maxPercent ?? 0) * amount) / 100;
}

const maxBetAmountOf = (map: JsonMap): number =>
  asNumber(
    asList(map.boost_max_bet_amounts)
      .map(asMap)
      .find(({ Currency }) => Currency === SessionUserData.currency)?.MaxBetAmount,
  );

/**
 * Amounts and percentages are never compared with each other, since each list is sorted by itself.
 */
const worthOf = (bonus: BonusItemModel): number =>
  bonus.switcherType === 'freeBetSwitcher' ? bonus.amount : bonus.amountPercent;

/** The smallest bonus first, and of equal ones the first to expire. */
const byWorth = (a: BonusItemModel, b: BonusItemModel): number =>
  worthOf(a) - worthOf(b) || (a.expirationDate || Infinity) - (b.expirationDate || Infinity);

export function readBetBonuses(data: JsonMap): BetBonusesDto {
  const entries = asList(data.details).filter(isMap);
  // An expirationDate of 0 sorts last among equal bonuses, as Infinity. Two of those give NaN,
  // which sort takes as equal, so they keep the back-end's order.
  const common = (map: JsonMap) => ({
    id: asInt(map.id),
    expirationDate: asInt(map.expiration_date),
    betTypes: asList(map.bet_types).map((type) => asInt(type)),
  });
  // Both passes go over all entries, so one with both figures lands in both lists, under the same
  // id.
  return {
    freeBetSwitcher: entries
      .flatMap((map): FreeBetItemModel[] => {
        const amount = aboveZero(map.amount);
        if (amount === undefined) return [];
        return [
          { ...common(map), switcherType: 'freeBetSwitcher', amount, maxPayout: maxPayoutOf(map, amount) },
        ];
      })
      .sort(byWorth),
    profitBoosterSwitcher: entries
      .flatMap((map): ProfitBoosterItemModel[] => {
        const amountPercent = aboveZero(map.amount_percent);
        if (amountPercent === undefined) return [];
        const maxBetAmount = maxBetAmountOf(map);
        return [{ ...common(map), switcherType: 'profitBoosterSwitcher', amountPercent, maxBetAmount }];
      })
      .sort(byWorth),
  };
}
