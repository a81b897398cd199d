import { log } from '../log';

type Channel = Pick<BroadcastChannel, 'onmessage' | 'postMessage' | 'close'>;

/** A channel to the client's other tabs. Browsers that are to keep no cookies refuse it: then each tab is alone. */
export function openChannel(name: string): Channel {
  try {
    return new BroadcastChannel(name);
  } catch (error) {
    log('openChannel', 'nothing is heard of other tabs', error);
    return { onmessage: null, postMessage() {}, close() {} };
  }
}
