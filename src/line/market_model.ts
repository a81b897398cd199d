import { aboveZero, asFlag, asInt, asMap, asNumber, asText, type JsonMap, mapsIn } from '@/core/json';
import { asWords } from '@/core/words';
import { type EventContext, type EventModel, readEvent } from './event_model';
import { type MarketExtraInfoModel, NO_EXTRA_INFO, readMarketExtraInfo } from './market_extra_info';

export interface MarketModel {
  id: number;
  gameId: number;
  name: string;
  /** What the market is about. Its lines have it in common, and players pin markets by it. */
  marketType: string;
  /** "P1XP2", "CorrectScore", …: how the selections stand beside each other follows from it. */
  type: string;
  /** "WINNER", "HANDICAP", "TOTALS", …: lists choose their market by it, see `MarketType`. */
  displayKey: string;
  order: number;
  groupId: number;
  groupName: string;
  groupOrder: number;
  colCount: number;
  /** In their order. */
  events: readonly EventModel[];
  expressId: number | null;
  hasCashOut: boolean;
  isNew: boolean;
  hasEarlyPayout: boolean;
  availableForBetbuilder: boolean;
  sequence: number;
  pointSequence: number;
  base: number | null;
  extraInfo: MarketExtraInfoModel;
}

/** What a market takes from its game. */
export interface MarketContext {
  gameId: number;
  sportId: number;
  regionId: number;
  team1RegName: string | null;
  team2RegName: string | null;
}

/** `toEvent` may keep what it read before. */
export function readMarket(
  map: JsonMap,
  game: MarketContext,
  toEvent: (map: JsonMap, market: EventContext) => EventModel = readEvent,
): MarketModel {
  const id = asInt(map.id);
  const order = asInt(map.order);
  const availableForBetbuilder = asFlag(map.available_for_betbuilder);
  const context = { marketId: id, marketOrder: order, availableForBetbuilder, ...game };
  return {
    id,
    gameId: game.gameId,
    name: asWords(map.name),
    marketType: asText(map.market_type),
    type: asText(map.type),
    displayKey: asText(map.display_key),
    order,
    groupId: asInt(map.group_id),
    groupName: asWords(map.group_name, 'SPORT.OTHER_GROUP'),
    // Behind every group that has an order.
    groupOrder: asInt(map.group_order, 999_999_999),
    colCount: asInt(map.col_count),
    events: mapsIn(map.event)
      .map((event) => toEvent(event, context))
      .sort((a, b) => a.order - b.order),
    expressId: aboveZero(map.express_id) ?? null,
    hasCashOut: asFlag(map.cashout),
    isNew: asFlag(map.is_new),
    hasEarlyPayout: asFlag(map.has_early_payout),
    availableForBetbuilder,
    sequence: asInt(map.sequence),
    pointSequence: asInt(map.point_sequence),
    base: asNumber(map.base, null),
    extraInfo: map.extra_info === undefined ? NO_EXTRA_INFO : readMarketExtraInfo(asMap(map.extra_info)),
  };
}

/** In a race: two runners against each other. */
export const isMatchBet = ({ marketType }: MarketModel): boolean => marketType === 'matchBet';

/** Which market a card shows: the first with two selections, else with three, else none (-1). */
export function getPrioritizedMarketIndex(markets: readonly MarketModel[]): number {
  const first = (count: number) => markets.findIndex(({ events }) => events.length === count);
  const withTwo = first(2);
  return withTwo < 0 ? first(3) : withTwo;
}
