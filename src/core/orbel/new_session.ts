import type { Disposer } from '../notifier';
import type { Orbel } from './orbel_hub';

/** Calls `listener` in each new session, with the login restored: what the last one has asked for is lost. */
export function onNewSession(orbel: Orbel, listener: () => void): Disposer {
  const listening = orbel.channelStream.subscribe(({ rid }) => {
    if (rid === 'RECONNECT') listener();
  });
  return () => listening.unsubscribe();
}

/** Waits for a session to ask in. False when there is none within this time. */
export function sessionWithin(orbel: Orbel, ms: number): Promise<boolean> {
  if (orbel.inSession) return Promise.resolve(true);
  return new Promise((resolve) => {
    const end = (isThere: boolean) => {
      clearTimeout(timer);
      stop();
      resolve(isThere);
    };
    const timer = setTimeout(() => end(false), ms);
    const stop = onNewSession(orbel, () => end(true));
  });
}
