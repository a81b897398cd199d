import { BetTypeEnum } from '@/bets/bet_types';
import { anInt, asFlag, asId, asInt, asList, asNumber, asText, isMap, type JsonMap } from '@/core/json';
import { readMoment } from '@/core/time/time_system';
import { asWords } from '@/core/words';
import type { KeptSelection } from '../data/held_selections';
import type { ExpressBetModel } from '../express/express_bet';
import type { ReadyMadeBet } from '../express/ready_made_bets';
import { readTap } from '../shared/odd_tap';

function readSelection({ SelectionId, MatchId, MarketId, SportId, ...read }: JsonMap): KeptSelection | null {
  const [eventId, gameId] = [asInt(SelectionId), asInt(MatchId)];
  if (!eventId || !gameId) return null;
  const { taken, known } = readTap({ eventId, gameId, marketId: asInt(MarketId, null), price: 0 });
  const facts = {
    ...known,
    sportId: asInt(SportId, null),
    base: asText(read.base, null),
    team1Name: asText(read.team1Name, null),
    team2Name: asText(read.team2Name, null),
    isOfLine: asFlag(read.isOfLine),
  };
  return { taken: { ...taken, price: null }, known: facts };
}

/** A bet that the bookmaker has put together; null where a part of it can't be read: the rest would be another bet. */
export function readPredefinedBet(map: JsonMap): ExpressBetModel | null {
  const selections = asList(map.Selections).map((own) => (isMap(own) ? readSelection(own) : null));
  const known = selections.filter((selection) => selection !== null);
  const id = asId(map.Id);
  if (!id || !known.length || known.length < selections.length) return null;
  return {
    betId: id,
    betType: BetTypeEnum.values.find(({ type }) => type === anInt(map.BetType)) ?? BetTypeEnum.multiple,
    selections: known,
    order: asInt(map.Order),
    name: asWords(map.Name, null),
    expiresAt: readMoment(map.ExpiresAt),
    predefined: {
      id,
      bonusPercent: asNumber(map.BonusPercent),
      bonusType: asInt(map.BonusType, null),
    },
  };
}

/**
 * The bet as the back-end writes it: for a reload, which reads it in the same way. `bet`: with the lines and the sides as
 * they are now.
 */
export const predefinedBetRecord = ({
  model: { betId, betType, order, name, predefined },
  bet,
}: ReadyMadeBet): JsonMap => ({
  Id: betId,
  BetType: betType.type,
  Order: order,
  Name: name,
  BonusPercent: predefined?.bonusPercent,
  BonusType: predefined?.bonusType,
  Selections: bet.selections.map(({ eventId, gameId, marketId, sportId, ...read }) => ({
    SelectionId: eventId,
    MatchId: gameId,
    MarketId: marketId,
    SportId: sportId,
    base: read.base,
    team1Name: read.team1Name,
    team2Name: read.team2Name,
    isOfLine: read.isOfLine,
  })),
});
