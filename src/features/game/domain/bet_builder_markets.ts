import { asInt, asList, asNumber, asText, isMap, type JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';
import type { EventModel } from '@/line/event_model';
import type { MarketModel } from '@/line/market_model';

/** Asks which prices of a game still go together with the chosen ones. */
export const getBetBuilderMarketsV2 = (gameId: number, chosen: readonly EventModel[]): OrbelRequest => ({
  command: 'get_bet_builder_markets_v2',
  params: {
    bet_builder_markets: [
      {
        MatchId: gameId,
        Selections: chosen.map(({ marketId, id, typeId, type1, homeValue, awayValue }) => ({
          MarketId: marketId,
          SelectionId: id,
          SelectionTypeId: typeId,
          SelectionName: type1,
          ...(homeValue !== null && { HomeValue: homeValue }),
          ...(awayValue !== null && { AwayValue: awayValue }),
        })),
      },
    ],
  },
  rid: 'GET_BET_BUILDER_MARKETS_V2',
});

interface OfferedEvent {
  kind: string;
  /** The price: 0 for a selection that doesn't go with the chosen ones. */
  k: number;
  homeValue: number;
  awayValue: number;
}

interface OfferedMarket {
  kind: string;
  base: number;
  sequence: number;
  pointSequence: number;
  events: readonly OfferedEvent[];
}

/** The markets offered for one game. Undefined when the answer says nothing of it. */
export function readBetBuilderMarkets(data: JsonMap, gameId: number): readonly OfferedMarket[] | undefined {
  const detail = asList(data.details).find((entry) => isMap(entry) && asInt(entry.MatchId) === gameId);
  if (!isMap(detail)) return undefined;
  return asList(detail.BetBuilderMarkets)
    .filter(isMap)
    .map((market) => ({
      kind: asText(market.Kind),
      base: asNumber(market.NameNumber),
      sequence: Math.trunc(asNumber(market.Sequence)),
      pointSequence: Math.trunc(asNumber(market.PointSequence)),
      events: asList(market.Events)
        .filter(isMap)
        .map((event) => ({
          kind: asText(event.Kind),
          k: asNumber(event.K),
          homeValue: asNumber(event.HomeValue),
          awayValue: asNumber(event.AwayValue),
        })),
    }));
}

function isOffered(event: EventModel, { events }: OfferedMarket): boolean {
  const { type1, homeValue, awayValue } = event;
  const hasValues = homeValue !== null || awayValue !== null;
  const offered = events.find(
    (other) =>
      other.kind === type1 &&
      (!hasValues || (other.homeValue === (homeValue ?? 0) && other.awayValue === (awayValue ?? 0))),
  );
  return offered !== undefined && offered.k !== 0;
}

/** A market's selections that can't be had now. */
export type Withheld = (market: MarketModel) => ReadonlySet<number>;

/**
 * Judges markets by an answer, also those that come or change after it: a selection that is off the line for a moment
 * is withheld still when it is back. Each market is looked at once.
 */
export function withheldBy(offer: readonly OfferedMarket[]): Withheld {
  const known = new WeakMap<MarketModel, ReadonlySet<number>>();
  return (market) => {
    let ids = known.get(market);
    if (!ids) {
      const offered = offer.find(
        ({ kind, base, sequence, pointSequence }) =>
          kind === market.marketType &&
          sequence === market.sequence &&
          pointSequence === market.pointSequence &&
          (market.base === null || market.base === base),
      );
      ids = new Set(
        market.events.filter((event) => !offered || !isOffered(event, offered)).map(({ id }) => id),
      );
      known.set(market, ids);
    }
    return ids;
  };
}
