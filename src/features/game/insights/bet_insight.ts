import { asInt, asList, asText, isMap } from '@/core/json';
import type { EventModel } from '@/line/event_model';
import type { MarketModel } from '@/line/market_model';

/** Something worth knowing about a match, and the selection that it speaks for. */
export interface BetInsightModel {
  marketId: number;
  selection: number;
  text: string;
  marketName: string;
}

export const readInsights = (clues: unknown): BetInsightModel[] =>
  asList(clues).flatMap((clue) => {
    if (!isMap(clue) || !asText(clue.text)) return [];
    return {
      marketId: asInt(clue.market_id),
      selection: asInt(clue.selection),
      text: asText(clue.text),
      marketName: asText(clue.market_name).trim(),
    };
  });

export interface ShownInsight {
  text: string;
  marketName: string;
  /** Null while the line doesn't have it. */
  event: EventModel | null;
}

/** The insights with what can be bet on now. Those whose market isn't as the service knows it come last. */
export function matchInsights(
  insights: readonly BetInsightModel[],
  markets: readonly MarketModel[],
): ShownInsight[] {
  const known = new Map(
    markets.flatMap((market) => market.events.map((event) => [event.id, { event, market }] as const)),
  );
  const isExact = ({ selection, marketId }: BetInsightModel) => known.get(selection)?.market.id === marketId;
  return [...insights.filter(isExact), ...insights.filter((insight) => !isExact(insight))].flatMap(
    ({ selection, marketId, text, marketName }) => {
      const found = known.get(selection);
      const market = found?.market ?? markets.find(({ id }) => id === marketId) ?? markets[0];
      return market ? { text, marketName: marketName || market.name, event: found?.event ?? null } : [];
    },
  );
}
