import { fetchWithin } from '@/core/http/fetch_within';
import { TabStore } from '@/core/storage/tab_store';
import { version } from '@/core/version';
import { hasHostOtherVersion } from '@/platform/service_worker';
import { pause } from '@/values/pause';
import { whenPageChanges } from './calm';
import { toAddress } from './page_address';
import { hasPages } from './page_registry';
import { isPage, pageStack } from './page_stack';

/*
 * With each version of the client its files have other names, and those of the last version go at some time. A
 * client that has only a part of its code on the device then asks for files that can't be had any more: a new start
 * brings all of the newer version.
 */

/** After this long the browser's history knows what has just been opened, and the new start leads back to it. */
const HISTORY_MS = 100;

/**
 * Whether a new start would lose something. A page of others, like a payment or a game, can't say: it always would.
 */
const wouldLose = () => pageStack.hasUnsaved || document.querySelector('iframe') !== null;

const CODE = /\/assets\/.+\.js$/;
/** Browsers note only the first 250 files, and a casino has more pictures than that. */
const NOTED_FILES = 2_000;
/** The player waits for the page that they have opened: a file of which nothing arrives for so long is given up. */
const SILENCE_MS = 10_000;

const renewals = new Map<string, Promise<unknown>>();

const renewFile = (name: string): Promise<unknown> =>
  fetchWithin(SILENCE_MS, name, { cache: 'reload' }, (answer) => answer.blob()).catch(() =>
    renewals.delete(name),
  );

/** Code that was cut off on its way is kept like any other: the next start would find it again. */
async function renewCode(): Promise<boolean> {
  for (const { name } of performance.getEntriesByType('resource'))
    if (CODE.test(name) && !renewals.has(name)) renewals.set(name, renewFile(name));
  await Promise.all(renewals.values());
  return true;
}

/**
 * Whether a new start would have the missing code, since its host has a newer version, or the file was only broken.
 * Each version is left once: else the client could start anew for ever.
 */
const wouldHelp = async (error: unknown) =>
  TabStore.get('leftVersion', '') !== version &&
  (error instanceof SyntaxError ? renewCode() : hasHostOtherVersion());

/** Answers whether the client starts anew. */
async function startAnew(): Promise<boolean> {
  if (wouldLose()) return false;
  TabStore.set('leftVersion', version);
  await pause(HISTORY_MS);
  const { top } = pageStack;
  const address = top && isPage(top) ? toAddress(top.name, top.args) : '';
  // The missing code can be the table of pages, without which the history writes no address for the page.
  if (address && !hasPages()) history.replaceState(null, '', address);
  location.reload();
  return true;
}

/** For the code of what the player has just opened: `load().catch(orStartNewer)`. */
export async function orStartNewer(error: unknown): Promise<never> {
  if ((await wouldHelp(error)) && (await startAnew())) await new Promise(() => {});
  throw error;
}

let isNoted = false;

/**
 * Code is missing, but not that of what the player has just opened: the newer client comes when they go from one
 * main page to another. Not when they open something, which could be the slip, a form or a payment.
 */
async function startNewerSoon(error: unknown): Promise<void> {
  if (isNoted) return;
  isNoted = true;
  if (await wouldHelp(error)) {
    await whenPageChanges();
    await startAnew();
  }
  isNoted = false;
}

/** Listens for any code that hasn't come. */
export function followMissingCode(): void {
  performance.setResourceTimingBufferSize(NOTED_FILES);
  addEventListener('vite:preloadError', ({ payload }) => void startNewerSoon(payload));
}
