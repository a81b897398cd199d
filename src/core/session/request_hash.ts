import { toHex } from '@/values/text';
import { currentFlavor } from '../config/flavor';
import { Store } from '../storage/store';
import { md5 } from './md5';

/** Proves to the back-end which edition a session belongs to. A check value, no secret: it ships to everybody. */
export function makeHash(value: string): string {
  const { hashWords, hashKey } = currentFlavor();
  return md5(`${hashWords[0]}${value}${hashWords[1]}${hashKey}`);
}

/** A random name of this installation that stays the same from run to run. */
export function getDeviceFingerprint(): string {
  const known = Store.get('session_uid', '');
  if (known) return known;
  const fingerprint = toHex(crypto.getRandomValues(new Uint8Array(16)));
  Store.set('session_uid', fingerprint);
  return fingerprint;
}
