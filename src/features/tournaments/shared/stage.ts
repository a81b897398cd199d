/*
 * Maps a stage to the translation keys of its label and caption, and tells whether a countdown
 * belongs to it. The functions take the stage itself and read no clock.
 */
import { StageEnum } from './tournament_model';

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
/** What stands above the countdown, or in its place. */
export const captionKey = (stage: StageEnum | null): string | null => {
  // Canceled, `all` and null have no caption and end in null.
  if (stage === future) return `${TITLE}_UPCOMING`;
  if (stage === running) return `${TITLE}_LIVE`;
  return stage === finished ? `${TITLE}_FINISHED` : null;
};

/**
 * Only finished and canceled rule it out; an unknown stage, null, gives true.
 */
export const hasCountdown = (stage: StageEnum | null): boolean => stage !== finished && stage !== canceled;
