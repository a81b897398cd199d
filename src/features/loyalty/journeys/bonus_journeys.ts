/*
 * Turns the answer to get_customer_journeys into journeys, their steps and the parts of those
 * steps, and derives how far a step is. The registration at the end hands readJourneys to
 * BonusJourneys together with the socket and the request, so raw field names stay in here and
 * views work with the typed models.
 */
import { asFlag, asMap, asText, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { readEach } from '@/core/map_parsing';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { asWords } from '@/core/words';

interface BonusJourneySubStepModel {
  subject: string;
  /** Shown once the part is done. */
  body: string;
  isPassed: boolean;
}

export interface BonusJourneyStepModel {
  subject: string;
  body: string;
  /** The code point of its icon, in hexadecimal: "e905". */
  icon: string;
  isPassed: boolean;
  stepSubSteps: readonly BonusJourneySubStepModel[];
}

export interface BonusJourneyModel {
  subject: string;
  body: string;
  journeySteps: readonly BonusJourneyStepModel[];
}

/**
 * Journeys, steps and parts share these three fields, so all three levels are read through here. A
 * journey carries isPassed along as well, though its model doesn't declare it.
 */
const readPart = ({ Subject, Body, IsPassed }: JsonMap): BonusJourneySubStepModel => ({
  subject: asWords(Subject),
  body: asWords(Body),
  isPassed: asFlag(IsPassed),
});

/**
 * Each level is read by a nested readEach, which leaves out entries it can't read and keeps the
 * others. The icon arrives as a backslash and a code, and loses the backslash: '\e905' becomes
 * 'e905'.
 */
export const readJourneys = ({ details }: JsonMap): readonly BonusJourneyModel[] =>
  readEach('bonus journeys', asMap(details).Data, (journey) => ({
    ...readPart(journey),
    journeySteps: readEach('steps of a journey', journey.Steps, (step) => ({
      ...readPart(step),
      icon: asText(asMap(step.Icon).CharCode).replace('\\', ''),
      stepSubSteps: readEach('parts of a step', step.SubSteps, readPart),
    })),
  }));

export type StepStatusType = 'inactive' | 'inProgress' | 'complete';

/** Only the back-end says whether all of a step is done. */
export function statusOf({ isPassed, stepSubSteps }: BonusJourneyStepModel): StepStatusType {
  // Has to come before the look at the parts: a passed step is complete even when it has no parts
  // or some of them are open. Without the flag, one finished part is enough for 'inProgress', and
  // no parts at all give 'inactive'.
  if (isPassed) return 'complete';
  return stepSubSteps.some((part) => part.isPassed) ? 'inProgress' : 'inactive';
}

/** Bonuses that are earned step by step. */
export class BonusJourneys extends KeptAnswer<readonly BonusJourneyModel[]> {}

const request = { command: 'get_customer_journeys', params: {}, rid: 'GET_BONUS_JOURNEYS' };
locator.register(BonusJourneys, () => new BonusJourneys(OrbelSocket, request, readJourneys), 'player');
