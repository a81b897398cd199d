import { type Browser, type BrowserContext, type CDPSession, chromium, type Page } from '@playwright/test';

/** A phone is about this much slower than the machine that measures. */
const SLOWDOWN = 4;

export const openBrowser = (): Promise<Browser> => chromium.launch({ executablePath: process.env.CHROMIUM });

/** The loader of these files calls `__name` in every function, also in those that run in the page. */
const LOADER = 'globalThis.__name = (action) => action';

/** A phone-sized page with nothing kept from before. */
export async function openPhone(browser: Browser): Promise<{ page: Page; cdp: CDPSession }> {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    serviceWorkers: 'block',
  });
  await context.addInitScript(LOADER);
  const page = await context.newPage();
  return { page, cdp: await context.newCDPSession(page) };
}

export const slowDown = (cdp: CDPSession) => cdp.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });

/** The browser on a new player's phone, with nothing kept from before. */
export async function newPlayer(browser: Browser): Promise<BrowserContext> {
  const viewport = { width: 390, height: 844 };
  const context = await browser.newContext({ viewport, isMobile: true, hasTouch: true });
  await context.addInitScript(LOADER);
  return context;
}

export const PRICE = 'article button[data-id]:not([aria-disabled="true"])';

/**
 * To be called before the client is opened. The browser itself tells when the price stands on the screen: a message that
 * the page sends itself after the frame waits for the pictures that arrive meanwhile.
 */
export const markFirstPrice = (page: Page): Promise<unknown> =>
  page.addInitScript((price) => {
    const observer = new MutationObserver(() => {
      const button = document.querySelector(price);
      if (!button) return;
      observer.disconnect();
      performance.mark('first price');
      for (const part of [button, ...button.querySelectorAll('*')])
        part.setAttribute('elementtiming', 'price');
    });
    observer.observe(document, { childList: true, subtree: true });
    new PerformanceObserver((list, painted) => {
      painted.disconnect();
      const { renderTime } = list.getEntries()[0] as PerformanceEntry & { renderTime: number };
      performance.mark('first price painted', { startTime: renderTime });
    }).observe({ type: 'element' });
  }, PRICE);

/** From opening the client to a price that can be seen and tapped, in ms. */
export async function firstPriceAt(page: Page): Promise<number> {
  const time = await page.waitForFunction(
    () => performance.getEntriesByName('first price painted')[0]?.startTime,
  );
  return Number(await time.jsonValue());
}

export interface MainThread {
  /** In seconds: `script` is the page's own code, `whole` is everything, layout and painting too. */
  script: number;
  whole: number;
}

/** What the main thread has done while `action` ran. */
export async function mainThreadDuring(cdp: CDPSession, action: () => Promise<unknown>): Promise<MainThread> {
  // Time on the processor: what else runs on the machine doesn't count.
  await cdp.send('Performance.enable', { timeDomain: 'threadTicks' });
  const read = async () => {
    const { metrics } = await cdp.send('Performance.getMetrics');
    const value = (wanted: string) => metrics.find(({ name }) => name === wanted)?.value ?? 0;
    return { script: value('ScriptDuration'), whole: value('TaskDuration') };
  };
  const before = await read();
  await action();
  const after = await read();
  return { script: after.script - before.script, whole: after.whole - before.whole };
}

export const median = (values: number[]) => Math.round(values.sort((a, b) => a - b)[values.length >> 1] ?? 0);
