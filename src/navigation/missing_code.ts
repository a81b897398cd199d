import { TabStore } from '@/core/storage/tab_store';
import { hasHostAnother, version } from '@/platform/service_worker';
import { pause } from '@/values/pause';
import { NavigationValueNotifier } from './navigation_value_notifier';
import { toAddress } from './page_address';
import { isPage, pageStack } from './page_stack';

/*
 * With each version of the client its files have other names, and those of the last one go at some time. Whoever has
 * only a part of it on the device then meets code that can't be had any more: a new start brings all of the newer one.
 */

/** The browser's history then leads back to what has just been opened. */
const HISTORY_MS = 100;

/** A payment, a game, what was typed: pages of others can't say whether there is something to lose. */
const wouldLose = () => pageStack.hasUnsaved || document.querySelector('iframe') !== null;

/** Starts the client anew where its host has another version, once for each. Answers whether it does. */
async function startNewer(): Promise<boolean> {
  if (TabStore.get('leftVersion', '') === version || !(await hasHostAnother()) || wouldLose()) return false;
  TabStore.set('leftVersion', version);
  await pause(HISTORY_MS);
  const { top } = pageStack;
  const address = top && isPage(top) ? toAddress(top.name, top.args) : '';
  // The table of pages, by which the history knows them, can be what is missing.
  if (address && !location.hash) history.replaceState(null, '', address);
  location.reload();
  return true;
}

/** For the code of what the player has just opened: `load().catch(orStartNewer)`. */
export async function orStartNewer(error: unknown): Promise<never> {
  if (await startNewer()) await new Promise(() => {});
  throw error;
}

let isNoted = false;

/** Something is missing beside what the player has opened: the next thing that they open brings the newer client. */
async function startNewerSoon(): Promise<void> {
  if (isNoted) return;
  isNoted = true;
  if (!(await hasHostAnother())) {
    isNoted = false;
    return;
  }
  const start = async () => {
    for (const stop of stops) stop();
    // Not while a game is open, say: what is missing then is noted anew when it is next drawn.
    isNoted = await startNewer();
  };
  const pages = pageStack.events.subscribe(({ type }) => type === 'push' && void start());
  const stops = [NavigationValueNotifier.appIndex.addListener(start), () => pages.unsubscribe()];
}

/** Whatever code it was that hasn't come. */
export const followMissingCode = (): void =>
  addEventListener('vite:preloadError', () => void startNewerSoon());
