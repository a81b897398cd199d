import type { CDPSession, Page } from '@playwright/test';
import { startWithClient } from '../sandbox/core/start';
import { median, openBrowser, openPhone, slowDown } from './browser';

const TIMES = 10;
const SLIDE_MS = 400;
/** Before each tap, so that the page is at rest: Playwright keeps it busy while it looks for the price. */
const PAUSE_MS = 400;

interface TraceEvent {
  name?: string;
  ts?: number;
  args?: { data?: { type?: string } };
}

/** From the finger's leaving a price to the frame that shows it on the bet slip, as the browser counts it. */
async function tapPrice(page: Page, index: number): Promise<number> {
  const price = page.locator('[data-current=true] article button[data-id]').nth(index);
  const shown = price.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const observer = new PerformanceObserver((list) => {
          const click = list.getEntries().find(({ name }) => name === 'click');
          if (!click) return;
          observer.disconnect();
          resolve(click.duration);
        });
        observer.observe({ type: 'event', durationThreshold: 16 } as PerformanceObserverInit);
      }),
  );
  const { x, y } = (await price.boundingBox()) ?? { x: 0, y: 0 };
  await page.waitForTimeout(PAUSE_MS);
  await page.touchscreen.tap(x + 20, y + 20);
  return shown;
}

/**
 * The times between the frames that reach the screen while a page slides in or out. The page's own script can't tell:
 * movements go on beside it.
 */
async function framesDuring(page: Page, cdp: CDPSession, action: () => Promise<unknown>): Promise<number[]> {
  const drawn: number[] = [];
  let start = 0;
  const collect = ({ value }: { value: TraceEvent[] }) => {
    for (const { name, ts = 0, args } of value) {
      if (name === 'DrawFrame') drawn.push(ts / 1000);
      if (name === 'EventDispatch' && /click|popstate/.test(args?.data?.type ?? '')) start = ts / 1000;
    }
  };
  cdp.on('Tracing.dataCollected', collect);
  await cdp.send('Tracing.start', {
    traceConfig: { includedCategories: ['disabled-by-default-devtools.timeline.frame', 'devtools.timeline'] },
  });
  await action();
  await page.waitForTimeout(600);
  const complete = new Promise((resolve) => cdp.once('Tracing.tracingComplete', resolve));
  await cdp.send('Tracing.end');
  await complete;
  cdp.off('Tracing.dataCollected', collect);
  // Before and after the slide, frames come only with new prices.
  const sliding = drawn
    .filter((time) => time > start && time < start + SLIDE_MS)
    .sort((one, other) => one - other);
  return sliding.slice(1).map((time, i) => time - (sliding[i] ?? time));
}

/** How fast the client answers a finger while 250 prices a second change. */
export async function measureAnswers() {
  const sandbox = await startWithClient(0, { world: { changes: 250 } });
  const browser = await openBrowser();
  const { page, cdp } = await openPhone(browser);
  await page.goto(sandbox.origin);
  await page.getByRole('button', { name: 'Live', exact: true }).tap();
  await page.waitForTimeout(2_000);
  await slowDown(cdp);

  const taps: number[] = [];
  for (let i = 0; i < TIMES; i++) taps.push(await tapPrice(page, i % 6));
  const frames: number[] = [];
  for (let i = 0; i < TIMES / 2; i++) {
    const league = page.locator('[data-current=true] h2 button').first();
    frames.push(...(await framesDuring(page, cdp, () => league.click())));
    frames.push(...(await framesDuring(page, cdp, () => page.goBack())));
  }
  await browser.close();
  await sandbox.stop();
  return [
    {
      what: 'tap on a price to the frame that shows it, ms',
      median: median(taps),
      longest: Math.round(Math.max(...taps)),
    },
    {
      what: 'frame while a page slides in or out, ms',
      median: median(frames),
      longest: Math.round(Math.max(...frames)),
    },
  ];
}
