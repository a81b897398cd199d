/*
 * Checks the filter in two steps: which stages remain after a row of taps on chips, and which
 * tournaments of an answer are then shown and in what order. The tournaments go through
 * `readTournament`, so their times and stages are read as they are from the back-end.
 */
import { expect, it } from 'vitest';
import { readTournament, StageEnum } from './tournament_model';
import { type Chip, checkListWithFilters, DEFAULT_FILTER, tapChip, wantedStages } from './tournaments_filter';

const { all, canceled, finished, future, running } = StageEnum;

it.each<[string, Chip[], StageEnum[], boolean]>([
  ['all alone', [all], [all], false],
  ['all twice', [all, all], [all], false],
  ['one of all', [all, running], [running], false],
  ['none is all', [all, running, running], [all], false],
  ['open for registration, of all', [all, 'registration'], [future, running], true],
  ['open for registration, of a choice', [running, 'registration'], [future], true],
  ['nothing left to leave out', ['registration', finished], [all], false],
  ['three stages', [finished], [future, running, finished], false],
])('a tap on a chip: %s', (_, chips, stages, registrationStarted) => {
  // The taps start from future and running. Registration and then finished would make all three
  // stages, so the filter falls back to `all` and registration is switched off again.
  expect(chips.reduce(tapChip, DEFAULT_FILTER)).toMatchObject({ stages, registrationStarted });
});

const HOUR = 3_600_000;
/**
 * The cut removes the milliseconds and the Z, which leaves a time without a zone that is read as
 * UTC.
 */
const at = (hours: number) => new Date(Date.now() + hours * HOUR).toISOString().slice(0, 19);
const tournament = (Id: number, Stage: number, record = {}) => {
  // Unless a record says otherwise, registration began two hours ago and ends in one.
  const dates = {
    StartDate: at(-1),
    EndDate: at(2),
    RegistrationStartDate: at(-2),
    RegistrationEndDate: at(1),
  };
  return readTournament(1)({ Id, Stage, TypeId: 1, ...dates, ...record }) as never;
};

it('shows of an answer what the player wants, and all stages in the order of their interest', () => {
  // Stage 5 is unknown and becomes null. Registration is over for 3 and hasn't begun for 4, which
  // also isn't free.
  const list = [
    tournament(1, canceled),
    tournament(2, 5),
    tournament(3, finished, { RegistrationEndDate: `${at(-1)}Z` }),
    tournament(4, future, { TypeId: 2, RegistrationStartDate: at(1) }),
    tournament(5, running),
  ];
  const idsOf = (filter: Partial<typeof DEFAULT_FILTER>) =>
    checkListWithFilters(list, { ...DEFAULT_FILTER, ...filter }).map(({ id }) => id);
  // The default names two stages, yet all five remain: stages are left to the request, not to this
  // function.
  expect(idsOf({})).toEqual([1, 2, 3, 4, 5]);
  expect(idsOf({ stages: [all] })).toEqual([5, 4, 3, 1, 2]);
  expect(idsOf({ onlyFree: true })).toEqual([1, 2, 3, 5]);
  expect(idsOf({ registrationStarted: true })).toEqual([1, 2, 5]);
  expect([DEFAULT_FILTER, { ...DEFAULT_FILTER, stages: [all] }].map(wantedStages)).toEqual([[3, 2], []]);
});
