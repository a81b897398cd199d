import { Store } from '@/core/storage/store';
import type { LogoutReason } from './login_events';

const KEY = 'on_break';

const BREAKS: readonly LogoutReason[] = [
  ...(['timeOut', 'exclusion', 'closure', 'breakLikely', 'closureLikely'] as const),
  ...(['register', 'dayOver', 'weekOver', 'monthOver', 'timeOver'] as const),
];

/**
 * Notes that the last player here keeps away from gambling: nothing that the partner writes to guests is meant for
 * them. The mark says neither who that is nor until when, and goes with the next login.
 */
export const breakMark = {
  get isSet(): boolean {
    return Store.get(KEY, false);
  },
  set: (): void => Store.set(KEY, true),
  setAfter: (reason: LogoutReason): void => {
    if (BREAKS.includes(reason)) breakMark.set();
  },
  remove: (): void => Store.delete(KEY),
};
