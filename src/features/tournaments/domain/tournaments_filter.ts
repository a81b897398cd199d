/*
 * Holds the player's choice of tournaments and applies it in two places. `tapChip` makes a new
 * filter from the old one, `wantedStages` turns it into the stages to ask the back-end for, and
 * `checkListWithFilters` narrows the answer by fee and registration. Stages aren't checked again
 * in the answer, so a change of stages needs a new request, while the other two choices work on a
 * list already here.
 */
import { now } from '@/core/time/now';
import { StageEnum, type TournamentModel } from './tournament_model';

export interface TournamentsFilterModel {
  /** The stages that the back-end is asked for, in the order of choosing. */
  stages: readonly StageEnum[];
  /** Only those that can be joined now. */
  registrationStarted: boolean;
  onlyFree: boolean;
}

const { all, future, running, finished, canceled } = StageEnum;

export const DEFAULT_FILTER: TournamentsFilterModel = {
  stages: [future, running],
  registrationStarted: false,
  onlyFree: false,
};

export const CHIPS = [all, future, running, finished, 'registration'] as const;
export type Chip = (typeof CHIPS)[number];

const ALL_STAGES = { stages: [all], registrationStarted: false };

/** What the filter becomes with a tap on a chip. */
export function tapChip(filter: TournamentsFilterModel, chip: Chip): TournamentsFilterModel {
  const { stages } = filter;
  // A second tap on `all` gives back the same object, so registration stays as it was.
  if (chip === all) return stages.includes(all) ? filter : { ...filter, ...ALL_STAGES };
  const next = { ...filter };
  if (chip === 'registration') {
    next.registrationStarted = !filter.registrationStarted;
    // Finished tournaments are of no use to somebody who wants to register, so `all` narrows to
    // future and running.
    if (next.registrationStarted && stages.length === 1 && stages[0] === all) next.stages = [future, running];
  } else {
    // `all` never stays beside a single stage: from `all`, a tap on running leaves running alone.
    const others = stages.filter((stage) => stage !== all && stage !== chip);
    next.stages = stages.includes(chip) ? others : [...others, chip];
  }
  const isWhole = [future, running, finished].every((stage) => next.stages.includes(stage));
  // No stages with registration on is a valid filter, and `wantedStages` then asks for every
  // stage.
  const isEmpty = next.stages.length === 0 && !next.registrationStarted;
  return (isWhole && next.registrationStarted) || isEmpty ? { ...next, ...ALL_STAGES } : next;
}

/**
 * Looking at the first is enough for what `tapChip` makes, where `all` stands alone. Four are all
 * the real stages, canceled among them.
 */
const isOfEveryStage = ({ stages }: TournamentsFilterModel): boolean =>
  stages.length === 0 || stages[0] === all || stages.length === 4;

/** Empty for every stage. */
export const wantedStages = (filter: TournamentsFilterModel): readonly StageEnum[] =>
  isOfEveryStage(filter) ? [] : filter.stages;

/**
 * Null stands for stages that `readTournament` doesn't know, and puts them last.
 */
const ORDER: readonly (StageEnum | null)[] = [running, future, finished, canceled, null];

/** The tournaments of an answer that the player wants to see. */
export function checkListWithFilters(
  list: readonly TournamentModel[],
  filter: TournamentsFilterModel,
): readonly TournamentModel[] {
  const time = now();
  const shown = list.filter(
    ({ isFree, registrationStartDate, registrationEndDate }) =>
      (isFree || !filter.onlyFree) &&
      (!filter.registrationStarted || (registrationStartDate < time && registrationEndDate >= time)),
  );
  // `filter` has made a new array, so sorting in place leaves the answer as it was. With chosen
  // stages the back-end's order is kept.
  return isOfEveryStage(filter)
    ? shown.sort((one, other) => ORDER.indexOf(one.stage) - ORDER.indexOf(other.stage))
    : shown;
}
