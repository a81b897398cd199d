import { asText, type JsonMap } from '@/core/json';
import type { Disposer } from '@/core/notifier';
import { OF_PLAYER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';

const KEY = `${OF_PLAYER}passcode`;

/** The passcode, as a hash. */
export const keptPasscode = {
  read: (): JsonMap => Store.get(KEY, {}),
  write: (passcode: { salt: string; hash: string }): void => Store.set(KEY, passcode),
  /**
   * Keeps a mark by which other tabs unlock. Where nothing is kept at all, the player has logged out, and what they
   * had open stays covered.
   */
  takeOff: (): void => Store.set(KEY, { isOff: true }),

  onChangeElsewhere: (onSet: () => void, onTakenOff: () => void): Disposer =>
    Store.onChangeElsewhere(KEY, () => {
      if (keptPasscode.exists) onSet();
      else if (keptPasscode.read().isOff === true) onTakenOff();
    }),

  get exists(): boolean {
    return asText(keptPasscode.read().hash) !== '';
  },
};
