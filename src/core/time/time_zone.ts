import { AppLifecycle } from '../app_state/app_lifecycle';
import { tellNewDates } from './now';

const LOOK_MS = 60_000;

/** The name of the zone that the device is in. */
export const timeZone = (): string => Intl.DateTimeFormat().resolvedOptions().timeZone;

/** Has kick-offs and days written anew once the phone has landed in another zone, which no event tells. */
export function followTimeZone(): void {
  let last = timeZone();
  const look = () => {
    const zone = timeZone();
    if (zone === last) return;
    last = zone;
    tellNewDates();
  };
  AppLifecycle.onResume(look);
  setInterval(look, LOOK_MS);
}
