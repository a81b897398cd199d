import { asInt, asList, isMap } from '@/core/json';
import { asWords } from '@/core/words';
import { type EventModel, nameWithBase } from '@/line/event_model';
import type { GameCardModel } from '@/line/game_card_model';
import type { MarketGridModel } from '@/line/market_groups';
import type { MarketModel } from '@/line/market_model';
import { teamNameReplacer } from '@/line/tables/event_type';

/** Something worth knowing about a match, and the selection that it speaks for. */
export interface BetInsightModel {
  marketId: number;
  selection: number;
  text: string;
  marketName: string;
}

/** Some clues have a text in one language, others in several. */
export const readInsights = (clues: unknown, language: string): BetInsightModel[] =>
  asList(clues).flatMap((clue) => {
    if (!isMap(clue)) return [];
    const text = asWords(isMap(clue.text) ? clue.text[language] : clue.text);
    if (!text) return [];
    return {
      marketId: asInt(clue.market_id),
      selection: asInt(clue.selection),
      text,
      marketName: asWords(clue.market_name),
    };
  });

export interface ShownInsight {
  text: string;
  marketName: string;
  /** Null while the line doesn't have it. */
  event: EventModel | null;
  /** With the teams' names in it. */
  eventName: string;
}

const findIn = (market: MarketModel | undefined, id: number) =>
  market?.events.find((event) => event.id === id);

/**
 * The insights with what can be bet on now. Those whose market isn't as the service knows it come last. Called with
 * each price that moves, so it doesn't go through all of a match's selections.
 */
export function matchInsights(
  insights: readonly BetInsightModel[],
  { market: markets, team1Name, team2Name }: Pick<GameCardModel, 'market' | 'team1Name' | 'team2Name'>,
): ShownInsight[] {
  const withTeams = (name: string) => teamNameReplacer(name, team1Name, team2Name);
  const exact: ShownInsight[] = [];
  const others: ShownInsight[] = [];
  for (const { selection, marketId, text, marketName } of insights) {
    const named = markets.find(({ id }) => id === marketId);
    const own = findIn(named, selection);
    const market = own ? named : (markets.find((other) => findIn(other, selection)) ?? named ?? markets[0]);
    if (!market) continue;
    const event = own ?? findIn(market, selection) ?? null;
    const eventName = event ? withTeams(nameWithBase(event)) : '';
    const name = withTeams(marketName || market.name);
    (own ? exact : others).push({ text, marketName: name, event, eventName });
  }
  return [...exact, ...others];
}

/** The insights that speak for a selection of one market. Called for every market with each price that moves. */
export function insightsOn(
  { eventsList, name }: Pick<MarketGridModel, 'eventsList' | 'name'>,
  insights: readonly BetInsightModel[],
  { team1Name, team2Name }: Pick<GameCardModel, 'team1Name' | 'team2Name'>,
): ShownInsight[] {
  const found: ShownInsight[] = [];
  if (insights.length === 0) return found;
  for (const row of eventsList) {
    for (const event of row) {
      for (const { selection, marketId, text } of insights) {
        if (selection !== event.id || marketId !== event.marketId) continue;
        const eventName = teamNameReplacer(nameWithBase(event), team1Name, team2Name);
        const marketName = teamNameReplacer(name, team1Name, team2Name);
        found.push({ text, marketName, event, eventName });
      }
    }
  }
  return found;
}
