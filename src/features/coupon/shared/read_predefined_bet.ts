/*
 * Turns the raw map of a ready-made bet into the model that the express provider takes, sending
 * each selection through the same reader as a tapped price.
 */
import { BetTypeEnum } from '@/bets/bet_types';
import { asInt, asList, asMap, asNumber, asText, type JsonMap } from '@/core/json';
import type { ExpressBetModel } from './express_bet';
import { readTap } from './odd_tap';

/** A bet that the bookmaker has put together. */
export function readPredefinedBet(map: JsonMap): ExpressBetModel {
  const selections = asList(map.Selections)
    .map(asMap)
    .map(({ SelectionId, MatchId, MarketId, SportId }) => {
      const place = { eventId: asInt(SelectionId), gameId: asInt(MatchId), marketId: asInt(MarketId, null) };
      const { taken, known } = readTap({ ...place, price: 0 });
      // The 0 given above goes no further: null makes the selection take the first price from the
      // line. The sport is added here because a tap has no field for it.
      return { taken: { ...taken, price: null }, known: { ...known, sportId: asInt(SportId, null) } };
    });
  // A type that isn't in the list counts as a multiple.
  return {
    betId: String(map.Id),
    betType: BetTypeEnum.values.find(({ type }) => type === map.BetType) ?? BetTypeEnum.multiple,
    selections,
    order: asInt(map.Order),
    name: asText(map.Name, null),
    expiresAt: asText(map.ExpiresAt, null),
    predefined: {
      id: String(map.Id),
      bonusPercent: asNumber(map.BonusPercent),
      bonusType: asInt(map.BonusType, null),
    },
  };
}
