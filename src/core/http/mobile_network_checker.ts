import { learnTime } from '../time/now';
import { fetchWithin } from './fetch_within';

const PROBE_MS = 5_000;

export const MobileNetworkChecker = {
  /**
   * Whether the client's own host answers. The browser only knows whether there is a network,
   * not whether it leads anywhere.
   */
  async hasConnection(): Promise<boolean> {
    if (!navigator.onLine) return false;
    const askedAt = performance.now();
    const learn = (response: Response) => learnTime(response, askedAt);
    try {
      // HEAD, since a stored copy of the client would answer a GET without any network.
      await fetchWithin(PROBE_MS, import.meta.env.BASE_URL, { method: 'HEAD', cache: 'no-store' }, learn);
      return true;
    } catch {
      return false;
    }
  },
};
