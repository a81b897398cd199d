import { asInt, asList, asNumber, isMap, type JsonMap } from '@/core/json';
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
  /** 0 for what doesn't go with the chosen ones. */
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

const textOf = (value: unknown): string => (value === undefined || value === null ? '' : String(value));

/** Of one game. Undefined when the answer says nothing of it. */
export function readBetBuilderMarkets(data: JsonMap, gameId: number): readonly OfferedMarket[] | undefined {
  const detail = asList(data.details).find((entry) => isMap(entry) && asInt(entry.MatchId) === gameId);
  if (!isMap(detail)) return undefined;
  return asList(detail.BetBuilderMarkets)
    .filter(isMap)
    .map((market) => ({
      kind: textOf(market.Kind),
      base: asNumber(market.NameNumber),
      sequence: Math.trunc(asNumber(market.Sequence)),
      pointSequence: Math.trunc(asNumber(market.PointSequence)),
      events: asList(market.Events)
        .filter(isMap)
        .map((event) => ({
          kind: textOf(event.Kind),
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

/** What the bet builder can't offer now. It says nothing of markets that it never has. */
export function computeHiddenEventIds(
  markets: readonly MarketModel[],
  offer: readonly OfferedMarket[],
): Set<number> {
  const hidden = new Set<number>();
  for (const market of markets) {
    if (!market.availableForBetbuilder) continue;
    const offered = offer.find(
      ({ kind, base, sequence, pointSequence }) =>
        kind === market.marketType &&
        sequence === market.sequence &&
        pointSequence === market.pointSequence &&
        (market.base === null || market.base === base),
    );
    for (const event of market.events) if (!offered || !isOffered(event, offered)) hidden.add(event.id);
  }
  return hidden;
}
