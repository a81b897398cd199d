import { isBuilderLeg } from '@/bets/bet_selection';
import { groupBy } from '@/values/group_by';
import { type BetEventDetailsModel, type SelectionKey, selectionKey } from './bet_event_details';

export type Selections = readonly BetEventDetailsModel[];

/** The selections that no bet can hold together, each with one that stands against it. */
export type Conflicts = ReadonlyMap<SelectionKey, BetEventDetailsModel | null>;

/** Outcomes of one game combine by their express ids, or as legs of a bet builder. */
export function findConflicts(selections: Selections): Conflicts {
  const conflicts = new Map<SelectionKey, BetEventDetailsModel | null>();
  const known = selections.filter(({ isLoading }) => !isLoading);
  for (const ofGame of groupBy(known, ({ gameId }) => gameId).values()) {
    for (const selection of ofGame) {
      const others = ofGame.filter((other) => other !== selection);
      const against = selection.betBuilderRejected
        ? (others.find(({ betBuilderRejected }) => !betBuilderRejected) ?? null)
        : clashing(selection, others);
      if (against !== undefined) conflicts.set(selectionKey(selection), against);
    }
  }
  return conflicts;
}

function clashing(selection: BetEventDetailsModel, others: Selections): BetEventDetailsModel | undefined {
  // `isBuilderLeg` also checks that the partner has a bet builder: markets are marked as fit for one all the same.
  const rest = others.filter(({ betBuilderRejected }) => !betBuilderRejected);
  if ([selection, ...rest].every(isBuilderLeg)) return undefined;
  const isUnclear = [selection, ...rest].some(({ expressId }) => expressId === null);
  return rest.find(({ expressId }) => isUnclear || expressId === selection.expressId);
}

/** Whether the outcome is gone for good, and not just while its game is paused. */
export const hasEnded = ({ isGone, isBlocked }: BetEventDetailsModel): boolean => isGone && !isBlocked;

/** Why the outcome can't be bet on. */
export const brokenKey = ({ isBlocked, isNonRunner }: BetEventDetailsModel): string => {
  if (isNonRunner) return 'SPORT.GAME.MARKETS.NON_RUNNER.TITLE';
  return isBlocked ? 'SPORT.GAME_CARD.SUSPENDED_BETS' : 'COUPON.BROKEN_EVENT_TEXT';
};

/** Whether the selection can't be in a bet with others as things are. */
export const isUncombinable = (selection: BetEventDetailsModel, conflicts: Conflicts): boolean =>
  selection.chainingNotAllowed || conflicts.has(selectionKey(selection));
