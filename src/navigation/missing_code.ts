import { TabStore } from '@/core/storage/tab_store';
import { hasHostAnother, version } from '@/platform/service_worker';
import { pause } from '@/values/pause';
import { whenPageChanges } from './calm';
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

/** Each version is left once. */
const canHaveNewer = async () => TabStore.get('leftVersion', '') !== version && (await hasHostAnother());

/** Answers whether it does. */
async function startAnew(): Promise<boolean> {
  if (wouldLose()) return false;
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
  if ((await canHaveNewer()) && (await startAnew())) await new Promise(() => {});
  throw error;
}

let isNoted = false;

/**
 * Something is missing beside what the player has opened: the newer client comes when they go from one main page to
 * another. Whatever they open could be the slip, a form or a payment.
 */
async function startNewerSoon(): Promise<void> {
  if (isNoted) return;
  isNoted = true;
  if (await canHaveNewer()) {
    await whenPageChanges();
    await startAnew();
  }
  isNoted = false;
}

/** Whatever code it was that hasn't come. */
export const followMissingCode = (): void =>
  addEventListener('vite:preloadError', () => void startNewerSoon());
