import type { JsonMap } from '../json';
import { Store } from '../storage/store';

const KEY = 'appsflyer_btag';
/** What it is called by the attribution service, and in the links of the partner's affiliates. */
const CARRIERS = ['af_sub1', 'deep_link_sub1', 'btag'];

/** Who has sent the player here. Partners are paid for that, so the first one stays until there is an account. */
export const AppsFlyerBtagService = {
  getStored: (): string => Store.get(KEY, ''),

  persistIfEmpty(btag: string): void {
    if (btag && !AppsFlyerBtagService.getStored()) Store.set(KEY, btag);
  },

  clear: (): void => Store.delete(KEY),

  /** Empty when `attribution` has none. */
  extractBtag: (attribution: JsonMap): string =>
    CARRIERS.map((name) => String(attribution[name] ?? '').trim()).find(Boolean) ?? '',
};
