import type { Browser, Locator, Page } from '@playwright/test';
import { startWithClient } from '../sandbox/core/start';
import { firstPriceAt, markFirstPrice, median, newPlayer, openBrowser, PRICE, slowDown } from './browser';
import { openSlowLine } from './slow_line';

const RUNS = 5;

/** From the tap to the frame that shows what is wanted, as the page sees it. */
async function answerTo(button: Locator, wanted: string): Promise<number> {
  const page = button.page();
  const answer = page.evaluate(
    (selector) =>
      new Promise<number>((resolve) => {
        let start = 0;
        const look = () => {
          const isThere = [...document.querySelectorAll(selector)].some((part) => part.checkVisibility());
          if (start && isThere) resolve(performance.now() - start);
          else requestAnimationFrame(look);
        };
        addEventListener('click', ({ timeStamp }) => (start ||= timeStamp), { capture: true });
        look();
      }),
    wanted,
  );
  await button.tap();
  return answer;
}

/** What a player does with the first price in sight, each on a first visit. */
const roads: Record<string, (page: Page) => Promise<number>> = {
  "from the slip's button to the stake field, ms": async (page) => {
    await page.locator(PRICE).first().tap();
    return answerTo(page.getByRole('button', { name: 'Bet slip, 1' }), 'dialog input');
  },
  'to the login page, ms': (page) =>
    answerTo(page.getByRole('button', { name: 'Log in' }).first(), '[role=main] input'),
  'to a match, ms': (page) =>
    answerTo(
      page.getByRole('article').first().getByRole('button').first(),
      '[data-testid=markets] button[data-id]',
    ),
};

async function walk(browser: Browser, origin: string, road: (page: Page) => Promise<number>) {
  const context = await newPlayer(browser);
  const page = await context.newPage();
  await slowDown(await context.newCDPSession(page));
  await markFirstPrice(page);
  await page.goto(origin, { waitUntil: 'commit' });
  await firstPriceAt(page);
  const time = await road(page);
  await context.close();
  return time;
}

/** The road to a bet, right after the first price, with a slow phone on a slow network. */
export async function measureRoad() {
  const sandbox = await startWithClient(0);
  const line = await openSlowLine(sandbox.origin);
  const browser = await openBrowser();
  const rows = [];
  for (const [what, road] of Object.entries(roads)) {
    const times: number[] = [];
    for (let run = 0; run < RUNS; run++) times.push(await walk(browser, line.origin, road));
    rows.push({ what, median: median(times), 'at most': 1_500 });
  }
  await browser.close();
  line.close();
  await sandbox.stop();
  return rows;
}
