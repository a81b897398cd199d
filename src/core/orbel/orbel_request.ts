import { endAfter } from '@/values/end_after';
import { errorKeys } from './error_keys';
import { type CustomOrbelAnswer, madeUpError } from './orbel_answer';
import type { Orbel } from './orbel_hub';
import type { OrbelRequest } from './queries';

const ANSWER_TIMEOUT_MS = 20_000;
/** The limit for texts that the back-end writes only when they are asked for. */
export const WRITING_MS = 120_000;

/**
 * With the first three codes the back-end has broken down, perhaps half-way, or hasn't heard from the service that
 * carries out the request. All others say that it is under way, or has been carried out.
 */
const LEFT_OPEN = '99 1000 2421 1113 1300 2059 2082 2083 2438 2455 2583 2584'.split(' ');

/**
 * Whether an error leaves open what has become of a request. So does any that has no number, as long as the table
 * that knows the numbers of names isn't here.
 */
export const isLeftOpen = ({ error, errorCode }: CustomOrbelAnswer): boolean =>
  error && (LEFT_OPEN.includes(errorCode) || (!errorKeys() && Number.isNaN(Number(errorCode))));

interface AskOptions {
  /** For requests that take their time, like a payment. */
  timeoutMs?: number;
}

let count = 0;

/** Two requests of one kind must not share a rid: each would take the other's answer. */
export const ownRid = (rid = ''): string => `${rid}#${++count}`;

/**
 * Sends one request and gives its answer. It always ends: by the answer, or by an error marked "noAnswer" when
 * the connection is lost or time runs out.
 */
export function askOrbel(
  orbel: Orbel,
  request: OrbelRequest,
  { timeoutMs = ANSWER_TIMEOUT_MS }: AskOptions = {},
): Promise<CustomOrbelAnswer> {
  const rid = ownRid(request.rid);
  return new Promise((resolve) => {
    const finish = (answer: CustomOrbelAnswer) => {
      stop();
      listening.unsubscribe();
      resolve(answer);
    };
    const stop = endAfter(timeoutMs, () => finish(madeUpError(rid, 'noAnswer')));
    const listening = orbel.channelStream.subscribe((answer) => {
      if (answer.rid === rid) finish(answer);
    });
    orbel.sinkSendCommand.next({ ...request, rid });
  });
}

/** How long a change can take to reach all servers of the back-end: until then some answer with the old state. */
const SPREAD_MS = 4_000;
const changedAt = new WeakMap<Orbel, number>();

/** Whether an answer may still be from before the player's latest change. */
export const mayBeFromBefore = (orbel: Orbel): boolean =>
  performance.now() < (changedAt.get(orbel) ?? Number.NEGATIVE_INFINITY) + SPREAD_MS;

/**
 * Sends a request that changes something. An answer that leaves open whether it was carried out counts as a lost
 * one: a player who is told "try again" would pay twice.
 */
export async function askForChange(
  orbel: Orbel,
  request: OrbelRequest,
  options?: AskOptions,
): Promise<CustomOrbelAnswer> {
  const answer = await askOrbel(orbel, request, options);
  if (!answer.error) changedAt.set(orbel, performance.now());
  return isLeftOpen(answer) ? { ...answer, madeUp: 'noAnswer' } : answer;
}
