import type { BrowserContext } from '@playwright/test';
import { startWithClient } from '../sandbox/core/start';
import { firstPriceAt, markFirstPrice, median, newPlayer, openBrowser, slowDown } from './browser';
import { BYTES_A_SECOND, ROUND_TRIP_MS } from './slow_line';

const RUNS = 5;

/** From opening the client to a price that can be tapped, in ms. */
async function visit(context: BrowserContext, origin: string): Promise<number> {
  const page = await context.newPage();
  const cdp = await context.newCDPSession(page);
  await slowDown(cdp);
  await cdp.send('Network.enable');
  await cdp.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: ROUND_TRIP_MS,
    downloadThroughput: BYTES_A_SECOND,
    uploadThroughput: BYTES_A_SECOND,
  });
  await markFirstPrice(page);
  await page.goto(origin, { waitUntil: 'commit' });
  const time = await firstPriceAt(page);
  // The service worker needs this time to store what the next visit finds.
  await page.evaluate(() => navigator.serviceWorker.ready);
  await page.waitForTimeout(3_000);
  await page.close();
  return time;
}

/** A player's first and second visit with a slow phone on a slow network. */
export async function measureVisits() {
  const sandbox = await startWithClient(0);
  const browser = await openBrowser();
  const first: number[] = [];
  const second: number[] = [];
  const later: number[] = [];
  for (let run = 0; run < RUNS; run++) {
    const context = await newPlayer(browser);
    first.push(await visit(context, sandbox.origin));
    second.push(await visit(context, sandbox.origin));
    sandbox.orbel.roundTrip = ROUND_TRIP_MS;
    later.push(await visit(context, sandbox.origin));
    sandbox.orbel.roundTrip = 0;
    await context.close();
  }
  await browser.close();
  await sandbox.stop();
  return [
    { what: 'first visit to a price that can be tapped, ms', median: median(first), 'at most': 3_200 },
    { what: 'second visit, ms', median: median(second), 'at most': 1_200 },
    { what: 'a later one, with prices on the slow network too, ms', median: median(later), 'at most': '' },
  ];
}
