import { now } from '@/core/time/now';
import { StageEnum, type TournamentModel } from './tournament_model';

const { canceled, finished, running, future, all } = StageEnum;

const FILTERS = 'TOURNAMENTS.TOURNAMENT_FILTERS';
export const STAGE_KEYS: Readonly<Record<StageEnum, string>> = {
  [canceled]: `${FILTERS}.STATUS_CANCELED`,
  [finished]: `${FILTERS}.STATUS_FINISHED`,
  [running]: `${FILTERS}.STATUS_LIVE`,
  [future]: `${FILTERS}.STATUS_UPCOMING`,
  [all]: `${FILTERS}.STATUS_ALL`,
};

const TITLE = 'TOURNAMENTS.TOURNAMENT_COUNT_DOWN_TITLE';
type Dates = Pick<TournamentModel, 'stage' | 'startDate' | 'registrationEndDate' | 'endDate'>;

const isEntryOver = ({ registrationEndDate }: Dates) => now() >= registrationEndDate;

/**
 * The stage by the clock: a tournament begins on time, though the list was asked for earlier, and ends on time, though
 * its results may still be checked.
 */
export const stageNow = ({ stage, startDate, endDate }: Dates): StageEnum | null => {
  if (stage !== future && stage !== running) return stage;
  if (now() >= endDate) return finished;
  return now() >= startDate ? running : stage;
};

/** What stands above the countdown, or in its place. */
export const captionKey = (tournament: Dates): string | null => {
  const stage = stageNow(tournament);
  if (stage === canceled) return STAGE_KEYS[canceled];
  if (stage === future) return `${TITLE}_UPCOMING`;
  if (stage === running) return isEntryOver(tournament) ? `${TITLE}_ENDS` : `${TITLE}_LIVE`;
  return stage === finished ? `${TITLE}_FINISHED` : null;
};

/**
 * The moment that the countdown runs to: the start, then the end of the registration, then the end of the tournament.
 */
export const nextMoment = (tournament: Dates): number => {
  const { startDate, registrationEndDate, endDate } = tournament;
  if (stageNow(tournament) !== running && now() < startDate) return startDate;
  return isEntryOver(tournament) ? endDate : registrationEndDate;
};

export const hasCountdown = (tournament: Dates): boolean => {
  const stage = stageNow(tournament);
  return stage !== finished && stage !== canceled;
};
