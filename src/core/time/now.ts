/** An answer takes its time, and small errors cost nothing. */
const LEAST_ERROR_MS = 60_000;

let ahead = 0;

/**
 * The time by the clock of the client's host, in milliseconds, for all that is compared with times of the back-end.
 * Device clocks can be wrong by hours: who doesn't find the time zone sets the clock instead.
 */
export const now = (): number => Date.now() - ahead;

/** Reads the time from an answer that its host has just made. */
export function learnTime({ headers }: Response): void {
  const madeAt = Date.parse(headers.get('date') ?? '');
  if (Number.isNaN(madeAt)) return;
  // A cache on the way tells how long it has had the answer.
  const error = Date.now() - madeAt - Number(headers.get('age')) * 1_000;
  ahead = Math.abs(error) < LEAST_ERROR_MS ? 0 : error;
}
