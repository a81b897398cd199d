import { getRegion } from '@/core/config/get_region';
import { type ActOutcome, act } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { isInRecord } from './player_details';
import type { UserProvider } from './user_provider';

/** The back-end needs a moment to take a new duration over into the record. */
const RECORD_MS = 2_000;

/**
 * Whether the client itself asks the player once their time is up. In other editions the
 * back-end alone knows of the duration.
 */
export const hasSessionReminder = getRegion(false, { pelmar: true });

/** After so many minutes the player is asked whether it isn't enough for now. */
export async function setSessionDuration(
  orbel: Orbel,
  user: Pick<UserProvider, 'getUserData' | 'applyPatch'>,
  minutes: number,
): Promise<ActOutcome> {
  const session_duration = minutes;
  const outcome = await act(
    orbel,
    { command: 'set_session_duration', params: { session_duration }, rid: 'USER_SET_SESSION_DURATION' },
    { look: () => isInRecord(orbel, { session_duration }) },
  );
  // The new duration holds at once, whenever the record follows.
  if (outcome.is === 'done') user.applyPatch({ session_duration });
  setTimeout(() => user.getUserData(), RECORD_MS);
  return outcome;
}
