/*
 * Turns the raw map of a ready-made bet into a bet that starts out hidden, with its selections
 * still loading.
 */
import { BetTypeEnum } from '@/bets/bet_types';
import { asInt, asList, asMap, asNumber, asText, type JsonMap } from '@/core/json';
import { loadingSelection } from '../domain/bet_event_details';
import { type BetItemModel, createBet } from '../domain/bet_item';

/** A bet that the bookmaker has put together. Its selections can't be bet on until the line has told of them. */
export function readPredefinedBet(map: JsonMap): BetItemModel {
  // An unknown type falls back to a multiple: 99, say, matches none of the values.
  const betType = BetTypeEnum.values.find(({ type }) => type === map.BetType) ?? BetTypeEnum.multiple;
  // Market and sport may be missing and are null then. The flag broken holds until
  // updateFromLine's facts replace it.
  const selections = asList(map.Selections)
    .map(asMap)
    .map(({ SelectionId, MatchId, MarketId, SportId }) =>
      loadingSelection({
        eventId: asInt(SelectionId),
        gameId: asInt(MatchId),
        marketId: asInt(MarketId, null),
        sportId: asInt(SportId, null),
        broken: true,
      }),
    );
  // One id fills two fields: 7 becomes '7' in both.
  const id = String(map.Id);
  return createBet(betType, selections, {
    betId: id,
    predefinedMultipleId: id,
    visible: false,
    order: asInt(map.Order),
    name: asText(map.Name, null),
    bonusPercent: asNumber(map.BonusPercent),
    bonusType: asInt(map.BonusType, null),
    expiresAt: asText(map.ExpiresAt, null),
  });
}
