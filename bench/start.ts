import { startWithClient } from '../sandbox/core/start';
import { median, openBrowser, openPhone } from './browser';

const RUNS = 5;
const PRICE = 'article button[data-id]';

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
    // In the page: seen from here, the first price stands a little later.
    await page.addInitScript((price) => {
      const observer = new MutationObserver(() => {
        if (!document.querySelector(price)) return;
        observer.disconnect();
        performance.mark('first price');
      });
      observer.observe(document, { childList: true, subtree: true });
    }, PRICE);
    const start = performance.now();
    await page.goto(sandbox.origin);
    await session;
    toSession.push(performance.now() - start);
    // What comes after the first price is fetched for pages that may follow.
    await page.locator(PRICE).first().waitFor();
    bytes = await page.evaluate(() => {
      const end = performance.getEntriesByName('first price')[0]?.startTime ?? Number.POSITIVE_INFINITY;
      return performance
        .getEntriesByType('resource')
        .concat(performance.getEntriesByType('navigation'))
        .filter(({ name, startTime }) => /\.(js|css|woff2)$|\/$/.test(name) && startTime < end)
        .reduce((sum, entry) => sum + (entry as PerformanceResourceTiming).encodedBodySize, 0);
    });
    await page.context().close();
  }
  await browser.close();
  await sandbox.stop();
  return [
    { what: 'opening the page to a session, ms', value: median(toSession), 'at most': '' },
    { what: "first load of the client's files, KB", value: Math.round(bytes / 1024), 'at most': 190 },
  ];
}
