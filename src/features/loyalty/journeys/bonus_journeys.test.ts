/*
 * Feeds raw answers, in the spelling of the back-end, to readJourneys and checks the statuses that
 * statusOf derives from the resulting models.
 */
import { expect, it } from 'vitest';
import { readJourneys, statusOf } from './bonus_journeys';

/**
 * The rest arguments are the flags of the parts: step(false, true, true) is an unfinished step
 * with two finished parts.
 */
const step = (IsPassed: boolean, ...parts: boolean[]) => ({
  Subject: 'A step',
  Body: '',
  IsPassed,
  Icon: { CharCode: '\\e905' },
  SubSteps: parts.map((isPassed) => ({ Subject: 'A part', Body: '', IsPassed: isPassed })),
});

it('knows how far a step is, and leaves out what it can’t read', () => {
  // The first step stays 'inProgress' although both its parts are done, because its own flag is
  // false. The string among the steps and the null among the journeys are dropped.
  const Steps = [step(false, true, true), step(true), step(false, false), 'no step'];
  const [journey, ...more] = readJourneys({ details: { Data: [{ Subject: 'First', Steps }, null] } });
  expect(more).toEqual([]);
  expect(journey?.journeySteps.map(statusOf)).toEqual(['inProgress', 'complete', 'inactive']);
  expect(journey?.journeySteps[0]?.icon).toBe('e905');
  expect(readJourneys({})).toEqual([]);
});
