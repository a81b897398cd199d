import { aboveZero, aList, asInt, asList, asMap, type JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';
import { groupBy } from '@/values/group_by';
import { withoutMarks } from '@/values/typed_text';
import { type BetSelection, isBuilderLeg } from './bet_selection';

/** A leg with what the back-end needs to price it together with others. */
export interface BuilderLeg extends BetSelection {
  typeId: number | null;
  homeValue: number | null;
  awayValue: number | null;
  selectionRawName: string | null;
}

/** The legs of each game that the partner's bet builder must price as a whole. */
export function builderLegsByGame<S extends BetSelection>(selections: readonly S[]): Map<number, S[]> {
  const games = groupBy(selections.filter(isBuilderLeg), ({ gameId }) => gameId);
  for (const [gameId, legs] of games) if (legs.length < 2) games.delete(gameId);
  return games;
}

/** A leg on an exact score has no price without its two numbers. */
export const isReadyForOdds = ({ typeId, selectionRawName, homeValue, awayValue }: BuilderLeg): boolean =>
  typeId !== null && (selectionRawName?.trim() !== 'Home-Away' || (homeValue !== null && awayValue !== null));

export const getBetBuilderOdds = (gameId: number, legs: readonly BuilderLeg[]): OrbelRequest => ({
  command: 'get_bet_builder_odds',
  params: {
    selections: legs.map((leg) => ({
      MarketId: leg.marketId ?? 0,
      SelectionId: leg.eventId,
      SelectionName: leg.selectionRawName?.trim() || withoutMarks(leg.title ?? '').trim(),
      ...(leg.typeId !== null && { SelectionTypeId: leg.typeId }),
      ...(leg.homeValue !== null && { HomeValue: leg.homeValue }),
      ...(leg.awayValue !== null && { AwayValue: leg.awayValue }),
    })),
  },
  rid: `GET_BET_BUILDER_ODDS_${gameId}`,
});

export interface BetBuilderOdds {
  /** The odds of all legs together; null where the back-end has none. */
  totalOdd: number | null;
  /** The legs that don't go with the others. */
  rejectedIds: readonly number[];
}

/** The answer has its figures on one of several levels. */
export function readBetBuilderOdds(data: JsonMap): BetBuilderOdds {
  const inner = asMap(data.data);
  const levels = [asMap(inner.details), asMap(data.details), inner, data];
  const odds = levels.map(({ TotalOdd }) => aboveZero(TotalOdd));
  const rejected = levels.find(({ RejectedIds }) => aList(RejectedIds));
  return {
    totalOdd: odds.find(Boolean) ?? null,
    rejectedIds: asList(rejected?.RejectedIds)
      .map((id) => asInt(Number(id), null))
      .filter((id) => id !== null),
  };
}
