import type { Disposer } from '../notifier';
import type { Orbel } from './orbel_hub';

/** Calls `listener` in each new session, with the login restored: what the last one has asked for is lost. */
export function onNewSession(orbel: Orbel, listener: () => void): Disposer {
  const listening = orbel.channelStream.subscribe(({ rid }) => {
    if (rid === 'RECONNECT') listener();
  });
  return () => listening.unsubscribe();
}
