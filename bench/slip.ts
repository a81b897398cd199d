import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/core/sandbox';
import { startWithClient } from '../sandbox/core/start';
import { median, openBrowser, openPhone, slowDown } from './browser';

const TIMES = 12;

/** From the event to the frame that shows what it did, as the browser counts it. */
async function answerTo(page: Page, event: string, action: () => Promise<unknown>): Promise<number> {
  await page.evaluate((wanted) => {
    (globalThis as { answer?: Promise<number> }).answer = new Promise((resolve) => {
      // Browsers don't report answers that take less than 16 ms.
      const timer = setTimeout(() => resolve(16), 1_500);
      const observer = new PerformanceObserver((list) => {
        const entry = list.getEntries().find(({ name }) => name === wanted);
        if (!entry) return;
        clearTimeout(timer);
        observer.disconnect();
        resolve(entry.duration);
      });
      observer.observe({ type: 'event', durationThreshold: 16 } as PerformanceObserverInit);
    });
  }, event);
  await action();
  return page.evaluate(() => (globalThis as { answer?: Promise<number> }).answer ?? 0);
}

/** A selection of each of so many coming games, as the slip keeps them over a reload. Their prices move. */
export function selections({ world }: Sandbox, count: number) {
  // Bets on the winner of a whole season are for singles only.
  const games = [...world.games.values()].filter(({ data }) => !data.is_live && data.express_min_len !== 1);
  const priced = games.flatMap(({ data, markets }) => {
    const market = markets.find(({ open }) => open);
    const event = market?.events[0];
    if (!market || !event) return [];
    world.moveGame(data.id, 2);
    const place = { eventId: event.id, gameId: data.id, marketId: market.data.id };
    return [{ ...place, eventTypeEnum: 'regular', price: event.price }];
  });
  return priced.slice(0, count);
}

async function measureSlip(sandbox: Sandbox, count: number, tab: string) {
  const browser = await openBrowser();
  const { page, cdp } = await openPhone(browser);
  const kept = JSON.stringify({ selections: selections(sandbox, count), tab });
  await page.addInitScript((text) => sessionStorage.setItem('coupon', text), kept);
  await page.goto(sandbox.origin);
  await page.getByRole('button', { name: 'Live', exact: true }).tap();
  const slip = page.getByRole('button', { name: `Bet slip, ${count}`, exact: true });
  const field = page.getByRole('textbox', { name: 'Stake' }).last();
  // Opens the slip once, so that its code is there.
  await slip.tap();
  await field.waitFor();
  if (tab === 'systemTab') {
    await page.getByRole('button', { name: /combinations/ }).tap();
    // The choice has to lie still: tapped while it comes up, it can be scrolled away.
    await page.waitForTimeout(1_000);
    await page.getByRole('radio', { name: new RegExp(`^${count / 2}/`) }).tap();
    await page.getByRole('button', { name: 'Confirm' }).tap();
  }
  await page.getByRole('button', { name: 'Close' }).tap();
  await page.waitForTimeout(1_000);
  await slowDown(cdp);

  const opened = [await answerTo(page, 'click', () => slip.tap())];
  await field.waitFor();
  await page.waitForTimeout(1_000);
  await field.focus();
  const typed: number[] = [];
  for (let i = 0; i < TIMES; i++) {
    typed.push(await answerTo(page, 'keydown', () => page.keyboard.press(i % 4 === 3 ? 'Backspace' : '1')));
  }
  await browser.close();
  const row = (what: string, times: number[]) => ({
    [`${count} selections, moving prices; to the frame, ms`]: what,
    median: median(times),
    longest: Math.round(Math.max(...times)),
  });
  return [row('opening the slip', opened), row(`a key in the stake, ${tab}`, typed)];
}

/** How fast the slip answers, with as many combinations and as many selections as it takes. */
export async function measureSlips() {
  const sandbox = await startWithClient(0, {
    world: { changes: 250, sports: 1, live: 30, coming: 120, markets: [1, 1] },
  });
  const system = await measureSlip(sandbox, 16, 'systemTab');
  const full = await measureSlip(sandbox, 100, 'singleTab');
  await sandbox.stop();
  return [...system, ...full];
}
