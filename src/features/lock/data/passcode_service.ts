import { asText } from '@/core/json';
import { OF_PLAYER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';
import { toHex } from '@/values/text';
import { keptPasscode } from './kept_passcode';

const TRIES = `${OF_PLAYER}passcode_tries`;
const ROUNDS = 300_000;
const MOST_TRIES = 3;

async function hash(code: string, salt: string): Promise<string> {
  const encoder = new TextEncoder();
  const key = await crypto.subtle.importKey('raw', encoder.encode(code), 'PBKDF2', false, ['deriveBits']);
  const settings = { name: 'PBKDF2', hash: 'SHA-256', salt: encoder.encode(salt), iterations: ROUNDS };
  return toHex(new Uint8Array(await crypto.subtle.deriveBits(settings, key, 256)));
}

/**
 * Keeps the passcode, as a hash. With ten thousand codes to try that is a lock for the screen, no encryption: it keeps
 * out whoever picks up the phone.
 */
export const PasscodeService = {
  /** Browsers hash only on pages that came over a safe connection. */
  isSupported: (): boolean => globalThis.isSecureContext,

  /** Whether the passcode can still be tried. A reload gives no new tries, or there would be no end of them. */
  hasTriesLeft: (): boolean => Store.get(TRIES, 0) < MOST_TRIES,

  async createPasscode(code: string): Promise<void> {
    const salt = toHex(crypto.getRandomValues(new Uint8Array(16)));
    keptPasscode.write({ salt, hash: await hash(code, salt) });
    Store.delete(TRIES);
  },

  /** The tries are counted for all tabs, and before the answer: a reload in between gives none back. */
  async isRight(code: string): Promise<boolean> {
    if (!PasscodeService.hasTriesLeft()) return false;
    Store.set(TRIES, Store.get(TRIES, 0) + 1);
    const isRight = (await hash(code, asText(keptPasscode.read().salt))) === keptPasscode.read().hash;
    if (isRight) Store.delete(TRIES);
    return isRight;
  },

  /** The player has proven who they are in another way. */
  forgetTries: (): void => Store.delete(TRIES),

  deletePasscode(): void {
    keptPasscode.takeOff();
    Store.delete(TRIES);
  },
};
