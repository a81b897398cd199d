import { type BetSelection, isBuilderLeg, isSample } from './bet_selection';
import { BetTypeEnum } from './bet_types';
import { getCombinationsCountForDimension } from './figures/bet_lines';

/**
 * Names one of the possible bets: "single:<selection>", "builder:<game>", "express:<id>", or the bet type's name, for
 * folds with their size: "fold:4". What the player types belongs to the slot. It outlives changes of the selections,
 * but not for bets that hold a fixed number of them, as trebles: with other selections they would be other bets.
 */
export type BetSlot = string;

/** A bet that these selections allow. */
export interface PossibleBet<S extends BetSelection = BetSelection> {
  slot: BetSlot;
  betType: BetTypeEnum;
  selections: readonly S[];
  /** How many outcomes each line has, at least and at most. */
  minFold: number;
  maxFold: number;
  linesCount: number;
}

/** Names a selection in its slot: one id can be on the slip as several kinds. */
type KeyOf<S> = (selection: S) => string;

interface Rules<S> {
  keyOf: KeyOf<S>;
  /** Whether one bet can hold all selections. */
  isCombinable: boolean;
  /** How many outcomes a line of the system has, as the player chose. */
  systemSize: number;
}

const isReady = (leg: BetSelection) => isBuilderLeg(leg) && !leg.isLoading && Boolean(leg.title?.trim());

/** The bet-builder legs of each game that make a bet together: two at least, none of them twice. */
function builderGroups<S extends BetSelection>(selections: readonly S[]): S[][] {
  const games = new Map<number, Map<string, S>>();
  for (const leg of selections.filter(isReady)) {
    const legs = games.get(leg.gameId) ?? new Map<string, S>();
    const name = `${leg.marketId}:${leg.title}`;
    if (!legs.has(name)) legs.set(name, leg);
    games.set(leg.gameId, legs);
  }
  return [...games.values()].map((legs) => [...legs.values()]).filter(({ length }) => length > 1);
}

function singles<S extends BetSelection>(selections: readonly S[], keyOf: KeyOf<S>): PossibleBet<S>[] {
  const single = { betType: BetTypeEnum.single, minFold: 1, maxFold: 1, linesCount: 1 };
  const groups = builderGroups(selections);
  // Nothing can be won by a sample.
  const taken = new Set([...groups.flat(), ...selections.filter(isSample)]);
  return [
    ...groups.map((legs) => ({ ...single, slot: `builder:${legs[0]?.gameId}`, selections: legs })),
    ...selections
      .filter((selection) => !taken.has(selection))
      .map((selection) => ({ ...single, slot: `single:${keyOf(selection)}`, selections: [selection] })),
  ];
}

/** How many outcomes there are to make lines of: the bet-builder legs of one game count as one. */
export function displayedEventsCount(selections: readonly BetSelection[]): number {
  const legs = selections.filter(isBuilderLeg);
  return selections.length - legs.length + new Set(legs.map(({ gameId }) => gameId)).size;
}

export const SMALLEST_SYSTEM = 2;

export const BetGenerationFunctions = {
  /** All bets of these types that the selections allow, type by type. */
  getBetsFromSelections<S extends BetSelection>(
    betTypes: readonly BetTypeEnum[],
    selections: readonly S[],
    { keyOf, isCombinable, systemSize }: Rules<S>,
  ): PossibleBet<S>[] {
    if (!selections.length) return [];
    const count = displayedEventsCount(selections);
    const bet = (betType: BetTypeEnum, minFold: number, maxFold: number, slot = betType.name) => {
      const isChain = betType === BetTypeEnum.chain;
      const linesCount = isChain ? 1 : getCombinationsCountForDimension(maxFold, minFold, count);
      return { slot, betType, selections, minFold, maxFold, linesCount };
    };
    const betsOf = (betType: BetTypeEnum): PossibleBet<S>[] => {
      const { minFold, maxFold, eventsCount } = betType;
      switch (betType) {
        case BetTypeEnum.single:
          return singles(selections, keyOf);
        case BetTypeEnum.multiple:
          return [bet(betType, count, count)];
        case BetTypeEnum.chain:
          return [bet(betType, 1, 1)];
        case BetTypeEnum.system:
          return [bet(betType, systemSize, systemSize)];
        case BetTypeEnum.singleFold:
          return isCombinable && count >= 4 ? [bet(betType, count, count)] : [];
        case BetTypeEnum.fold:
          return Array.from({ length: Math.max(0, count - 4) }, (_, i) =>
            bet(betType, i + 4, i + 4, `${betType.name}:${i + 4}`),
          );
      }
      // Forecasts and the like are made elsewhere.
      if (!minFold || !maxFold) return [];
      const isPossible = eventsCount ? isCombinable && eventsCount === count : minFold < count;
      return isPossible ? [bet(betType, minFold, maxFold)] : [];
    };
    return betTypes.flatMap(betsOf);
  },
};
