import { type ActOutcome, act } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import type { UserProvider } from './user_provider';

/** The back-end needs a moment to take a new duration over into the record. */
const RECORD_MS = 2_000;

/** After so many minutes the player is asked whether it isn't enough for now. */
export async function setSessionDuration(
  orbel: Orbel,
  user: Pick<UserProvider, 'getUserData'>,
  minutes: number,
): Promise<ActOutcome> {
  const outcome = await act(orbel, {
    command: 'set_session_duration',
    params: { session_duration: minutes },
    rid: 'USER_SET_SESSION_DURATION',
  });
  setTimeout(() => user.getUserData(), RECORD_MS);
  return outcome;
}
