import { PartnerConfig } from '@/core/config/partner_config';
import type { BetEventDetailsModel } from './bet_event_details';

export type Selections = readonly BetEventDetailsModel[];

export function groupBy(
  selections: Selections,
  id: 'gameId' | 'eventId',
): Map<number, BetEventDetailsModel[]> {
  const groups = new Map<number, BetEventDetailsModel[]>();
  for (const selection of selections) {
    const group = groups.get(selection[id]);
    if (group) group.push(selection);
    else groups.set(selection[id], [selection]);
  }
  return groups;
}

const isInHouseLeg = ({ isBetBuilderEvent, sportId }: BetEventDetailsModel): boolean =>
  isBetBuilderEvent && PartnerConfig.isInHouseBetBuilderAvailableFor(sportId ?? 0);

/** What a combination is made of: each selection for itself, then the bet-builder legs of each game together. */
export const groupedForCombinations = (selections: Selections): Selections[] => [
  ...selections.filter((selection) => !isInHouseLeg(selection)).map((selection) => [selection]),
  ...groupBy(selections.filter(isInHouseLeg), 'gameId').values(),
];

export const displayedEventsCount = (selections: Selections): number =>
  groupedForCombinations(selections).length;

/** No bet of several selections may hold it as things are. */
export const isUncombinable = ({ hasConflict, chainingNotAllowed }: BetEventDetailsModel): boolean =>
  hasConflict || chainingNotAllowed;

export const areAllSelectionsEW = (selections: Selections): boolean =>
  selections.every(({ ewAllowed }) => ewAllowed);

/** Without the legs that name one outcome of one market again. */
export function dedupeBetBuilderEvents(selections: Selections): Selections {
  const seen = new Set<string>();
  return selections.filter(({ isBetBuilderEvent, gameId, marketId, title }) => {
    // Without a title nobody can tell yet.
    if (!isBetBuilderEvent || title === null) return true;
    const leg = `${gameId}:${marketId}:${title}`;
    return !seen.has(leg) && seen.add(leg);
  });
}

/** Marks the selections that no bet can hold together. Those whose mark stays are the same objects as before. */
export function markConflicts(selections: Selections): Selections {
  const games = groupBy(
    selections.filter(({ isLoading }) => !isLoading),
    'gameId',
  );
  return selections.map((selection) => {
    const keepsMark = selection.betBuilderRejected && selection.hasConflict;
    const hasConflict = keepsMark || clashes(selection, games.get(selection.gameId) ?? []);
    return hasConflict === selection.hasConflict ? selection : { ...selection, hasConflict };
  });
}

/** Outcomes of one game combine by their express ids, or as legs of a bet builder. */
function clashes(selection: BetEventDetailsModel, ofGame: Selections): boolean {
  if (selection.isLoading || ofGame.length < 2) return false;
  // Markets are marked as fit for a bet builder also where the partner has none.
  if (ofGame.every(isInHouseLeg)) return false;
  if (ofGame.some(({ expressId }) => expressId === null)) return true;
  return ofGame.some((other) => other !== selection && other.expressId === selection.expressId);
}
