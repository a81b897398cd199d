import { getRegion } from '@/core/config/get_region';
import { Store } from '@/core/storage/store';

const IS_WANTED = getRegion(false, { orvane: true });
const KEY = 'COOKIE_ALERT_WAS_SHOWN';

/** Some editions tell of cookies at each start, until the player has confirmed the notice. */
export const cookieNotice = {
  isOwed: (): boolean => IS_WANTED && !Store.get(KEY, false),
  confirm: (): void => Store.set(KEY, true),
};
