/*
 * Moves a fake clock over the start and the end of one tournament whose `stage` stays `future`,
 * and checks stage, caption and countdown together.
 */
import { expect, it, vi } from 'vitest';
import { captionKey, nextMoment, stageNow } from './stage';
import { StageEnum } from './tournament_model';

it('has a tournament begin and end with the clock, whatever the list said last', () => {
  vi.useFakeTimers({ now: 999 });
  const dates = { stage: StageEnum.future, startDate: 1_000, registrationEndDate: 2_000, endDate: 3_000 };
  const told = () => [stageNow(dates), captionKey(dates)?.split('_').at(-1), nextMoment(dates)];
  expect(told()).toEqual([StageEnum.future, 'UPCOMING', 1_000]);
  // Exactly at the start it's running already, and the countdown turns to the end of registration.
  vi.setSystemTime(1_000);
  expect(told()).toEqual([StageEnum.running, 'LIVE', 2_000]);
  vi.setSystemTime(3_000);
  expect(told()).toEqual([StageEnum.finished, 'FINISHED', 3_000]);
  vi.useRealTimers();
});
