import { endAfter } from '@/values/end_after';
import type { Disposer } from '../notifier';
import type { Orbel } from './orbel_hub';

/** The rid of what the client tells itself when a login could be restored only after its session had begun. */
export const LATE_LOGIN = 'LATE_LOGIN';

const onRid = (orbel: Orbel, wanted: string, listener: () => void): Disposer => {
  const listening = orbel.channelStream.subscribe(({ rid }) => {
    if (rid === wanted) listener();
  });
  return () => listening.unsubscribe();
};

/**
 * Calls `listener` in each new session: all that was asked for before is lost. What it asks for leaves once the login
 * is restored.
 */
export const onNewSession = (orbel: Orbel, listener: () => void): Disposer =>
  onRid(orbel, 'RECONNECT', listener);

/** Calls `listener` when the login comes late: requests may have been refused only because nobody was logged in yet. */
export const onLateLogin = (orbel: Orbel, listener: () => void): Disposer =>
  onRid(orbel, LATE_LOGIN, listener);

/** Waits for a session to ask in. False when there is none within this time. */
export function sessionWithin(orbel: Orbel, ms: number): Promise<boolean> {
  if (orbel.inSession) return Promise.resolve(true);
  return new Promise((resolve) => {
    const end = (isThere: boolean) => {
      giveNoMoreTime();
      stop();
      resolve(isThere);
    };
    const giveNoMoreTime = endAfter(ms, () => end(false));
    const stop = onNewSession(orbel, () => end(true));
  });
}
