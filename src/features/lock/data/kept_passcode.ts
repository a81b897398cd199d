import { asText, type JsonMap } from '@/core/json';
import type { Disposer } from '@/core/notifier';
import { OF_PLAYER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';

const KEY = `${OF_PLAYER}passcode`;

/** The passcode, as a hash. */
export const keptPasscode = {
  read: (): JsonMap => Store.get(KEY, {}),
  write: (passcode: { salt: string; hash: string }): void => Store.set(KEY, passcode),
  delete: (): void => Store.delete(KEY),

  /** Another tab has set it, or taken it off. */
  onChangeElsewhere: (listener: () => void): Disposer => Store.onChangeElsewhere(KEY, listener),

  get exists(): boolean {
    return asText(keptPasscode.read().hash) !== '';
  },
};
