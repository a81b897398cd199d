import { startWithClient } from '../sandbox/core/start';
import { firstPriceAt, markFirstPrice, median, openBrowser, openPhone } from './browser';

const RUNS = 5;

/** From opening the page to a session, and what the first screen brings over the wire. */
export async function measureStart() {
  const sandbox = await startWithClient(0);
  const browser = await openBrowser();
  const toSession: number[] = [];
  let bytes = 0;
  for (let run = 0; run < RUNS; run++) {
    const { page } = await openPhone(browser);
    const session = new Promise<void>((resolve) => {
      page.on('websocket', (socket) =>
        socket.on('framereceived', ({ payload }) => {
          if (String(payload).includes('CREATE_SESSION')) resolve();
        }),
      );
    });
    await markFirstPrice(page);
    const start = performance.now();
    await page.goto(sandbox.origin);
    await session;
    toSession.push(performance.now() - start);
    // What comes after the first price is fetched for pages that may follow.
    await firstPriceAt(page);
    bytes = await page.evaluate(() => {
      const end = performance.getEntriesByName('first price')[0]?.startTime ?? Number.POSITIVE_INFINITY;
      return (
        performance
          .getEntriesByType('resource')
          .concat(performance.getEntriesByType('navigation'))
          .filter(({ name, startTime }) => /\.(js|css|woff2)$|\/$/.test(name) && startTime < end)
          // What the client fetches in pauses, for later, doesn't count.
          .filter((entry) => (entry as PerformanceResourceTiming).initiatorType !== 'fetch')
          .reduce((sum, entry) => sum + (entry as PerformanceResourceTiming).encodedBodySize, 0)
      );
    });
    await page.context().close();
  }
  await browser.close();
  await sandbox.stop();
  return [
    { what: 'opening the page to a session, ms', value: median(toSession), 'at most': '' },
    { what: "first load of the client's files, KB", value: Math.round(bytes / 1024), 'at most': 188 },
  ];
}
